using System.Numerics;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// A tab of the collection book with posters of goals (achievements or missions), four on each page: first those whose reward can be claimed, then the
/// unfinished ones, and last those that have been paid.
/// </summary>
/// <typeparam name="T">The component that shows a goal's poster.</typeparam>
public abstract class ContainedCardsViewerPage<T> : CardsViewerPage
    where T : AchievementCardView
{
    private AchievementData[] content = [];

    public override int Count => content.Length;

    protected override Vector2[] pagePositions { get; } = [new(-145f, 120f), new(142f, 120f), new(-145f, -114f), new(142f, -114f)];

    /// <summary>The template for a goal's poster.</summary>
    protected abstract Template bill { get; }

    /// <summary>All goals of this tab.</summary>
    protected abstract IEnumerable<AchievementData> Goals { get; }

    /// <summary>Sorts the goals. Their posters keep this order as long as the tab is open.</summary>
    public override void Open() => content = [.. Goals.OrderBy(static goal => goal.isClaimed).ThenByDescending(static goal => goal.IsComplete).ThenByDescending(Urgency)];

    /// <summary>Returns a number by which unfinished goals are sorted, the highest first.</summary>
    protected virtual int Urgency(AchievementData goal) => 0;

    protected override SceneObject ContentCreation(SceneObject page, int index, int depth)
    {
        var view = Pool.Get(bill, MostAtOnce).Spawn(page).Object.Require<T>();
        view.SetDepth(depth);
        view.SetData(content[index]);
        return view.Object;
    }
}
