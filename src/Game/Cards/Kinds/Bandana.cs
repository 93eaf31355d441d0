using System.Collections;

namespace Faceoff.GameCore.Cards;

/// <summary>Takes shots, the points that action cards cost, from another player.</summary>
public sealed class Bandana : AbilityCard
{
    public override bool IsAppliedOnAnOpponent => true;

    protected override Target Target => Target.Anybody;

    /// <summary>Moves shots from one player to another, as far as the first player has any and the other can hold them.</summary>
    /// <returns>The number of shots taken from <paramref name="srcPlayer"/>.</returns>
    public static int StealFromPlayer(Player srcPlayer, int stealAmount, Player destPlayer)
    {
        var stolen = Math.Min(srcPlayer.ShotsLeft, stealAmount);
        srcPlayer.ShotsLeft -= (byte)stolen;
        destPlayer.ShotsLeft += (byte)stolen;
        HxDebug.LogSF("Stealing {0} from {1}, so he has left {2}", stolen, srcPlayer.Name, srcPlayer.ShotsLeft);
        return stolen;
    }

    protected override IEnumerator Play()
    {
        yield return ChooseOpponent();
        var gained = 0;
        yield return Animate(opponent, () => gained = Steal());
        if (gained > 0) ShowAtOwner("seat.shots", gained, TitledChip.Shots);
    }

    /// <returns>The number of shots that the card's owner has gained.</returns>
    private int Steal()
    {
        var before = Owner.ShotsLeft;
        var stolen = StealFromPlayer(opponent!, Data.y, Owner);
        ShowNextInstruction(opponent);
        Game.CurrentPlayerAvatar.AppendToLog(World.Current.Localisation.Format("Bandana.msg", stolen, opponent!.Name));
        return Owner.ShotsLeft - before;
    }
}
