#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Cards that lie together in order: a hand, a pile, the board, a choice.</summary>
public class CardsFan : Component
{
    private readonly List<CardViewBase> cards = [];

    /// <summary>A card that would be one more than this is burnt.</summary>
    public byte maxCardsBeforeBurning { get; set; } = byte.MaxValue;

    public float scale { get; set; } = 1f;

    public int depthOffset { get; set; }

    /// <summary>Fits the spread cards to the screen.</summary>
    public bool dynamicDistribution { get; set; }

    /// <summary>Where the cards are while they are spread; none for where they lie.</summary>
    public SceneObject? moveToAnchorWhenExpanded { get; set; }

    public bool IsExpanded { get; private set; }

    public int Count => cards.Count;

    public bool IsHighlighted
    {
        set
        {
            foreach (var card in cards) card.SetHighlighted(value, excludeDestroyed: true, excludeDimmed: true);
            NotificationCenter.Post(NotificationType.UpdateCards);
        }
    }

    public CardViewBase this[int index] => cards[index];

    /// <summary>Adds a card, which flies to its place.</summary>
    /// <param name="card">Joins at the end.</param>
    /// <param name="skipShowToPlayer">It goes straight there, without stopping at the middle of the screen.</param>
    /// <param name="animateScale">It grows or shrinks on the way.</param>
    public void AddCard(CardViewBase card, bool skipShowToPlayer, bool animateScale) => PlaceCard(card);

    /// <summary>Adds a card, which is in its place at once.</summary>
    public void PlaceCard(CardViewBase card)
    {
        cards.Add(card);
        card.fan = this;
        card.Object.SetParent(Object);
        card.Object.LocalPosition = Vector3.Zero;
    }

    public void SwapCards(int index1, int index2, bool swapVisually) => (cards[index1], cards[index2]) = (cards[index2], cards[index1]);

    public void RemoveCard(CardViewBase card, SceneObject? newParent)
    {
        cards.Remove(card);
        card.fan = null;
        card.Object.SetParent(newParent);
    }

    /// <summary>Takes all cards off the table.</summary>
    /// <param name="showAnimation">They fly off.</param>
    /// <param name="onComplete">Called for each card.</param>
    public void Reset(bool showAnimation, Action? onComplete = null)
    {
        while (cards.Count > 0)
        {
            var card = cards[^1];
            RemoveCard(card, Object);
            card.DeleteCard(showAnimation, onComplete, playSound: true, ShowToPlayer: false, ShowToPlayerForce: false);
        }

        IsExpanded = false;
    }

    public virtual void Expand() => Expand(0, Count);

    /// <summary>Spreads the cards from one place up to another.</summary>
    public void Expand(int startFrom, int endAt)
    {
        IsExpanded = true;
        NotificationCenter.Post(NotificationType.ExpandedSomeCards);
    }

    public virtual void Contract() => IsExpanded = false;

    /// <summary>Moves the cards to where they belong.</summary>
    public void Refresh(float delay)
    {
    }

    public void InstantRefresh()
    {
    }

    public void SwapCradToAnotherFan(CardViewBase card, CardsFan otherFan, bool skipShowToPlayer, bool animateScale)
    {
        RemoveCard(card, Object);
        otherFan.AddCard(card, skipShowToPlayer, animateScale);
    }

    /// <summary>Takes over another fan's settings and place.</summary>
    public void Clone(CardsFan toCopy) => (scale, depthOffset) = (toCopy.scale, toCopy.depthOffset);

    /// <summary>Lets the player pick one of these cards, or no longer.</summary>
    public void SetCardsClickable(bool value, int startFrom, int endAt, bool excludeDestroyed, bool excludeDimmed)
    {
        for (var i = startFrom; i < endAt && i < cards.Count; i++) cards[i].SetCanBeClicked(value, excludeDestroyed, excludeDimmed);
    }
}
