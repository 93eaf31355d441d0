using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The button with which the local player, after winning because all others folded, can show them the hole cards. A bar in it shows the time that is
/// left.
/// </summary>
public sealed class ButtonShowHoleCards : Component
{
    private const float BUTTON_WAIT_TIME = 3f;
    private const float SHOW_CARDS_TIME = 2f;

    /// <summary>The offset of the bar's window at which nothing of the bar is visible any more.</summary>
    private const float Empty = -320f;

    /// <summary>The window through which the bar with the remaining time is seen.</summary>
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

    /// <param name="timeToSee">Seconds for which the hand still waits.</param>
    private void End(float timeToSee)
    {
        Game.waitTimeToShowHoleCardsToOthers = timeToSee;
        Object.IsActive = false;
    }
}
