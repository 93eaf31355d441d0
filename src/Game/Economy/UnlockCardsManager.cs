namespace Faceoff.GameCore.Economy;

/// <summary>The kinds of action cards that the player may use: those that the account owns, and those that the player's level brings.</summary>
public sealed class UnlockCardsManager
{
    private readonly List<byte> unlockedCards;

    public UnlockCardsManager(List<byte> unlockedCardsFromServer)
    {
        unlockedCards = unlockedCardsFromServer;
        var level = PlayerData.LevelGet();
        foreach (var cells in TextTable.Load("CardsData"))
        {
            if (cells[1].Length == 0 || TextTable.Int(cells[1]) > level) continue;
            if (CardData.GetCardFromName(cells[0]) is not CardType.MAX and var card) AddUnlockedCard(card);
        }

        NotificationCenter.Post(NotificationType.RefreshUnseenCards);
    }

    /// <summary>The player's level that brings a card; none for one that no level brings.</summary>
    public static int? LevelOf(CardType cardType)
    {
        var cells = TextTable.Load("CardsData").First(cells => cells[0] == cardType.ToString());
        return cells[1].Length > 0 ? TextTable.Int(cells[1]) : null;
    }

    /// <returns>Whether the card was still locked.</returns>
    public bool AddUnlockedCard(CardType cardType)
    {
        if (Contains(cardType)) return false;
        unlockedCards.Add((byte)cardType);
        return true;
    }

    public bool Contains(CardType cardType) => IsUnlocked((byte)cardType);

    public bool IsUnlocked(byte byteCode) => unlockedCards.Contains(byteCode);

    public int Count() => unlockedCards.Count;

    /// <summary>The unlocked kinds, first those that the account owns.</summary>
    public List<byte> GetACopyOfUnlockedCards() => [.. unlockedCards];
}
