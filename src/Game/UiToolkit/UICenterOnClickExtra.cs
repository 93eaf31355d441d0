using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Brings its object to the middle of the list that it lies in, when the player clicks it or when code asks.</summary>
public sealed class UICenterOnClickExtra : Component, IClickHandler
{
    private const float SpringStrength = 6f;

    /// <summary>Whether a click moves the list at once.</summary>
    public bool scrollImmediately { get; set; }

    public void OnClick()
    {
        // A player who goes through the list clicks again and again at one place, where another element has come each time: every click counts.
        World.Router.ForgetClick();
        Center(scrollImmediately);
    }

    public void Center(bool immediate)
    {
        if (Object.GetInParents<UiScrollView>() is not { } list) return;
        // A row that always rests on one of its things has to hear which one it is.
        if (!immediate && Object.Parent?.Get<UiCenterOnChild>() is { } row)
        {
            row.CenterOn(Object);
            return;
        }

        // A helper that belongs to an outer list would move that one.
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
