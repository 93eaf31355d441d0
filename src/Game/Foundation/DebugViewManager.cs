using System.Drawing;
using System.Numerics;
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Foundation;

/// <summary>
/// The developers' overlay, to which managers all over the game add pages of buttons and switches. F1 or a tap with four fingers opens it, but only while no
/// other human uses the same room or service.
/// </summary>
public sealed class DebugViewManager : Component
{
    private const int Fingers = 4;
    private const float Margin = 40f;
    private const float Gap = 25f;

    private Vector2 _scrollPosition;

    /// <summary>Draws the pages of the developers' overlay.</summary>
    private static event Action? OnDebugView;

    /// <summary>Whether the developers' overlay is shown. Setting this to false closes the overlay.</summary>
    public static bool isShowingDebug { get; set; }

    /// <summary>Whether the developers' overlay shows its pages, not only its button.</summary>
    public static bool isExpanded { get; set; } = true;

    private static RectangleF WholeScreen => new(0f, 0f, World.Current.Machine.Screen.Width, World.Current.Machine.Screen.Height);

    /// <summary>Adds a page to the developers' overlay.</summary>
    /// <param name="draw">Draws the buttons and switches of the new overlay page.</param>
    /// <param name="owner">The page is removed when this component ends; if null, when the game ends.</param>
    public static void AddPage(Action draw, Component? owner = null)
    {
        OnDebugView += draw;
        Ending.With(owner, () => OnDebugView -= draw);
    }

    /// <summary>Darkens the game behind a page of the developers' overlay.</summary>
    public static void DarkenBackground() => World.Current.Gui.Box(WholeScreen);

    protected override void OnUpdate()
    {
        var touches = World.Machine.Pointer.Touches;
        var isTapped = touches.Count == Fingers && touches[0].Phase == TouchPhase.Ended;
        var isToggled = isTapped || World.Machine.Keyboard.WentDown(Key.F1);
        isShowingDebug = DeveloperTools.IsAlone && isShowingDebug != isToggled;
    }

    protected override void OnGui()
    {
        if (!isShowingDebug) return;
        var gui = World.Gui;
        var isOpen = isExpanded;
        if (isOpen)
        {
            DarkenBackground();
            var screen = WholeScreen;
            _scrollPosition = gui.BeginScroll(screen, _scrollPosition, new SizeF(screen.Width - Margin, 10f * screen.Height));
        }

        if (gui.Button(isExpanded ? "Hide Debug Menu" : "Show Debug Menu")) isExpanded = !isExpanded;
        if (isExpanded)
        {
            OnDebugView?.Invoke();
            gui.Space(Gap);
            if (gui.Button("Delete the stored preferences and quit"))
            {
                HxPrefs.Instance.DeleteAll();
                World.Machine.Quit();
            }
        }

        if (isOpen) gui.EndScroll();
        NotificationCenter.Post(NotificationType.PostDebugViewManager);
    }
}
