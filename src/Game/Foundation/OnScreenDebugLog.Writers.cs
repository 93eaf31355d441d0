using System.Text;

namespace Faceoff.GameCore.Foundation;

// Switches and writers are there before the component is, so that managers can join whenever they are set up.
public sealed partial class OnScreenDebugLog
{
    private static readonly List<Action<StringBuilder>> debugControllerCallbacks = [];
    private static readonly List<Action<StringBuilder>> debugStateCallbacks = [];
    private static readonly List<Action<StringBuilder>> debugGlobalCallbacks = [];

    public static bool ShowDebugWidget { get; set; }
    public static bool ShowDebugController { get; set; }
    public static bool ShowDebugState { get; set; }
    public static bool ShowDebugGlobal { get; set; }
    public static bool ShowDebugHand { get; set; }

    /// <summary>Shows the box with the latest log lines; it stands still meanwhile.</summary>
    public static bool ShowTTY { get; set; }

    /// <summary>Lets warnings into the box with the latest log lines.</summary>
    public static bool ShowTTYWarnings { get; set; }

    public static void AddDebugGlobalCallback(Action<StringBuilder> writer) => debugGlobalCallbacks.Add(writer);

    /// <summary>For those that go before the run ends.</summary>
    public static void RemoveDebugGlobalCallback(Action<StringBuilder> writer) => debugGlobalCallbacks.Remove(writer);

    public static void AddDebugStateCallback(Action<StringBuilder> writer) => debugStateCallbacks.Add(writer);

    public static void AddDebugControllerCallback(Action<StringBuilder> writer) => debugControllerCallbacks.Add(writer);

    public static void ClearDebugStateCallbacks() => debugStateCallbacks.Clear();

    public static void ClearDebugControllerCallbacks() => debugControllerCallbacks.Clear();
}
