using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// A group of cards in order: a hand, a pile, the community cards, or a choice. They form an arc or a row around the fan's position or, expanded, a grid in
/// front of the table. Each card has a holder object, which has the card's angle on the arc.
/// </summary>
public partial class CardsFan : Component
{
    private const string FannedCardTransformPrefix = "FannedCard";
    private const float PitchVariation = 0.1f;
    private const float TimeBeforeBurning = 1f;
    private const float TimeToBurn = 1f;

    /// <summary>The fan's cards, in order.</summary>
    public List<CardViewBase> cards { get; } = [];

    /// <summary>The most cards in the fan. Each further card burns when it is added.</summary>
    public byte maxCardsBeforeBurning { get; set; } = byte.MaxValue;

    /// <summary>The label with the number of cards, shown while the fan is contracted.</summary>
    public UiLabel? cardCountLabel { get; set; }

    public int Count => cards.Count;

    public bool IsHighlighted
    {
        set
        {
            foreach (var card in cards) card.SetHighlighted(value);
            NotificationCenter.Post(NotificationType.UpdateCards);
        }
    }

    public bool CollidersEnabled
    {
        set
        {
            foreach (var card in cards) card.IsTouchable = value;
        }
    }

    public CardViewBase this[int index] => cards[index];

    /// <summary>Adds a card, which flies to its place.</summary>
    /// <param name="card">The card, which joins at the end.</param>
    /// <param name="skipShowToPlayer">Whether the card flies straight to its place, without a stop in the middle of the screen.</param>
    /// <param name="animateScale">Whether the card is resized on the way, not at once.</param>
    public void AddCard(CardViewBase card, bool skipShowToPlayer = true, bool animateScale = true)
    {
        Join(card);
        if (!animateScale) card.Object.LocalScale = new(scale);
        card.Object.SetLayerOfAll(Object.Layer);
        if (skipShowToPlayer) card.Object.LocalRotation = Quaternion.Identity;
        else ShowToPlayer(card);
        if (Count > maxCardsBeforeBurning)
        {
            HxDebug.Log("Reached Max Action Cards...Burn!!!");
            StartRoutine(BurnCardOverLimit(card));
        }
        else
        {
            Refresh(skipShowToPlayer ? 0f : TimeToShow);
        }
    }

    /// <summary>Adds a card to one of the fan's fixed places.</summary>
    public void AddCard(CardViewBase card, int specificIndex, bool skipShowToPlayer, bool animateScale)
    {
        HxDebug.Assert(isPreDefined, "This method should only be used when the Fan has predefined positions.");
        card.predefinedFanIndex = specificIndex;
        AddCard(card, skipShowToPlayer, animateScale);
    }

    /// <summary>Puts a card back at its old index, after it was out of the fan for a while.</summary>
    public void PutBack(CardViewBase card, int index)
    {
        AddCard(card);
        cards.Remove(card);
        cards.Insert(Math.Clamp(index, 0, cards.Count), card);
        Refresh(0f);
    }

    /// <summary>Adds a card without an animation.</summary>
    public void PlaceCard(CardViewBase card)
    {
        card.StopMoving();
        Join(card);
        card.Object.LocalScale = new(scale);
        card.Object.LocalRotation = Quaternion.Identity;
        InstantRefresh();
    }

    public void PlaceCard(CardViewBase card, int specificIndex)
    {
        card.predefinedFanIndex = specificIndex;
        PlaceCard(card);
    }

    /// <summary>Removes a card from the fan. The other cards close the gap.</summary>
    public void RemoveCard(CardViewBase card, SceneObject? newParent)
    {
        if (cardBeingDragged == card) StoppedDragging();
        card.StopMoving();
        var holder = HolderOf(card);
        card.predefinedFanIndex = -1;
        card.fan = null;
        card.Object.SetParent(newParent);
        holder.Object.Destroy();
        cards.Remove(card);
        Refresh(0f);
    }

    /// <summary>Deletes all cards of the fan.</summary>
    /// <param name="showAnimation">Whether the cards fly off the screen.</param>
    /// <param name="onComplete">Called for each card.</param>
    public void Reset(bool showAnimation, Action? onComplete = null)
    {
        foreach (var card in cards.ToArray())
        {
            card.PeekingResetWithTurnCard(withAnimation: false, null, turnCardOver: true, withScaleAnimation: true);
            card.DeleteCard(showAnimation, onComplete);
        }

        if (!IsExpanded) return;
        cancelling?.Dispose();
        IsExpanded = false;
        FadeBehind(0f);
    }

    public void SwapCradToAnotherFan(CardViewBase card, CardsFan otherFan, bool skipShowToPlayer = true, bool animateScale = true)
    {
        PlayDealt();
        RemoveCard(card, Object);
        otherFan.AddCard(card, skipShowToPlayer, animateScale);
    }

    public void SwapAllCradsToAnotherFan(CardsFan newParentFan)
    {
        foreach (var card in cards.ToArray()) SwapCradToAnotherFan(card, newParentFan);
    }

    /// <summary>Swaps two cards in the fan's order.</summary>
    /// <param name="index1">The index of one card.</param>
    /// <param name="index2">The index of the other card.</param>
    /// <param name="swapVisually">Whether the cards' depths and angles are swapped at once, too.</param>
    public virtual void SwapCards(int index1, int index2, bool swapVisually)
    {
        var (first, second) = (cards[index1], cards[index2]);
        if (swapVisually)
        {
            var (depth, otherDepth) = (first.GetDepth(), second.GetDepth());
            first.SetDepth(otherDepth);
            second.SetDepth(depth);
            var (holder, otherHolder) = (first.Object.Parent!, second.Object.Parent!);
            (holder.LocalRotation, otherHolder.LocalRotation) = (otherHolder.LocalRotation, holder.LocalRotation);
        }

        (cards[index1], cards[index2]) = (second, first);
    }

    /// <summary>Sets whether the player may choose one of the cards in this range.</summary>
    public void SetCardsClickable(bool value, int startFrom, int endAt)
    {
        for (var i = startFrom; i < endAt && i < cards.Count; i++) cards[i].SetCanBeClicked(value);
    }

    public void SetCardsClickable(bool value) => SetCardsClickable(value, 0, cards.Count);

    /// <summary>
    /// Returns the index of the card's fixed place. Without fixed places, or with <paramref name="realListIndex"/>, returns its index in the list, or -1.
    /// </summary>
    public int FindCardIndex(CardViewBase card, bool realListIndex)
    {
        if (realListIndex || !isPreDefined) return cards.IndexOf(card);
        return card.predefinedFanIndex == -1 ? card.predefinedFanIndex = cards.Count - 1 : card.predefinedFanIndex;
    }

    public void UpdateCardCount()
    {
        if (cardCountLabel is not null) cardCountLabel.Text = IsExpanded || Count == 0 ? "" : Count.ToString(GameCulture.Numbers);
    }

    internal static FannedCard HolderOf(CardViewBase card) => card.Object.Parent!.Require<FannedCard>();

    /// <summary>Returns an enlarged card to its size in the fan.</summary>
    internal void Shrink(CardViewBase card, float time) => HolderOf(card).Resize(card, CardScale, time);

    /// <summary>Stops the fan from moving a card that the player has enlarged.</summary>
    internal void LetGo(CardViewBase card) => HolderOf(card).LetGo(card, AngleOf(cards.IndexOf(card)));

    /// <summary>Removes a card from the fan and deletes it.</summary>
    internal void _DeleteCard(bool withAnimation, CardViewBase card, bool ShowToPlayer, bool ShowToPlayerForce, Action? onComplete)
    {
        HxDebug.AssertSF(cards.Contains(card), "{0} Fan does not contain card {1}", Object.Name, card.Object.Name);
        RemoveCard(card, Object);
        card.DeleteCard(withAnimation, onComplete, playSound: true, ShowToPlayer, ShowToPlayerForce);
    }

    /// <summary>Removes a card from the fan and moves it somewhere else.</summary>
    internal void _MoveCardTo(
        CardViewBase card, Vector3 pos, float newScale, bool skipShowToPlayer, bool ShowToPlayerForce, Action? onComplete)
    {
        PlayDealt();
        RemoveCard(card, Object);
        card.MoveCardTo(pos, newScale, skipShowToPlayer, ShowToPlayerForce, onComplete);
    }

    protected override void OnStart()
    {
        UpdateCardCount();
        if (startAsExpanded) Expand();
    }

    protected override void OnDestroy() => cancelling?.Dispose();

    protected static void PlayDealt() => SimpleSoundManager.Play(CommonSounds.CARD_DEAL)?.SetRandomPitch(PitchVariation);

    private void Join(CardViewBase card)
    {
        cards.Add(card);
        (card.fan, card.IsInPlace) = (this, false);
        var holder = new SceneObject(FannedCardTransformPrefix + Count.ToString(GameCulture.Numbers), Object);
        holder.Add<FannedCard>();
        card.Object.SetParent(holder);
        card.Object.IsActive = true;
        card.SetDepth(depthOffset + Count - 1);
    }

    private void ShowToPlayer(CardViewBase card)
    {
        MyTween.RotateTo(card, Quaternion.Identity, TimeToShow);
        MyTween.ScaleTo(card, new(scaleWhenAddingCard), TimeToShow);
        MyTween.MoveTo(card, centerScreenPos.Position with { Z = card.Object.Parent!.Position.Z }, TimeToShow);
    }

    /// <summary>Burns a new card, as the hand is full.</summary>
    private IEnumerator BurnCardOverLimit(CardViewBase card)
    {
        yield return Wait.Seconds(TimeBeforeBurning);
        if (card.fan != this) yield break;
        card.Burn(null);
        HxDebug.Log("Burning.. Waiting for Burn");
        yield return Wait.Seconds(TimeToBurn);
        if (card.fan != this) yield break;
        HxDebug.Log("Done Burning");
        _DeleteCard(withAnimation: true, card, ShowToPlayer: false, ShowToPlayerForce: false, null);
        var game = GameController.Instance;
        if (game.IsLocalPlayerPlaying) game.avatars[0].speech.ShowSpeechBubble(World.Localisation.Get("actionCards.maxReached"));
    }
}
