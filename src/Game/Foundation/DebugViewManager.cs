namespace Faceoff.GameCore.Foundation;

/// <summary>The developers' overlay: managers all over the game contribute a page of buttons and switches to it.</summary>
public sealed class DebugViewManager : Component
{
    /// <summary>
    /// The pages, in the order in which they joined. Each draws its immediate-mode controls when called. Join when the page's owner is
    /// created or enabled, leave when it is disabled or destroyed.
    /// </summary>
    public static event Action? OnDebugView;

    /// <summary>Whether the overlay is shown. Managers print extra state meanwhile, and may clear it to close the overlay.</summary>
    public static bool isShowingDebug { get; set; }

    /// <summary>Whether the menu below the overlay's one fixed button is open.</summary>
    public static bool isExpanded { get; set; } = true;

    internal static void DrawPages() => OnDebugView?.Invoke();
}
