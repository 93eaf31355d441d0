using System.Collections;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Shows a card in the middle of the screen while its dice roll, and then stamps the result on it.</summary>
public sealed class DiceUI : HxInstanceMB<DiceUI>
{
    private const float CardScale = 3f;
    private const float TimeToTurn = 0.5f;
    private const float TimeToSeeResult = 2f;
    private const float FallTime = 0.5f;

    /// <summary>Seconds for which the table stays blurred between a successful roll and the choice of a target.</summary>
    private const float TimeToAim = 1.2f;
    private const float BelowScreen = -600f;
    private const float StampTime = 0.12f;
    private const float RaisedStamp = 1.7f;

    /// <summary>Whether all dice show the highest number: a tool for developers at tables without other humans.</summary>
    public static bool forceCorrect { get; set; }

    /// <summary>Whether dice are rolling, or their result is shown.</summary>
    public static bool IsBusy => InstanceIfAny is { } dice && dice.light.IsActive;

    /// <summary>The light behind the card.</summary>
    public SceneObject light { get; set; } = null!;

    public UiSprite correct { get; set; } = null!;

    public UiSprite incorrect { get; set; } = null!;

    /// <summary>Rolls the dice of a card. Afterwards, <see cref="ActionCard.IsDiceRollFailed"/> has the result.</summary>
    public IEnumerator Roll(ActionCardView view)
    {
        var card = view.actionCard!;
        var layer = view.Object.Layer;
        NotificationCenter.Post(NotificationType.RollDice, card);
        NotificationCenter.Post(NotificationType.BlurGame);
        card.EarnTime();
        Explain(card);
        light.IsActive = true;
        view.MoveCardTo(CardsFan.centerScreenPos.Position with { Z = CardViewBase.CENTER_Z_OFFSET }, CardScale);
        view.Object.SetLayerOfAll(Layer.UI);
        if (card.LocalSeatIndex != 0 && card is not SecretCard && !card.IsFaceUp) view.TurnCardOver(TimeToTurn, withScaleAnimation: false);
        try
        {
            yield return GameController.Instance.WaitUntilChoiceIsHeard(card.LocalSeatIndex);
            yield return view.spinnerCardView.Spin();
            NotificationCenter.Post(NotificationType.HideInstruction);
            SimpleSoundManager.Play(card.IsDiceRollFailed ? CommonSounds.LOST_ROLL : CommonSounds.WON_ROLL);
            yield return Stamp((card.IsDiceRollFailed ? incorrect : correct).Object);
        }
        finally
        {
            light.IsActive = correct.Object.IsActive = incorrect.Object.IsActive = false;
            view.Object.SetLayerOfAll(layer);
            NotificationCenter.Post(NotificationType.UnblurGame, card is AbilityCard { IsAimed: true, IsDiceRollFailed: false } ? TimeToAim : null);
        }

        NotificationCenter.Post(NotificationType.ContinueWithDiceResult, !card.IsDiceRollFailed);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        DebugViewManager.AddPage(OnDebugView, this);
    }

    private void Explain(ActionCard card)
    {
        var texts = World.Localisation;
        NotificationCenter.Post(
            NotificationType.ShowInstructionNoCloseButton,
            card.LocalSeatIndex == 0 ? texts.Get("diceUI.banner") : texts.Format("diceUI.opponentBanner", Markup.Escape(GameController.Instance.CurrentPlayer!.Name)));
    }

    /// <summary>Stamps the dice's result on the card, and later lets the stamp fall off the screen.</summary>
    private static IEnumerator Stamp(SceneObject stamp)
    {
        (stamp.IsActive, stamp.LocalPosition) = (true, default);
        yield return Motion.ValueTo(RaisedStamp, 1f, StampTime, scale => stamp.LocalScale = new(scale), MyTween.Ease.InCubic);
        yield return Wait.Seconds(TimeToSeeResult - StampTime - FallTime);
        yield return Motion.ValueTo(0f, BelowScreen, FallTime, y => stamp.LocalPosition = new(0f, y, 0f), MyTween.Ease.InCubic);
    }

    private void OnDebugView() => forceCorrect = World.Gui.Toggle(forceCorrect, "Force correct dice");
}
