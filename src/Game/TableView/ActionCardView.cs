using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>The view of an action card.</summary>
public partial class ActionCardView : CardViewBase
{
    private const float SlamScale = 2f;

    /// <summary>How far a card's path to its target curves down, in world units, so that the enlarged card stays on the screen.</summary>
    private const float SlamDip = 0.16f;
    private const float PunchPitchVariation = 0.1f;
    private const int AboveCards = 50;

    /// <summary>The offset from the struck place to the callout text, such as "BANG!", in interface units.</summary>
    private static readonly Vector3 BesideStruck = new(260f, 60f, 0f);

    /// <summary>The parts that only an open card shows: its picture, name and numbers.</summary>
    public SceneObject frontDetails { get; set; } = null!;

    /// <summary>The card's picture, seen through the window in its frame.</summary>
    public UiSprite picture { get; set; } = null!;

    public UiLabel titleLabel { get; set; } = null!;

    /// <summary>The explanation of the card, shown while the player has it enlarged.</summary>
    public UiLabel description { get; set; } = null!;

    /// <summary>Holds the card's explanation.</summary>
    public UiPanel explanation { get; set; } = null!;

    /// <summary>The card's cost in shots.</summary>
    public UiLabel shotsLabel { get; set; } = null!;

    /// <summary>The icon that marks secret cards.</summary>
    public SceneObject secretIcon { get; set; } = null!;

    public UiSprite diceBadge { get; set; } = null!;

    /// <summary>The least number that the card's dice must show.</summary>
    public UiLabel diceLabel { get; set; } = null!;

    public ActionCard? actionCard => (ActionCard?)cardBase;

    /// <summary>Whether the card is the local player's: then it lies open, and can be enlarged.</summary>
    public bool IsMine
    {
        get;
        set
        {
            field = value;
            actionCard!.IsFaceUp = value;
            canBeZoomed = true;
        }
    }

    /// <summary>Strikes a seat with the open card, and brings it back in front of its owner.</summary>
    /// <param name="playerIndex">The seat that is struck.</param>
    /// <param name="onComplete">Called when the card is back in front of its owner.</param>
    /// <param name="timeToSlam">Seconds until the card strikes. The way back takes half as long.</param>
    public void SlamCardOnPlayer(int playerIndex, Action? onComplete, float timeToSlam)
    {
        var seats = GameController.Instance.avatars;
        var (struck, home) = (seats[playerIndex], seats[actionCard!.LocalSeatIndex].playedCardPosition.Position);
        Slam(struck.HeroHome with { Z = CENTER_Z_OFFSET }, struck.calloutPosition.Position, home, PlayedScale, onComplete, timeToSlam);
    }

    /// <summary>Strikes a place in the world with the open card, and brings the card back.</summary>
    public void SlamCardAtPos(Vector3 pos, Action? onComplete, float timeToSlam) =>
        Slam(pos, pos + (BesideStruck * UiRoot.Scale), Object.Position, Object.LocalScale.X, onComplete, timeToSlam);

    /// <summary>Sets the card's depth. Its explanation always lies above all other cards, also when a tutorial highlights the card.</summary>
    public override void SetDepth(int depth)
    {
        base.SetDepth(depth);
        explanation.Depth = Math.Max(TableParts.Explanations, depth + AboveCards);
    }

    protected override string ViewingOpponentKey => "actionCards.viewingOpponent";

    protected override bool IsOffered => ActionCard.BackupListContains(this);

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
        diceBadge.SpriteName = kind.GetDiceNumberBgSpriteName();
        secretIcon.IsActive = card is SecretCard;
        ShowPrice(kind);
        frontDetails.IsActive = card.IsFaceUp;
    }

    protected override void ForeseeFaces()
    {
        foreach (var kind in picture.Atlas!.Sprites) picture.Foresee(kind.Name);
    }

    /// <summary>Removes the card, as it is used up.</summary>
    public void OnConsume()
    {
        GameController.Instance.CurrentPlayer!.BotAction.IfRemoteBotSetWaitingForAnActionToFinish = false;
        actionCard!.Discard();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (GetIsZooming, avoidDisablingCollider, description.Text) = (false, false, "");
        this.Hear(NotificationType.ReplaySelectedActionCard, OnReplaySelectedActionCard);
        this.Hear(NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameState);
        this.Hear(NotificationType.MatchStart, OnUpdateCards);
        this.Hear(NotificationType.TimeUp, OnTimeUp);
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
        if (actionCard is not { } card) return;
        if (card.LocalSeatIndex == 0 && !IsHoled && ActionCard.IsAtTable) SetDimmed(IsInPlace && IsOutOfReach(card));
        base.OnUpdateCards(note);
        ShowPrice(card);
        frontDetails.IsActive = card.IsFaceUp;
    }

    private void Slam(Vector3 pos, Vector3 callout, Vector3 home, float homeScale, Action? onComplete, float timeToSlam)
    {
        var (depth, layer) = (GetDepth(), Object.Layer);
        SimpleSoundManager.Play(CommonSounds.SLAM_ON_HERO);
        actionCard!.IsFaceUp = true;
        // Keep the card in front of everything on the way to its target.
        SetDepth(TableParts.PlayedCard);
        Object.SetLayerOfAll(Layer.UI);
        MyTween.ScaleTo(this, new(SlamScale), timeToSlam / 2f, loop: MyTween.Loop.pingPong, numOfLoops: 1);
        var start = Object.Position;
        if (MyTween.ValueTo(this, 0f, 1f, timeToSlam, Fly, ease: MyTween.Ease.OutCubic, onComplete: Strike) < 0) onComplete?.Invoke();

        void Fly(float done) => Object.Position = Vector3.Lerp(start, pos, done) - new Vector3(0f, SlamDip * MathF.Sin(done * MathF.PI), 0f);

        void Strike()
        {
            SimpleSoundManager.Play(CommonSounds.PUNCH)?.SetRandomPitch(PunchPitchVariation);
            FXUtils.InstanceIfAny?.ShowSlamCallout(callout);
            MyTween.ScaleTo(this, new(homeScale), timeToSlam / 2f);
            MyTween.MoveTo(this, home, timeToSlam / 2f, onComplete: () =>
            {
                SetDepth(depth);
                Object.SetLayerOfAll(layer);
                onComplete?.Invoke();
            });
        }
    }

    /// <summary>Whether the local player has folded or has too few shots for this card. False once the card is played or deployed.</summary>
    private bool IsOutOfReach(ActionCard card)
    {
        var player = GameController.Instance.LocalPlayer;
        return ActionCardsMenu.ActiveActionCard != this && !player.deployedSecretCards.Contains(card) &&
            (player.IsFolded || card.GetShots() > player.ShotsLeft);
    }

    /// <summary>Shows the shots and dice number that the card needs now. Other cards can change them.</summary>
    private void ShowPrice(ActionCard card)
    {
        var dice = card.MinDiceValueToActivate;
        (shotsLabel.Text, diceLabel.Text) = (card.GetShots().ToString(GameCulture.Numbers), dice.ToString(GameCulture.Numbers));
        diceBadge.Object.IsActive = dice > 1;
    }

    /// <summary>When the master client's table state arrives, removes a card that was being played if its owner no longer has it.</summary>
    private void OnReceivedGameState(Notification note)
    {
        if (actionCard is not { LocalSeatIndex: >= 0 } card || fan is not null) return;
        var owner = GameController.Instance.Table[card.LocalSeatIndex];
        if (!owner.actionCards.Contains(card) && !owner.deployedSecretCards.Contains(card)) Despawn();
    }
}
