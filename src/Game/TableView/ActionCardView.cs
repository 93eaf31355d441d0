using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows an action card.</summary>
public partial class ActionCardView : CardViewBase
{
    /// <summary>What only an open card has: its picture, its name and its numbers.</summary>
    public SceneObject frontDetails { get; set; } = null!;

    /// <summary>Seen through the window of the frame.</summary>
    public UiSprite picture { get; set; } = null!;

    public UiLabel titleLabel { get; set; } = null!;

    /// <summary>What the card costs.</summary>
    public UiLabel shotsLabel { get; set; } = null!;

    public UiSprite diceBadge { get; set; } = null!;

    /// <summary>What the dice must show at least.</summary>
    public UiLabel diceLabel { get; set; } = null!;

    public ActionCard? actionCard => (ActionCard?)cardBase;

    /// <summary>The local player's card, which lies open.</summary>
    public bool IsMine
    {
        get;
        set
        {
            field = value;
            actionCard!.IsFaceUp = value;
        }
    }

    /// <summary>Throws the card down somewhere, open.</summary>
    public void SlamCardAtPos(Vector3 position, Action onComplete, float time)
    {
        actionCard!.IsFaceUp = true;
        MyTween.MoveTo(this, position, time, onComplete: onComplete);
    }

    public override void SetCard(CardBase card)
    {
        base.SetCard(card);
        actionCard!.isAvailable = true;
    }

    protected override void ShowFace(CardBase card)
    {
        base.ShowFace(card);
        var kind = (ActionCard)card;
        if (picture.Atlas?.Has(kind.Name) == true) picture.SpriteName = kind.Name;
        titleLabel.Key = kind.Name + ".title";
        shotsLabel.Text = kind.GetShots().ToString(GameCulture.Numbers);
        diceBadge.SpriteName = kind.GetDiceNumberBgSpriteName();
        diceBadge.Object.IsActive = kind.Data.minDiceValue > 1;
        diceLabel.Text = kind.Data.minDiceValue.ToString(GameCulture.Numbers);
        frontDetails.IsActive = card.IsFaceUp;
    }

    /// <summary>The card is used up.</summary>
    public void OnConsume()
    {
        GameController.Instance.CurrentPlayer!.IfRemoteBotSetWaitingForAnActionToFinish = false;
        actionCard!.Discard(withAnimation: true, ShowToPlayer: false, ShowToPlayerForce: false);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.Hear(NotificationType.ReplaySelectedActionCard, OnReplaySelectedActionCard);
        this.Hear(NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameState);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (play is not { IsRunning: true }) return;
        LetGoOfCard();
        play.Stop();
    }

    protected override void OnUpdateCards(Notification note)
    {
        base.OnUpdateCards(note);
        if (cardBase is not null) frontDetails.IsActive = cardBase.IsFaceUp;
    }

    /// <summary>A card that was being played when the table was replaced is in nobody's hand any more.</summary>
    private void OnReceivedGameState(Notification note)
    {
        if (actionCard is not { LocalSeatIndex: >= 0 } card || fan is not null) return;
        var owner = GameController.Instance.Table[card.LocalSeatIndex];
        if (!owner.actionCards.Contains(card) && !owner.deployedSecretCards.Contains(card)) Despawn();
    }
}
