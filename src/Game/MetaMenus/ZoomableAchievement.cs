namespace Faceoff.GameCore.MetaMenus;

/// <summary>Lets a tap enlarge the poster of an achievement, which then also shows the reward.</summary>
public sealed class ZoomableAchievement : ZoomableObject
{
    private AchievementCardView achievementView => field ??= Object.Require<AchievementCardView>();

    protected override void OnZoomStarts() => achievementView.OnZoom(isScaled);
}
