namespace Faceoff.GameCore.MetaMenus;

/// <summary>The achievements whose pay waits.</summary>
public sealed class UnclaimedAchievementsCountLabel : NewsCountLabel
{
    protected override int Unseen => Goals.achievements.NumEarnedButUnclaimed;
}
