using System.Text;

namespace Faceoff.GameCore.Foundation;

/// <content>
/// The switches of the log's sections, and their writers (callbacks that add lines). Static, so that managers can add writers before this component exists.
/// </content>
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

    /// <summary>Whether the box with the latest log lines is open. An open box gets no new lines, so that it can be read.</summary>
    public static bool ShowTTY { get; set; }

    /// <summary>Whether to show warnings, too, in the box with the latest log lines.</summary>
    public static bool ShowTTYWarnings { get; set; }

    /// <param name="writer">Adds lines to the log's section "Global".</param>
    /// <param name="owner">The callback is removed when this component ends; if null, when the game ends.</param>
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
