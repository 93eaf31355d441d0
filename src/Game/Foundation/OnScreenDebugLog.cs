/*
 * Keeps one string per section, which OnUpdate rebuilds and OnGui draws. A section is rebuilt only
 * while its switch is on, so a closed one keeps its last text. The sections share one
 * StringBuilder in turn, and the method that builds a section clears it first. OnEnable connects
 * the log box and the page of switches.
 */
using System.Text;

namespace Faceoff.GameCore.Foundation;

/// <summary>Developer text painted straight over the game, in sections that are switched on one by one.</summary>
public sealed partial class OnScreenDebugLog : Component
{
    private readonly StringBuilder sb = new();

    public static string logDebugWidget { get; private set; } = "";
    public static string logDebugController { get; private set; } = "";
    public static string logDebugState { get; private set; } = "";
    public static string logDebugGlobal { get; private set; } = "";
    public static string logDebugHand { get; private set; } = "";

    protected override void OnEnable()
    {
        Engine.Log.Read(this, Log);
        DebugViewManager.AddPage(DrawPage, this);
    }

    protected override void OnUpdate()
    {
        if (ShowDebugWidget) logDebugWidget = DescribeInput();
        if (ShowDebugController) logDebugController = Write(DebugControllerCallbacks, breakAfterEmpty: true);
        if (ShowDebugState) logDebugState = Write(DebugStateCallbacks, breakAfterEmpty: true);
        if (ShowDebugGlobal) logDebugGlobal = Write(DebugGlobalCallbacks, breakAfterEmpty: false);
        if (ShowDebugHand) logDebugHand = DescribeHand();
    }

    /// <summary>Returns the texts of a debug section's writers, with a line break between them.</summary>
    private string Write(List<Action<StringBuilder>> writers, bool breakAfterEmpty)
    {
        sb.Clear();
        for (var i = 0; i < writers.Count; i++)
        {
            var before = sb.Length;
            writers[i](sb);
            // The last writer gets no break. If writers add "a", nothing and "b", breakAfterEmpty
            // leaves a blank line between a and b; without it, b follows directly on the next
            // line.
            if (i < writers.Count - 1 && (breakAfterEmpty || sb.Length > before)) sb.Append('\n');
        }

        // Trim drops the break that remains when the last writers add nothing.
        return sb.ToString().Trim();
    }

    private string DescribeInput()
    {
        var (router, pointer) = (World.Router, World.Machine.Pointer);
        sb.Clear();
        sb.Append("Scheme: ").Append(pointer.Touches.Count > 0 ? "Touch" : "Mouse").Append('\n');
        sb.Append("Hover: ").Append(router.Hovered?.Path).Append('\n');
        sb.Append("Selection: ").Append(router.Selected?.Path).Append('\n');
        // Takes the larger number, not the sum: two touches while the pointer is down count as 2,
        // not 3.
        sb.Append("Active events: ").Append(Math.Max(pointer.Touches.Count, pointer.IsDown() ? 1 : 0));
        if (router.HasTextFocus) sb.Append(", input focus");
        return sb.ToString();
    }
}
