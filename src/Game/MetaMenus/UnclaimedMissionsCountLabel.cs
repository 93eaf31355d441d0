namespace Faceoff.GameCore.MetaMenus;

/// <summary>The missions whose pay waits.</summary>
public sealed class UnclaimedMissionsCountLabel : NewsCountLabel
{
    protected override int Unseen => Goals.missions.NumEarnedButUnclaimed;
}
