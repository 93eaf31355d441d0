using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The view of a playing card: in a hand, among the community cards, or among cards to choose from. A click chooses the card if the player has to choose one.
/// Otherwise it enlarges an opponent's open cards.
/// </summary>
public class CardView : CardViewBase, IHoverHandler
{
    private const int Nails = 5;
    private const float TimeToChar = 0.5f;
    private const float JumpHeight = 70f;
    private const float HeightOfOthers = 54f;
    private const float TiltOfOthers = 14f;
    private const float TiltOfOwn = -5f;
    private const float PointedAtScale = 1.08f;

    private static readonly string[] Faces = [.. new Deck().Cards.Select(static card => card.FaceSpriteName)];

    private static readonly (NotificationType Type, Action<CardView> Do)[] TutorialRequests =
    [
        (NotificationType.EnablePlayingCardColliderForTutorial, static view => view.ColliderEnabled = true),
        (NotificationType.EnablePlayingCardForTutorial, static view => view.SetCanBeClicked(true)),
        (NotificationType.DisablePlayingCardForTutorial, static view => view.SetCanBeClicked(false)),
        (NotificationType.HighlightPlayingCardForTutorial, static view => view.SetHighlighted(true)),
        (NotificationType.StopHighlightPlayingCardForTutorial, static view => view.SetHighlighted(false)),
    ];

    /// <summary>The nail that marks a frozen community card.</summary>
    public UiSprite nail { get; set; } = null!;

    public ScanCard scanCard { get; } = new();

    public Card card => (Card)cardBase!;

    /// <summary>Whether the card is burnt: it has a hole, and counts for no hand.</summary>
    public bool IsBurnt
    {
        get => card.isBurnt;
        set
        {
            card.isBurnt = value;
            CutHole(HOLE_SIZE, isCut: value);
            SetDimmed(value);
            // Let a card with a burnt hole in its picture stick out of the hand, as players easily overlook the hole.
            StickOut(value && card.LocalSeatIndex >= 0 ? 1f : 0f);
        }
    }

    /// <summary>Burns the card. The rules count it as burnt at once; a moment later the card jumps out of its hand and turns black.</summary>
    /// <param name="delay">Seconds until the animation begins.</param>
    public void CatchFire(float delay)
    {
        card.isBurnt = true;
        MyTween.ValueTo(this, 0f, 1f, TimeToChar, Char, delay, onComplete: () =>
        {
            IsBurnt = card.isBurnt;
            if (ActionCard.IsAtTable) GameController.Instance.UpdateTip();
        });
    }

    protected override string ViewingOpponentKey => "holeCards.viewingOpponent";

    public override void SetCard(CardBase card)
    {
        base.SetCard(card);
        IsBurnt = this.card.isBurnt;
        Freeze(this.card.IsFrozen);
    }

    /// <summary>Shows or removes the nail on a community card. The nail means that action cards can't change any playing card now.</summary>
    public virtual void Freeze(bool value)
    {
        if (value && card.LocalSeatIndex != -1) return;
        value &= GameController.InstanceIfAny?.pokerTable is not { AreHoldemCardsFrozen: false };
        nail.Object.IsActive = value;
        if (value) nail.SpriteName = "nail0" + World.Random.Next(1, Nails + 1).ToString(GameCulture.Numbers);
    }

    public override void SetCanBeClicked(bool value)
    {
        base.SetCanBeClicked(value);
        StandOut();
    }

    public void OnHover(bool over) => StandOut();

    /// <summary>Sweeps a line of light over the card.</summary>
    /// <param name="time">The seconds in which the line of light crosses the card.</param>
    /// <param name="OnComplete">Called when the line of light and its sparks have disappeared.</param>
    public void ScanCard(float time, Action? OnComplete)
    {
        scanCard.SetActive(true);
        PlayParticles();
        MyTween.ValueTo(this, 1f, 0f, time, scanCard.Scan);
        After(time + GetParticlesDuration(), () =>
        {
            scanCard.SetActive(false);
            OnComplete?.Invoke();
        });
    }

    public override void Despawn()
    {
        base.Despawn();
        CanBeDragged = false;
    }

    protected override void ShowFlatCard(bool value)
    {
        base.ShowFlatCard(value);
        // Hide the iron nail in the card while a corner of the card is lifted.
        nail.Enabled = value;
    }

    protected override void ForeseeFaces() => Array.ForEach(Faces, faceSprite.Foresee);

    protected override void OnCreate()
    {
        base.OnCreate();
        CanBeDragged = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        bulletHole.Enabled = false;
        scanCard.Init();
        this.Hear(NotificationType.AllowPlayerToChooseOthersHoleCard, OnAllowPlayerToChooseOthersHoleCard);
        this.Hear(NotificationType.FrozenHoldemCards, OnFrozenHoldemCards);
        this.Hear(NotificationType.UnfreezeHoldemCards, OnUnfreezeHoldemCards);
        foreach (var (type, _) in TutorialRequests) this.Hear(type, OnTutorialRequest);
    }

    private void OnAllowPlayerToChooseOthersHoleCard(Notification note)
    {
        if (cardBase is { IsFaceUp: false }) SetCanBeClicked(true);
    }

    private void OnFrozenHoldemCards(Notification note) => SetFrozen(true);

    private void OnUnfreezeHoldemCards(Notification note) => SetFrozen(false);

    /// <summary>Enlarges the card while the pointer or the keyboard's focus is on it, if the player can choose the card.</summary>
    private void StandOut()
    {
        var isPointedAt = GetCanBeClicked && World.Router.Hovered == Object;
        overlayPanel.Object.LocalScale = underlayPanel.Object.LocalScale = new(isPointedAt ? PointedAtScale : 1f);
        glowHandler.LerpGlow(isPointedAt ? 1f : 0f);
    }

    private void Char(float part)
    {
        CutHole(HOLE_SIZE * part, isCut: true);
        Darken(1f - (part / 2f));
        StickOut(part, JumpHeight * MathF.Sin(part * MathF.PI));
    }

    /// <summary>Tilts the card, and lifts it by <paramref name="above"/>. Lifts an opponent's card even higher, out of the hand.</summary>
    private void StickOut(float part, float above = 0f)
    {
        var (height, angle) = card.LocalSeatIndex == 0 ? (0f, TiltOfOwn) : (HeightOfOthers, TiltOfOthers);
        foreach (var side in new[] { overlayPanel, underlayPanel })
        {
            (side.Object.LocalPosition, side.Object.LocalAngles) = (new(0f, (height * part) + above, 0f), new(0f, 0f, angle * part));
        }
    }

    private void SetFrozen(bool value)
    {
        if (cardBase is not null) card.IsFrozen = value;
    }

    /// <summary>Highlights this card, or makes it clickable or not, when a tutorial names it. If several views show the card, only one reacts.</summary>
    private void OnTutorialRequest(Notification note)
    {
        if (cardBase is null || note.data as string != card.ToShortString()) return;
        note.data = null;
        foreach (var (type, request) in TutorialRequests)
        {
            if (type == note.type) request(this);
        }
    }
}
