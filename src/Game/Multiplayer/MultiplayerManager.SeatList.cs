using Faceoff.Online.Protocol.Rooms;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>
/// The list of who sits at the table, in the master client's order, with the heroes that were approved. It lives in the room; the master
/// client writes it and everybody reads it.
/// </content>
public sealed partial class MultiplayerManager
{
    /// <summary>Who has a seat, bots included.</summary>
    public int[] ActorIdOrderedListAsOnMC => [.. ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => !entry.isLateJoin).Select(static entry => entry.actorId)];

    public int[] HumanPlayersPlayingIds => [.. ActorIdOrderedListAsOnMC.Where(static id => !Player.IsIdForABot(id))];

    /// <summary>Late joiners: who has come during the game and waits for a seat.</summary>
    public Dictionary<int, byte> LateJoinedPlayerIdsToHeroDictionary =>
        ActorIdWithHeroSelectionOrderedListByMC.Where(static entry => entry.isLateJoin).ToDictionary(static entry => entry.actorId, static entry => entry.heroIndex);

    /// <summary>How many seats have an approved hero, bots included.</summary>
    public int ActualSelectedHeroCountNoLateJoiners =>
        ActorIdWithHeroSelectionOrderedListByMC.Count(static entry => entry is { isLateJoin: false, heroIndex: not (byte)Hero.UNKNOWN });

    /// <summary>The list has a seat for the local player, and as many as the chosen table. Whoever opens a room can write anything there.</summary>
    internal bool IsSeatListForTable => ActorIdOrderedListAsOnMC is var seats && seats.Contains(LocalActorId) && seats.Length == MaxPlayersInRoom;

    public ActorIdWithHeroSelection[] ActorIdWithHeroSelectionOrderedListByMC
    {
        // Whatever else a master client writes is no hero, and nobody is there twice.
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
    /// Gives somebody's place in the list to somebody else, who gives up the old one. In one step: a master client may be lost between two, and a
    /// newcomer who stands nowhere never gets a seat.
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
