using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Scrolls a list until a certain point of its content is in the middle of the window.</summary>
public sealed class UICenterOnChildExtra : Component
{
    private UiScrollView? mScrollView;

    public float springStrength { get; set; } = 8f;

    /// <summary>Called when the content has come to rest.</summary>
    public Action? onFinished { get; set; }

    /// <summary>Added to the position that <see cref="CenterOn"/> gets, in the list's own coordinates.</summary>
    public Vector3 offset { get; set; }

    /// <param name="position">The point, in world coordinates.</param>
    /// <param name="immediate">Whether the content jumps; otherwise the player sees it move.</param>
    public void CenterOn(Vector3 position, bool immediate)
    {
        mScrollView ??= Object.GetInParents<UiScrollView>();
        if (mScrollView is null)
        {
            HxDebug.LogWarning($"{GetType().Name} requires {nameof(UiScrollView)} on a parent object in order to work", this);
            Enabled = false;
            return;
        }

        var place = mScrollView.PlaceToCenter(position + mScrollView.Object.ToWorldDirection(offset));
        if (immediate) mScrollView.MoveContentTo(place);
        else mScrollView.PullContentTo(place, springStrength, onFinished);
    }
}
