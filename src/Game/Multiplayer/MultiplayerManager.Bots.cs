namespace Faceoff.GameCore.Multiplayer;

/// <content>Who the bots are. Only the master client asks; the others learn it from the seat list and the table.</content>
public sealed partial class MultiplayerManager
{
    private static readonly string[] botNames = ["Abel", "Clara", "Dusty", "Edna", "Homer", "Ida", "Jasper", "Mabel", "Otis", "Pearl", "Silas", "Willa"];

    /// <summary>The lowest bot's id that nobody of these has.</summary>
    public static int GetNextFreeBotId(int[]? existingActorIds)
    {
        var id = Player.BOT_OFFSET_INDEX;
        while (existingActorIds?.Contains(id) == true) id++;
        return id;
    }

    public static string GetRandomBotName() => botNames[Random.Shared.Next(botNames.Length)];

    /// <summary>Chips for a bot at a cash table: any whole number of big blinds that the table allows.</summary>
    public static int GetRandomCashGameBuyIns()
    {
        var table = MenuManager.Instance.currentTableData!;
        return Random.Shared.Next(table.minBuyInBigBlinds, table.maxBuyInBigBlinds + 1) * table.bigBlinds[0];
    }

    /// <summary>A hero whom nobody in the room plays.</summary>
    public byte GetRandomHeroForBotByMC()
    {
        var taken = GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: true);
        byte[] free = [.. Enumerable.Range(0, 16).Select(static hero => (byte)hero).Where(hero => !taken.ContainsValue(hero))];
        var hero = free[Random.Shared.Next(free.Length)];
        HxDebug.LogSF("Getting HeroIndex: {0}", hero);
        return hero;
    }

    public void SendCustomBotdataByMC(int botId, byte heroIndex)
    {
        AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(botId, heroIndex, isLateJoin: false);
        Raise(EventCode.ApprovedCustomPlayerData, new[] { botId, heroIndex, 0 });
    }
}
