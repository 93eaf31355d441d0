using System.Text;

namespace Holdem;

/// <summary>
/// Cards in order: a player's hole cards, the community cards, or the best five cards that an evaluation has found. Only the best five cards have a value, by
/// which hands are compared.
/// </summary>
public sealed class Hand
{
    private static readonly StringBuilder Text = new();

    private readonly List<Card> myHand = [];
    private readonly List<int> handValue = [];
    private readonly bool isCommunityHand;
    private int communityCardsInUse;

    public Hand(bool isCommunityHand = false) => this.isCommunityHand = isCommunityHand;

    public Hand(Hand otherHand, bool isCommunityHand)
        : this(isCommunityHand) => myHand.AddRange(otherHand.myHand);

    /// <summary>The number of cards that count. Of the community cards, only the open ones do.</summary>
    public int CountInUse => isCommunityHand ? communityCardsInUse : myHand.Count;

    public int TotalActualCardsInHand => myHand.Count;

    /// <summary>The card at an index; null past the end.</summary>
    public Card? this[int index]
    {
        get => index >= myHand.Count ? null : myHand[index];
        set => Replace(index, value!);
    }

    public static Hand operator +(Hand a, Hand b)
    {
        a.Add(b);
        return a;
    }

    public static bool operator ==(Hand? a, Hand? b) =>
        a is null || b is null ? ReferenceEquals(a, b) : a.handValue.SequenceEqual(b.handValue);

    public static bool operator !=(Hand? a, Hand? b) => !(a == b);

    public static bool operator <(Hand a, Hand b) => Compare(a, b, LogLevel.Warning) < 0;

    public static bool operator >(Hand a, Hand b) => Compare(a, b, LogLevel.Warning) > 0;

    public static bool operator <=(Hand a, Hand b) => Compare(a, b, LogLevel.Log) <= 0;

    public static bool operator >=(Hand a, Hand b) => Compare(a, b, LogLevel.Log) >= 0;

    public Card getCard(int index) => myHand[index];

    public void Clear()
    {
        myHand.Clear();
        handValue.Clear();
        communityCardsInUse = 0;
    }

    public void Add(Card card) => myHand.Add(card);

    /// <summary>Appends the other hand's cards; if they are the community cards, only the open ones.</summary>
    public void Add(Hand hand)
    {
        for (int i = 0, count = hand.CountInUse; i < count; i++) Add(hand.myHand[i]);
    }

    public void Insert(int index, Card card) => myHand.Insert(index, card);

    public void Replace(int index, Card card) => myHand[index] = card;

    public void Remove(int index) => myHand.RemoveAt(index);

    public void Remove(Card card)
    {
        var index = GetCardIndex(card);
        if (index >= 0) myHand.RemoveAt(index);
    }

    public void Remove(Hand hand)
    {
        for (int i = 0, count = hand.CountInUse; i < count; i++) Remove(hand.myHand[i]);
    }

    public int GetCardIndex(Card card)
    {
        for (var i = 0; i < myHand.Count; i++)
        {
            if (myHand[i].IsSameAsCard(card)) return i;
        }

        return -1;
    }

    /// <summary>Returns the value: the category, followed by the ranks that decide within it. Empty if the hand was not evaluated.</summary>
    public List<int> getValue() => handValue;

    /// <summary>Appends a number to the hand's value, which is a list.</summary>
    public void setValue(int value) => handValue.Add(value);

    public bool IsAPokerHand() => handValue.Count > 0;

    /// <summary>Turns over a card. Turn over community cards in order: the hand only counts how many are open.</summary>
    public void TurnCardOver(int cardIndex, Action? onComplete)
    {
        if (isCommunityHand) communityCardsInUse++;
        var card = myHand[cardIndex];
        if (card.view is null)
        {
            card.IsFaceUp = !card.IsFaceUp;
            onComplete?.Invoke();
        }
        else if (card.view.isBeingPeeked)
        {
            card.view.PeekingResetWithTurnCard(true, onComplete, true, true);
        }
        else
        {
            card.view.TurnCardOver(0.5f, true, 0f, onComplete);
        }
    }

    /// <summary>Sets the hand to the state that another client has sent.</summary>
    public void Restore(IEnumerable<Card> cards, int inUse, IEnumerable<int> value)
    {
        Clear();
        myHand.AddRange(cards);
        communityCardsInUse = inUse;
        handValue.AddRange(value);
    }

    public void sortByRank() => Sort(static card => card.GetRank());

    public void sortBySuit() => Sort(static card => card.GetSuit());

    public string ToShortString()
    {
        Text.Clear();
        foreach (var card in myHand) Text.Append(Card.GetRankToChar(card.GetRank())).Append(Card.GetSuitToChar(card.GetSuit()));
        return Text.ToString();
    }

    /// <summary>The hand's name for the player, such as "Pair of Kings, 9 kicker".</summary>
    public string Title => InWords("");

    /// <summary>Returns the hand's name for a faceoff. If other hands have the same name, the ranks that decide between them are added.</summary>
    public string TitleAmong(IEnumerable<Hand> others)
    {
        var rivals = others.Where(other => other.Title == Title).Append(this).ToArray();
        int[] decisive = [.. rivals.SelectMany(one => rivals.Select(other => FirstDifference(one, other))).Where(static index => index >= 0)];
        if (decisive.Length == 0) return Title;
        var ranks = handValue[decisive.Min()..(decisive.Max() + 1)].Select(static rank => new RankInWords(rank).ToString(null, null));
        return World.Current.Localisation.Format("hand.decisive", Title, string.Join(", ", ranks));
    }

    /// <summary>The hand's name while there are too few cards for a kicker.</summary>
    public string TitleSoFar => InWords(".soFar");

    /// <summary>Returns the hand's name for the log, always in English.</summary>
    public override string ToString()
    {
        if (!IsAPokerHand()) return "";
        return handValue[0] switch
        {
            HandCombination.HIGH_CARD => $"{Rank(1)} High",
            HandCombination.PAIR => $"Pair of {Rank(1)}s {Rank(2)} kicker",
            HandCombination.TWO_PAIRS => $"Two Pair: {Rank(1)}s over {Rank(2)}s {Rank(3)} kicker",
            HandCombination.THREES => $"Three {Rank(1)}s {Rank(2)} kicker",
            HandCombination.STRAIGHT => $"{Rank(1)} High Straight",
            HandCombination.FLUSH => $"{Rank(1)} High Flush",
            HandCombination.FULL_HOUSE => $"{Rank(1)}s Full of {Rank(2)}s",
            HandCombination.QUAD => $"Quad {Rank(1)}s {Rank(2)} kicker",
            HandCombination.STRAIGHT_FLUSH => $"{Rank(1)} High Straight Flush",
            HandCombination.ROYAL_FLUSH => "Royal Flush",
            _ => "Unknown",
        };

        string Rank(int index) => Card.GetRankToString(handValue[index]);
    }

    /// <summary>Whether the other hand has the same cards in the same order. Of community cards in the other hand, only the open ones count.</summary>
    public bool isEqual(Hand a)
    {
        if (a.CountInUse != myHand.Count) return false;
        for (var i = 0; i < myHand.Count; i++)
        {
            if (!myHand[i].IsSameAsCard(a.myHand[i])) return false;
        }

        return true;
    }

    public override bool Equals(object? obj) => obj is Hand hand && this == hand;

    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    /// <summary>Compares the values of two hands: below 0 if a is worth less. A hand without a value is worth the least.</summary>
    public static int CompareValues(Hand a, Hand b)
    {
        if (!a.IsAPokerHand() || !b.IsAPokerHand()) return a.IsAPokerHand().CompareTo(b.IsAPokerHand());
        var decisive = FirstDifference(a, b);
        return decisive < 0 ? 0 : a.handValue[decisive].CompareTo(b.handValue[decisive]);
    }

    /// <summary>Returns the first index at which the values of two hands differ; -1 if they are equal.</summary>
    private static int FirstDifference(Hand a, Hand b)
    {
        for (var i = 0; i < a.handValue.Count; i++)
        {
            if (a.handValue[i] != b.handValue[i]) return i;
        }

        return -1;
    }

    /// <summary>Compares two hands for operators such as &lt;. Logs a hand without a value, as that is probably a mistake.</summary>
    private static int Compare(Hand a, Hand b, LogLevel level)
    {
        if (a.IsAPokerHand() && b.IsAPokerHand()) return CompareValues(a, b);
        Log.Write(new(level, a.IsAPokerHand() ? $"Hand b is invalid? {b.ToShortString()}" : "Hand a is invalid?"));
        return a.IsAPokerHand() ? 1 : -1;
    }

    private string InWords(string form) => IsAPokerHand()
        ? World.Current.Localisation.Format($"hand.{handValue[0]}{form}", [.. handValue.Skip(1).Select(static rank => (object)new RankInWords(rank))])
        : "";

    private void Sort(Func<Card, int> key)
    {
        var sorted = myHand.OrderByDescending(key).ToArray();
        myHand.Clear();
        myHand.AddRange(sorted);
    }

    /// <summary>A rank in a translated text: {0} is one card, {0:many} several, and {0:top} the highest of a straight or flush.</summary>
    private readonly record struct RankInWords(int Rank) : IFormattable
    {
        public string ToString(string? form, IFormatProvider? provider) =>
            World.Current.Localisation.Get(form is null ? $"rank.{Rank}" : $"rank.{Rank}.{form}");
    }
}
