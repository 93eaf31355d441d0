namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of missions whose reward can be claimed.</summary>
public sealed class UnclaimedMissionsCountLabel : NewsCountLabel
{
    protected override int Unseen => Goals.missions.NumEarnedButUnclaimed;
}
