using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Makes those who sit down at a table of the room: its members, with the cards that they have brought, and bots.</summary>
internal static class Newcomers
{
    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <param name="heroIndex">The hero on the local player's seat.</param>
    /// <param name="stack">The chips that he or she brings.</param>
    public static Player MakeLocalPlayer(byte heroIndex, int stack)
    {
        var human = Room.Client!.LocalPlayer;
        // What has become of the chips of somebody who is back, the master client tells.
        var player = new Player(human.NickName, PlayerData.connectionData.isQuickJoiner ? 0 : stack)
        {
            heroIndex = heroIndex,
            actionCardBack = ActionCardsCustomBack.GetType(PlayerData.ActionCardBack),
        };
        player.SetActorId(human.ActorNumber);
        PrepareDeckForHandAndActionCradsCollection(player);
        return player;
    }

    /// <summary>Makes everybody else, in the order of the seats as seen from the local player.</summary>
    public static IEnumerable<Player> TableSetupRemoteAndBotPlayers(int[] actorIdOrderedList, int localIndex, string[] botNames, int[] botBuyIns)
    {
        var heroes = Room.GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: false);
        for (var seat = 1; seat < actorIdOrderedList.Length; seat++)
        {
            var place = (seat + localIndex) % actorIdOrderedList.Length;
            var actorId = actorIdOrderedList[place];
            var hero = heroes[actorId];
            HxDebug.LogSF("ID: {0}, Hero: {1}", actorId, hero);
            var bot = actorIdOrderedList.Take(place).Count(Player.IsIdForABot);
            yield return Player.IsIdForABot(actorId)
                ? MakeBot(actorId, hero, seat, botNames.ElementAtOrDefault(bot), botBuyIns.ElementAtOrDefault(bot))
                : SetupRemotePlayer(actorId, hero, seat);
        }
    }

    public static Player SetupRemotePlayer(int actorId, byte heroIndex, int localSeatIndex)
    {
        var player = new Player();
        player.SetAsRemotePlayer(actorId, heroIndex, localSeatIndex);
        return player;
    }

    /// <summary>A bot that keeps an empty seat until the next hand.</summary>
    public static Player AiPlayerSetup(Table table, int botId, int localSeatIndex)
    {
        var bot = new Player(buyInAmount: 0) { localSeatIndex = localSeatIndex };
        bot.SetAsBot(botId);
        bot.Mind.SetSeed(1);
        bot.GotBusted();
        bot.SetPokerTable(table);
        var kinds = ActionDeck.GetAIDeckData();
        // Only the master client makes this bot, in the middle of a hand: a draw for it would be one that the others don't make.
        if (GameController.Instance.CurrentTableType == TableType.SitAndGo) bot.Deck.Restore(kinds, bagPosition: null);
        else bot.Deck.PrepareDeckForHand(kinds);
        HxDebug.LogSF("A bot keeps a seat: BotId: {0} , localSeatIndex = {1}", botId, localSeatIndex);
        return bot;
    }

    /// <summary>Gives a seat the action cards that its player has brought. Bots, and players who are gone, have the bots' cards.</summary>
    public static void PrepareDeckForHandAndActionCradsCollection(Player player)
    {
        var human = player.IsBot ? null : Room.PlayerWithActorId(player.ActorId);
        var deckOwner = player.IsBot && Room.UseSameDeckForAI ? Room.Client!.LocalPlayer : human;
        player.Deck.PrepareDeckForHand(Kinds(deckOwner, EnumSub.player.Deck, GameConstants.MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK) ?? ActionDeck.GetAIDeckData());
        player.actionCardsCollection = Kinds(human, EnumSub.player.Collection, (int)CardType.MAX) ?? ActionDeck.GetAICollectionData();
    }

    private static Player MakeBot(int botId, byte heroIndex, int seat, string? name, int buyIn)
    {
        var bot = new Player(RoomPlayer.NameOf(name ?? ""), buyIn) { heroIndex = heroIndex, localSeatIndex = seat };
        bot.Mind.SetSeed(GameController.GetNonZeroRandomSeed());
        if (Room.IsMasterClient) bot.SetAsBot(botId);
        else bot.SetActorId(botId);
        return bot;
    }

    /// <summary>The cards that a member of the room claims to have; none when there are no such cards.</summary>
    private static byte[]? Kinds(RoomPlayer? human, string key, int most) =>
        human?.Properties.GetValueOrDefault(key) is byte[] kinds && kinds.Length <= most && Array.TrueForAll(kinds, static kind => kind < (byte)CardType.MAX)
            ? kinds
            : null;
}
