namespace Faceoff.GameCore.MetaMenus;

/// <summary>A bill that can be seen large, and then also tells what it brings.</summary>
public sealed class ZoomableAchievement : ZoomableObject
{
    private AchievementCardView achievementView => field ??= Object.Require<AchievementCardView>();

    protected override void OnZoomStarts() => achievementView.OnZoom(isScaled);
}
