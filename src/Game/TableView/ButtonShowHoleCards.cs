using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Lets the local player, who has won because everybody else folded, show the others the cards. The time of the offer runs out before the
/// player's eyes.
/// </summary>
public sealed class ButtonShowHoleCards : Component
{
    private const float BUTTON_WAIT_TIME = 3f;
    private const float SHOW_CARDS_TIME = 2f;

    /// <summary>How far the window over the bar has moved when nothing of the bar is left.</summary>
    private const float Empty = -320f;

    /// <summary>The window through which the time that is left is seen.</summary>
    public UiPanel timerPanel { get; set; } = null!;

    private static GameController Game => GameController.Instance;

    public void OnClicked()
    {
        Game.CurrentPlayerAvatar.ShowHoleCards();
        if (MultiplayerManager.Instance.IsPlayingMultiplayer) MultiplayerManager.Instance.ShowHoleCardsWhenEveryoneElseFolded();
        End(SHOW_CARDS_TIME);
    }

    protected override void OnCreate() => Object.Require<UiButton>().Clicked.Add(OnClicked);

    protected override void OnEnable()
    {
        CardsZoom.Instance.canShowCards = false;
        MyTween.ValueTo(this, 0f, Empty, BUTTON_WAIT_TIME, offset => timerPanel.ClipOffset = new(offset, 0f), onComplete: () => End(0f));
    }

    protected override void OnDisable()
    {
        if (CardsZoom.InstanceIfAny is { } zoom) zoom.canShowCards = true;
    }

    /// <param name="timeToSee">How long the hand still waits.</param>
    private void End(float timeToSee)
    {
        Game.waitTimeToShowHoleCardsToOthers = timeToSee;
        Object.IsActive = false;
    }
}
