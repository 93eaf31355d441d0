using System.Collections;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Whoever opens a room has to see it through to the first hand. One who doesn't, or falls silent, keeps nobody.</content>
public sealed partial class MultiplayerManager
{
    // A room waits five seconds for players, and misses a lost master client after a dozen.
    private const float LongestSilence = 20f;

    // With a place in the next hand, the player waits for this one to end. Each turn in it may take its time.
    private const float LongestTurn = 180f;

    private double heardFromMCAt;

    private bool IsMCSilent =>
        Now - heardFromMCAt > (playersRoomConectionManager.CurrentState == TableState.WaittingForLastPlayerFavoriteHero ? LongestTurn : LongestSilence);

    private static double Now => World.Current.Clock.Time;

    private IEnumerator LeaveWhenMCIsSilentCoroutine()
    {
        heardFromMCAt = Now;
        while (!isGameStarted && !IsMasterClient)
        {
            if (IsMCSilent)
            {
                HxDebug.LogWarning("The master client of this room does nothing");
                roomChoice.Avoid(Client!.Room!.Name);
                LookForAnotherRoom();
                yield break;
            }

            yield return null;
        }
    }

    /// <summary>A member who never says which hero to play, or never says that all have one, keeps the others waiting only so long.</summary>
    private IEnumerator GoOnWithoutTheSilentCoroutine()
    {
        yield return Wait.Seconds(LongestSilence / 2f);
        if (isGameStarted) yield break;
        foreach (var (actorId, hero) in GetActorIdToSelectedHeroIdDictionary(includingLateJoiners: false))
        {
            if (hero == (byte)Hero.UNKNOWN) RemoveFromActorIdWithHeroSelectionOrderedListByMC(actorId);
        }

        CheckIfLastPlayerByMC();
    }
}
