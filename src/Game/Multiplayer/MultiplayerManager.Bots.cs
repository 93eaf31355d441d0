namespace Faceoff.GameCore.Multiplayer;

/// <content>Chooses the bots' ids, names, heroes and chips; only the master client does this.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>Returns the lowest bot id that is not among these actor ids.</summary>
    public static int GetNextFreeBotId(int[]? existingActorIds)
    {
        var id = Player.BOT_OFFSET_INDEX;
        while (existingActorIds?.Contains(id) == true) id++;
        return id;
    }

    public static string GetRandomBotName() => RandomNameGenerator.GetRandomName(isMale: World.Current.Random.NextSingle() < 0.5f);

    /// <summary>Returns a random buy-in for a bot at a cash table, a whole number of big blinds within the table's limits.</summary>
    public static int GetRandomCashGameBuyIns()
    {
        var table = MenuManager.Instance.currentTableData!;
        return World.Current.Random.Next(table.minBuyInBigBlinds, table.maxBuyInBigBlinds + 1) * table.bigBlinds[0];
    }

    /// <summary>Gives each seat without a human a bot.</summary>
    /// <param name="botNames">The list to which the bots' names are added, in the order of their seats.</param>
    /// <param name="botBuyIns">The list to which the bots' buy-ins are added, in the order of their seats.</param>
    public void GenerateBotsByMC(List<string> botNames, List<int> botBuyIns)
    {
        HxDebug.Log("Generating Bots");
        var table = MenuManager.Instance.currentTableData!;
        for (var seat = HumanPlayersPlayingIds.Length; seat < MaxPlayersInRoom; seat++)
        {
            var id = GetNextFreeBotId(ActorIdOrderedListAsOnMC);
            var hero = GetRandomHeroForBotByMC();
            botNames.Add(GetRandomBotName());
            SendCustomBotdataByMC(id, hero);
            switch (table.type)
            {
                case TableType.SitAndGo:
                    botBuyIns.Add(table.sitAndGoStartingChips);
                    break;
                case TableType.CashGame:
                    botBuyIns.Add(GetRandomCashGameBuyIns());
                    break;
                default:
                    HxDebug.LogErrorSF("Not supporting table type {0}", table.type);
                    break;
            }
        }
    }

    /// <summary>Returns a hero that nobody in the room plays.</summary>
    public static byte GetRandomHeroForBotByMC()
    {
        var hero = HeroBustManager.GetRandomHeroBotsOnly();
        HxDebug.LogSF("Getting HeroIndex: {0}", hero);
        return hero;
    }

    public void SendCustomBotdataByMC(int botId, byte heroIndex)
    {
        AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(botId, heroIndex, isLateJoin: false);
        RaiseEvent(EventCode.ApprovedCustomPlayerData, new[] { botId, heroIndex, 0 });
    }
}
