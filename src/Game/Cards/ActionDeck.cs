using System.Globalization;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// The table's pile of action cards. Only tutorials deal from it: at other tables, every player brings a deck. The class also knows the decks with which
/// players and bots begin.
/// </summary>
public sealed partial class ActionDeck : GenericDeck<ActionCard>
{
    private const int CopiesOfLastName = 100;

    /// <summary>Returns the kinds of action cards that bots can have at the current table.</summary>
    public static byte[] GetAICollectionData()
    {
        var tier = FTUEManager.IsInTutorial ? 1 : ((MenuManager.Instance.currentTableData!.tableNumber - 1) / 5) + 1;
        return [.. CardData.data.Where(kind => kind.tier <= tier).Select(static kind => (byte)kind.type)];
    }

    /// <summary>Returns ten action cards for a bot: the same ten for all bots at this table, on all clients.</summary>
    public static byte[] GetAIDeckData()
    {
        var seed = MultiplayerManager.Instance.InitialTableSetup.GetValueOrDefault(EnumSub.room.Seed) is int value ? value : 0;
        var bag = new GenericShuffleBag<byte>(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK, new SeededRandom(seed));
        bag.AddAll(GetAICollectionData());
        var deck = new byte[GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK];
        for (var i = 0; i < deck.Length; i++) deck[i] = bag.Next();
        return deck;
    }

    /// <summary>Returns the deck of a player who hasn't built one: the first ten unlocked cards.</summary>
    public static byte[] GetDeckDataDefault(IEnumerable<byte> unlockedCards) =>
        [.. unlockedCards.Take(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK)];

    /// <summary>Returns a new player's first deck: one card less than a full deck, and without the card that is added in the tutorial.</summary>
    public static byte[] GetDeckDataFTUE(IEnumerable<byte> unlockedCards) =>
        [.. unlockedCards
            .Where(static kind => kind != GameConstants.DECK_TUTORIAL_TEST_ACTION_CARD)
            .Take(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK - 1)];

    /// <summary>Splits a name such as "BeanStew_3" into the card's kind and the number that its dice will show.</summary>
    public static string ParseCardNameAndDiceOverride(string cardName, out int diceOverride)
    {
        var pieces = cardName.Split('_');
        diceOverride = pieces.Length > 1 ? int.Parse(pieces[1], CultureInfo.InvariantCulture) : 0;
        return pieces[0];
    }

    public override void Initialise()
    {
        deck.Clear();
        for (var kind = (CardType)0; kind < CardType.MAX; kind++) Add(ActionCard.CreateCard(kind)!);
    }

    /// <summary>Returns the next card for a seat, from the player's deck or from this pile; null if the player's deck is used up.</summary>
    public ActionCard? Deal(Player player, bool faceUp, bool fromPlayerDeck)
    {
        if (!fromPlayerDeck) return Deal(faceUp);
        if (player.Deck.NextActionCardFromPlayerDeck() is not { } card)
        {
            HxDebug.LogSF("Player {0} is out of action cards", player.Name);
            return null;
        }

        card.IsFaceUp = faceUp;
        return card;
    }

    /// <summary>Replaces the pile by the cards of a tutorial script. Adds many copies of the last card, so that the pile doesn't run out.</summary>
    public void Override(string[] cardNames)
    {
        if (cardNames is not [{ Length: > 0 }, ..]) return;
        deck.Clear();
        foreach (var name in cardNames) AddCardFromName(name.Trim());
        for (var i = 0; i < CopiesOfLastName; i++) AddCardFromName(cardNames[^1].Trim());
        deck.Reverse();
    }

    public void AddCardFromName(string cardName)
    {
        var card = ActionCard.CreateCard(Enum.Parse<CardType>(ParseCardNameAndDiceOverride(cardName, out var diceOverride)))!;
        card.diceOverrideForTesting = diceOverride;
        Add(card);
    }
}
