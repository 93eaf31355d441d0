using System.Numerics;
using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Lets the player turn a page of the collection book by dragging it. A tap without a drag does nothing.</summary>
public sealed class PageCorner : Component, IDragStartHandler, IDragHandler, IDragEndHandler
{
    private const float FallTime = 0.3f;

    public PageTurning page { get; set; } = null!;

    /// <summary>Called before the page moves, to fill the page below it. Returns false if the page can't be turned.</summary>
    public Func<bool>? turning { get; set; }

    /// <summary>Called when the page has been turned completely.</summary>
    public Action? turned { get; set; }

    public void OnDragStart()
    {
        if (!page.isTurningPage && turning?.Invoke() != false) page.FollowPointer();
    }

    public void OnDrag(Vector2 delta)
    {
        // Nothing to do: FollowPointer moves the page in every frame.
    }

    public void OnDragEnd()
    {
        if (!page.isTurningPage) return;
        if (page.IsBeyondMiddle()) page.TurnOver(FallTime, End);
        else page.Stop(withAnimation: true, FallTime, null);
    }

    private void End() => turned?.Invoke();
}
