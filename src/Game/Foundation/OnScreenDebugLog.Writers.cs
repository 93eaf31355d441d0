using System.Text;

namespace Faceoff.GameCore.Foundation;

/// <content>The switches and writers are static, so that managers can add theirs before the component is there.</content>
public sealed partial class OnScreenDebugLog
{
    private static readonly List<Action<StringBuilder>> DebugControllerCallbacks = [];
    private static readonly List<Action<StringBuilder>> DebugStateCallbacks = [];
    private static readonly List<Action<StringBuilder>> DebugGlobalCallbacks = [];

    public static bool ShowDebugWidget { get; set; }
    public static bool ShowDebugController { get; set; }
    public static bool ShowDebugState { get; set; }
    public static bool ShowDebugGlobal { get; set; }
    public static bool ShowDebugHand { get; set; }

    /// <summary>Shows the box with the latest log lines; it stands still meanwhile.</summary>
    public static bool ShowTTY { get; set; }

    /// <summary>Lets warnings into the box with the latest log lines.</summary>
    public static bool ShowTTYWarnings { get; set; }

    /// <param name="writer">Adds its lines.</param>
    /// <param name="owner">The component with which the writer goes; null if it stays until the run ends.</param>
    public static void AddDebugGlobalCallback(Action<StringBuilder> writer, Component? owner = null)
    {
        DebugGlobalCallbacks.Add(writer);
        Ending.With(owner, () => DebugGlobalCallbacks.Remove(writer));
    }

    public static void AddDebugStateCallback(Action<StringBuilder> writer) => DebugStateCallbacks.Add(writer);

    public static void AddDebugControllerCallback(Action<StringBuilder> writer) => DebugControllerCallbacks.Add(writer);

    public static void ClearDebugStateCallbacks() => DebugStateCallbacks.Clear();

    public static void ClearDebugControllerCallbacks() => DebugControllerCallbacks.Clear();
}
