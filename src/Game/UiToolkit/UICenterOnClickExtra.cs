using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Scrolls its list until the object is in the middle, when the player clicks the object or code asks for it.</summary>
public sealed class UICenterOnClickExtra : Component, IClickHandler
{
    private const float SpringStrength = 6f;

    /// <summary>Whether a click makes the list jump instead of moving visibly.</summary>
    public bool scrollImmediately { get; set; }

    public void OnClick()
    {
        // This click scrolls another element under the pointer. Forget the click, or a quick second one would be ignored as part of a double click.
        World.Router.ForgetClick();
        Center(scrollImmediately);
    }

    public void Center(bool immediate)
    {
        if (Object.GetInParents<UiScrollView>() is not { } list) return;
        // Leave smooth scrolling to the parent's UiCenterOnChild, which keeps track of the element in the middle.
        if (!immediate && Object.Parent?.Get<UiCenterOnChild>() is { } row)
        {
            row.CenterOn(Object);
            return;
        }

        // Ignore the UICenterOnChildExtra of an outer list, as it would scroll that list.
        if (Object.GetInParents<UICenterOnChildExtra>() is { Enabled: true } centring && centring.Object.GetInParents<UiScrollView>() == list)
        {
            centring.CenterOn(Object.Position, immediate);
            return;
        }

        var place = list.Reachable(list.PlaceToCenter(Object.Position));
        if (immediate) list.MoveContentTo(place);
        else list.PullContentTo(place, SpringStrength);
    }
}
