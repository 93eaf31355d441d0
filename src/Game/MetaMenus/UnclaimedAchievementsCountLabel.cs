namespace Faceoff.GameCore.MetaMenus;

/// <summary>The label with the number of achievements whose reward can be claimed.</summary>
public sealed class UnclaimedAchievementsCountLabel : NewsCountLabel
{
    protected override int Unseen => Goals.achievements.NumEarnedButUnclaimed;
}
