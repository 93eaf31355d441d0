using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Cards;

/// <summary>At the end of the betting round, shoots chips out of everybody else's stack into the pot.</summary>
public sealed class GatlingGun : SecretCard
{
    private const float TimeToSee = 1f;
    private const float SizeToSee = 3f;

    internal override int MostToTake(int bet) => Table.BigBlindAmount * Data.y;

    protected override void WaitForTrigger() => ActWhenRoundIsOver();

    protected override IEnumerator Play()
    {
        InstructionBannerHelper.Show();
        view!.MoveCardTo(new Vector3(0f, 0f, CardViewBase.CENTER_Z_OFFSET), SizeToSee);
        yield return Wait.Seconds(TimeToSee);
        // Move the card to its owner: in the middle of the table, it would cover the targets.
        (view as ActionCardView)?.StandBeforeOwner();
        var targets = new List<Player>();
        foreach (var player in Table.Where(player => ExtraCheck.Basic(LocalSeatIndex, player) && !player.IsAllIn).ToArray())
        {
            // A protected player is no target, but the others still are.
            if (player.GetADeployedCardDenier() is { } denier) yield return Wait.For(done => denier.Consume(this, done));
            else targets.Add(player);
        }

        if (targets.Count > 0)
        {
            var shots = targets.ConvertAll(target => FairPlay.StealFromPlayerToPot(this, target));
            try
            {
                yield return Animate(
                    targets.ConvertAll(static target => target.localSeatIndex).ToArray(), [.. shots.Select(static shot => (Action)shot.Deliver)]);
            }
            finally
            {
                // If the animation is cut short, `Dispose` shows the real stacks and pot at once.
                foreach (var shot in shots) shot.Dispose();
            }
        }

        InstructionBannerSecondMsg();
    }
}
