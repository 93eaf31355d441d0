using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The button with which the local player can show the hole cards after all others have folded. A bar in the button shows the remaining time.
/// </summary>
public sealed class ButtonShowHoleCards : Component
{
    private const float BUTTON_WAIT_TIME = 3f;
    private const float SHOW_CARDS_TIME = 2f;

    /// <summary>The offset of the clipping panel at which the bar for the remaining time is completely hidden.</summary>
    private const float Empty = -320f;

    /// <summary>The panel that clips the bar to the remaining time.</summary>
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

    /// <param name="timeToSee">Seconds to look at the hole cards before the poker hand ends.</param>
    private void End(float timeToSee)
    {
        Game.waitTimeToShowHoleCardsToOthers = timeToSee;
        Object.IsActive = false;
    }
}
