using System.Globalization;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Cards;

/// <summary>
/// The table's pile of action cards, which only tutorials deal from: elsewhere every player brings a deck. Also knows what decks players and
/// bots begin with.
/// </summary>
public sealed partial class ActionDeck : GenericDeck<ActionCard>
{
    private const int CopiesOfLastName = 100;

    /// <summary>The kinds that bots may carry at the current table.</summary>
    public static byte[] GetAICollectionData()
    {
        var tier = FTUEManager.IsInTutorial ? 1 : ((MenuManager.Instance.currentTableData!.tableNumber - 1) / 5) + 1;
        return [.. CardData.data.Where(kind => kind.tier <= tier).Select(static kind => (byte)kind.type)];
    }

    /// <summary>The ten kinds that every bot at this table carries; each client finds the same.</summary>
    public static byte[] GetAIDeckData()
    {
        var seed = MultiplayerManager.Instance.InitialTableSetup.GetValueOrDefault(EnumSub.room.Seed) is int value ? value : 0;
        var bag = new GenericShuffleBag<byte>(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK, new SeededRandom(seed));
        bag.AddAll(GetAICollectionData());
        var deck = new byte[GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK];
        for (var i = 0; i < deck.Length; i++) deck[i] = bag.Next();
        return deck;
    }

    /// <summary>The deck of a player who has put none together: the first ten unlocked kinds.</summary>
    public static byte[] GetDeckDataDefault(IEnumerable<byte> unlockedCards) =>
        [.. unlockedCards.Take(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK)];

    /// <summary>The deck that a new player begins with: one short, and without the card to be picked in the tutorial.</summary>
    public static byte[] GetDeckDataFTUE(IEnumerable<byte> unlockedCards) =>
        [.. unlockedCards
            .Where(static kind => kind != GameConstants.DECK_TUTORIAL_TEST_ACTION_CARD)
            .Take(GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK - 1)];

    /// <summary>Takes a name such as "BeanStew_3" apart into the kind and the number its dice will show.</summary>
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

    /// <summary>The next card for a seat, from its own deck or from this pile; none when its own is used up.</summary>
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

    /// <summary>Replaces the pile by the cards of a script: the first name is dealt first, the last one for ever.</summary>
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
