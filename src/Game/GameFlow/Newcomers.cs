using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.GameFlow;

/// <summary>Creates the players of a table in a room: the humans, with the action cards that they bring, and the bots.</summary>
internal static class Newcomers
{
    private static MultiplayerManager Room => MultiplayerManager.Instance;

    /// <param name="heroIndex">The hero on the local player's seat.</param>
    /// <param name="stack">The local player's buy-in in chips.</param>
    public static Player MakeLocalPlayer(byte heroIndex, int stack)
    {
        var human = Room.Client!.LocalPlayer;
        // After a reconnect, begin with 0 chips: the real stack comes with the master client's table state.
        var player = new Player(human.NickName, PlayerData.connectionData.isQuickJoiner ? 0 : stack)
        {
            heroIndex = heroIndex,
            actionCardBack = ActionCardsCustomBack.GetType(PlayerData.ActionCardBack),
        };
        player.SetActorId(human.ActorNumber);
        PrepareDeckForHandAndActionCradsCollection(player);
        return player;
    }

    /// <summary>Creates all opponents, in the order of the seats after the local player's.</summary>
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

    /// <summary>Creates a bot without chips that keeps a leaver's seat until the next hand.</summary>
    public static Player AiPlayerSetup(Table table, int botId, int localSeatIndex)
    {
        var bot = new Player(buyInAmount: 0) { localSeatIndex = localSeatIndex };
        bot.SetAsBot(botId);
        bot.Mind.SetSeed(1);
        bot.GotBusted();
        bot.SetPokerTable(table);
        var kinds = ActionDeck.GetAIDeckData();
        // In a Sit&Go, only the master client creates this bot: don't shuffle its action cards, as that would use up random numbers that all clients share.
        if (GameController.Instance.CurrentTableType == TableType.SitAndGo) bot.Deck.Restore(kinds, bagPosition: null);
        else bot.Deck.PrepareDeckForHand(kinds);
        HxDebug.LogSF("A bot keeps a seat: BotId: {0} , localSeatIndex = {1}", botId, localSeatIndex);
        return bot;
    }

    /// <summary>Gives a player the deck and card collection that his or her client has stored in the room. Bots and leavers get the bots' cards.</summary>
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

    /// <summary>The kinds of cards that a member of the room claims to have; null if they are invalid or too many.</summary>
    private static byte[]? Kinds(RoomPlayer? human, string key, int most) =>
        human?.Properties.GetValueOrDefault(key) is byte[] kinds && kinds.Length <= most && Array.TrueForAll(kinds, static kind => kind < (byte)CardType.MAX)
            ? kinds
            : null;
}
