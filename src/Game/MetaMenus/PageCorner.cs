using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Where the player takes a page to turn it. A mere tap does nothing: it was meant for something on the page.</summary>
public sealed class PageCorner : Component, IDragStartHandler, IDragHandler, IDragEndHandler
{
    private const float FallTime = 0.3f;

    public PageTurning page { get; set; } = null!;

    /// <summary>Called before the page leaves its place, to lay out what is below. Returns false if the page can't be turned.</summary>
    public Func<bool>? turning { get; set; }

    /// <summary>Called once the page lies on the other side.</summary>
    public Action? turned { get; set; }

    public void OnDragStart()
    {
        if (!page.isTurningPage && turning?.Invoke() != false) page.FollowPointer();
    }

    public void OnDrag(Vector2 delta)
    {
        // The page follows by itself.
    }

    public void OnDragEnd()
    {
        if (!page.isTurningPage) return;
        if (page.IsBeyondMiddle()) page.TurnOver(FallTime, End);
        else page.Stop(withAnimation: true, FallTime, null);
    }

    private void End() => turned?.Invoke();
}
