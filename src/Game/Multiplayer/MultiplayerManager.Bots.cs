namespace Faceoff.GameCore.Multiplayer;

/// <content>Who the bots are. Only the master client asks; the others learn it from the seat list and the table.</content>
public sealed partial class MultiplayerManager
{
    /// <summary>The lowest bot's id that nobody of these has.</summary>
    public static int GetNextFreeBotId(int[]? existingActorIds)
    {
        var id = Player.BOT_OFFSET_INDEX;
        while (existingActorIds?.Contains(id) == true) id++;
        return id;
    }

    public static string GetRandomBotName() => RandomNameGenerator.GetRandomName(isMale: World.Current.Random.NextSingle() < 0.5f);

    /// <summary>Chips for a bot at a cash table: any whole number of big blinds that the table allows.</summary>
    public static int GetRandomCashGameBuyIns()
    {
        var table = MenuManager.Instance.currentTableData!;
        return World.Current.Random.Next(table.minBuyInBigBlinds, table.maxBuyInBigBlinds + 1) * table.bigBlinds[0];
    }

    /// <summary>Seats a bot wherever no human sits.</summary>
    /// <param name="botNames">Takes the bots' names, in the order of their seats.</param>
    /// <param name="botBuyIns">Takes their chips, likewise.</param>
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

    /// <summary>A hero whom nobody in the room plays.</summary>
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
