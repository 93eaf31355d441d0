/*
 * Runs the star's animation and the arrests side by side, and shows the happy and sad reactions
 * when both have ended.
 */
using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Locks up all other players: no action cards or abilities until their next move.</summary>
public sealed class NewSheriffInTown : AbilityCard
{
    private const float TimeToLook = 0.25f;
    private const float TimeForEach = 0.5f;

    public override bool IsAppliedOnAnOpponent => true;

    protected override bool HasCloseButton => false;

    protected override IEnumerator Play()
    {
        yield return Motion.All(Game, Animate(), Arrest());
        AvatarsAnimatedReactions("happy", "sad");
    }

    private IEnumerator Arrest()
    {
        yield return Wait.Seconds(TimeToLook);
        // ToArray fixes the targets before the first wait, so a change at the table can't disturb
        // the loop.
        foreach (var player in Table.Where(player => ExtraCheck.Basic(LocalSeatIndex, player)).ToArray())
        {
            // A denial spares just this player: the loop goes on with the next.
            yield return MeetDenierOf(player);
            if (IsDenied) continue;
            player.CannotUseActionCardsForBettingRound = true;
            NoteInLog();
            yield return Wait.Seconds(TimeForEach);
        }
    }
}
