using System.Text;

namespace Faceoff.GameCore.Foundation;

/// <summary>Developer text painted straight over the game, in sections that are switched on one by one.</summary>
public sealed partial class OnScreenDebugLog : Component
{
    private readonly StringBuilder sb = new();

    public static string logDebugController { get; private set; } = "";
    public static string logDebugState { get; private set; } = "";
    public static string logDebugGlobal { get; private set; } = "";

    protected override void OnUpdate()
    {
        if (ShowDebugController) logDebugController = Write(debugControllerCallbacks, breakAfterEmpty: true);
        if (ShowDebugState) logDebugState = Write(debugStateCallbacks, breakAfterEmpty: true);
        if (ShowDebugGlobal) logDebugGlobal = Write(debugGlobalCallbacks, breakAfterEmpty: false);
    }

    /// <summary>Has every writer add its lines, with a line break between one and the next.</summary>
    private string Write(List<Action<StringBuilder>> writers, bool breakAfterEmpty)
    {
        sb.Clear();
        for (var i = 0; i < writers.Count; i++)
        {
            var before = sb.Length;
            writers[i](sb);
            if (i < writers.Count - 1 && (breakAfterEmpty || sb.Length > before)) sb.Append('\n');
        }

        return sb.ToString().Trim();
    }
}
