namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of achievements whose reward can be claimed.</summary>
public sealed class UnclaimedAchievementsCountLabel : NewsCountLabel
{
    protected override int Unseen => Goals.achievements.NumEarnedButUnclaimed;
}
