using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// The seat list: the actor ids of all players at the table, in the master client's order, with their approved heroes. It is a property of the room, which
/// the master client writes and all others read.
/// </content>
public sealed partial class MultiplayerManager
{
    /// <summary>The actor ids of all seated players and bots, so not of late joiners.</summary>
    public int[] ActorIdOrderedListAsOnMC => [.. ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => !entry.isLateJoin).Select(static entry => entry.actorId)];

    public int[] HumanPlayersPlayingIds => [.. ActorIdOrderedListAsOnMC.Where(static id => !Player.IsIdForABot(id))];

    /// <summary>The heroes of the late joiners, who wait for a seat, by actor id.</summary>
    public Dictionary<int, byte> LateJoinedPlayerIdsToHeroDictionary =>
        ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => entry.isLateJoin).ToDictionary(static entry => entry.actorId, static entry => entry.heroIndex);

    /// <summary>The number of seats with an approved hero, including bots.</summary>
    public int ActualSelectedHeroCountNoLateJoiners =>
        ActorIdWithHeroSelectionOrderedListByMC.Count(static entry => entry is { isLateJoin: false, heroIndex: not (byte)Hero.UNKNOWN });

    /// <summary>Whether the seat list has a seat for the local player, and as many seats as the chosen table. A modified client could write any list.</summary>
    internal bool IsSeatListForTable => ActorIdOrderedListAsOnMC is var seats && seats.Contains(LocalActorId) && seats.Length == MaxPlayersInRoom;

    public ActorIdWithHeroSelection[] ActorIdWithHeroSelectionOrderedListByMC
    {
        // Don't trust the master client's list of players and heroes: drop a player's second entry, and replace invalid heroes by UNKNOWN.
        get =>
        [
            .. ActorIdWithHeroSelection.Read(PropertyIfAny(EnumSub.room.ActorIdWithHeroSelectionOrderedListAsOnMC))
                .DistinctBy(static entry => entry.actorId)
                .Select(static entry => entry.heroIndex < (byte)Hero.MAX ? entry : entry with { heroIndex = (byte)Hero.UNKNOWN }),
        ];
        set => AddToRoomProperties(EnumSub.room.ActorIdWithHeroSelectionOrderedListAsOnMC, ActorIdWithHeroSelection.Write(value));
    }

    public bool CheckIfLatePlayer(int actorId) => LateJoinedPlayerIdsToHeroDictionary.ContainsKey(actorId);

    public Dictionary<int, byte> GetActorIdToSelectedHeroIdDictionary(bool includingLateJoiners)
    {
        var heroes = new Dictionary<int, byte>();
        foreach (var entry in ActorIdWithHeroSelectionOrderedListByMC)
        {
            if (includingLateJoiners || !entry.isLateJoin) heroes[entry.actorId] = entry.heroIndex;
        }

        return heroes;
    }

    public void AddOrUpdateActorIdWithHeroSelectionOrderedListByMC(int actorId, byte heroIndex, bool isLateJoin)
    {
        var entry = new ActorIdWithHeroSelection(actorId, heroIndex, isLateJoin);
        var list = ActorIdWithHeroSelectionOrderedListByMC;
        var index = Array.FindIndex(list, entry => entry.actorId == actorId);
        if (index < 0) list = [.. list, entry];
        else list[index] = entry;
        ActorIdWithHeroSelectionOrderedListByMC = list;
    }

    /// <summary>
    /// Gives the old player's place in the seat list to the new player, and removes the new player's earlier entry. Both changes are sent together: if the
    /// connection broke between them, the new player might never get a seat.
    /// </summary>
    public void ReplaceActorIdOrderedListAsOnNewMc(int newPlayerId, byte newHeroIndex, int oldPlayerId, bool isLateJoin)
    {
        var list = Array.FindAll(ActorIdWithHeroSelectionOrderedListByMC, entry => entry.actorId != newPlayerId || newPlayerId == oldPlayerId);
        var index = Array.FindIndex(list, entry => entry.actorId == oldPlayerId);
        if (index < 0)
        {
            HxDebug.LogErrorSF("Failed to find old player with ID: {0} to replace with new player with ID: {1}", oldPlayerId, newPlayerId);
            return;
        }

        list[index] = new(newPlayerId, newHeroIndex, isLateJoin);
        ActorIdWithHeroSelectionOrderedListByMC = list;
    }

    public void RemoveFromActorIdWithHeroSelectionOrderedListByMC(int actorId) =>
        ActorIdWithHeroSelectionOrderedListByMC = [.. ActorIdWithHeroSelectionOrderedListByMC.Where(entry => entry.actorId != actorId)];
}
