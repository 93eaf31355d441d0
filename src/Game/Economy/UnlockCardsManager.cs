namespace Faceoff.GameCore.Economy;

/// <summary>The kinds of action cards that the player can use: those that the account owns, and those that the player's level unlocks.</summary>
public sealed class UnlockCardsManager : IDisposable
{
    private const int Never = int.MaxValue;

    private readonly List<byte> unlockedCards;
    private readonly int[] XPUnlockLevel = new int[(int)CardType.MAX];
    private readonly IDisposable hearing;

    /// <param name="unlockedCardsFromServer">The action cards that the account owns. Newly unlocked ones are added to this list.</param>
    public UnlockCardsManager(List<byte> unlockedCardsFromServer)
    {
        unlockedCards = unlockedCardsFromServer;
        Array.Fill(XPUnlockLevel, Never);
        foreach (var cells in TextTable.Load("CardsData"))
        {
            if (cells[1].Length > 0 && CardData.GetCardFromName(cells[0]) is not CardType.MAX and var card) XPUnlockLevel[(int)card] = TextTable.Int(cells[1]);
        }

        foreach (var card in LevelCards()) AddUnlockedCard(card);
        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
        hearing = NotificationCenter.Hear(NotificationType.XPChangeAnimationFinished, _ => UnlockCardsByLevel());
    }

    /// <summary>Stops unlocking cards at new levels.</summary>
    public void Dispose() => hearing.Dispose();

    /// <summary>Returns the level that unlocks a card; null if none does.</summary>
    public int? LevelOf(CardType cardType) => XPUnlockLevel[(int)cardType] is < Never and var level ? level : null;

    /// <returns>Whether the card was still locked.</returns>
    public bool AddUnlockedCard(CardType cardType)
    {
        if (Contains(cardType)) return false;
        unlockedCards.Add((byte)cardType);
        return true;
    }

    public bool Contains(CardType cardType) => IsUnlocked((byte)cardType);

    /// <summary>Whether the player has all cards of a rarity.</summary>
    public bool ContainsAll(RarityType rarity) =>
        Enumerable.Range(0, XPUnlockLevel.Length).All(kind => CardData.Get((CardType)kind).rarity != rarity || IsUnlocked((byte)kind));

    public bool IsUnlocked(byte byteCode) => unlockedCards.Contains(byteCode);

    public int Count() => unlockedCards.Count;

    /// <summary>Returns the kinds of action cards that the player can use.</summary>
    public List<byte> GetACopyOfUnlockedCards() => [.. unlockedCards];

    /// <summary>Unlocks the cards of a new level. They are shown later, in the main menu, as the other players at a table would have to wait.</summary>
    public void UnlockCardsByLevel()
    {
        var news = LevelCards();
        if (news.Count == 0) return;
        var deck = new List<ActionCard>();
        PlayerData.RestorePlayerDeck(deck);
        foreach (var card in news)
        {
            HxDebug.LogSF("UNLOCKING {0}: {1} vs {2}", card, XPUnlockLevel[(int)card], PlayerData.LevelGet());
            AddUnlockedCard(card);
            // While the player has too few cards to fill a deck, each new card joins it.
            if (Count() < GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK) deck.Add(ActionCard.CreateCard(card)!);
        }

        MenuManager.WhenInMainMenu(() => news.ForEach(Interface.Get<UnlockedCardDialog>().Show));
        if (deck.Count > PlayerData.customCardsDeck.Count)
        {
            PlayerData.SavePlayerDeck(deck);
            PlayerData.shouldSavePlayerData?.InstantSave();
        }

        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
    }

    /// <summary>Returns the cards that the player's level unlocks, but that aren't unlocked yet.</summary>
    private List<CardType> LevelCards()
    {
        var level = PlayerData.LevelGet();
        return [.. Enumerable.Range(0, XPUnlockLevel.Length).Select(static kind => (CardType)kind)
            .Where(card => XPUnlockLevel[(int)card] <= level && !Contains(card))];
    }
}
