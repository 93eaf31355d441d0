/*
 * Builds the prefab for one leaderboard row and hands its sprites and labels to LeaderboardEntry,
 * whose SetData later fills them for a player. LeaderboardMenuLook fetches the template by
 * PrefabPath, and LeaderboardMenu spawns the rows from a pool.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class LeaderboardEntryLook : Prefab
{
    public const string PrefabPath = "Prefabs/LeaderboardEntry";
    /// <summary>
    /// LeaderboardEntry.Show also reads this to put a sum right of its icon: a 40-unit icon and a
    /// 104-unit label give 218 + 20 + 7 + 52 = 297.
    /// </summary>
    public const float PrizeX = 218f;

    /// <summary>
    /// The menu's rows are 90 units apart, so this height leaves a gap of 10.
    /// </summary>
    private static readonly Vector2 Size = new(716f, 80f);

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        // Centre the row's texts and pictures on the visible paper.
        var face = Parts.At(root, "Face", new(0f, 1f));
        Parts.Sprite(root, "rank-row", Vector2.Zero, Size);
        // LeaderboardMenu keeps its rows as PoolObject references and despawns them through these.
        root.Add<PoolObject>();
        root.Add<LeaderboardEntry>(row =>
        {
            row.highlight = Parts.Sprite(root, "rank-highlight", Vector2.Zero, Size, 1);
            row.rank = Parts.Title(face, "", new(-310f, 0f), new(76f, 46f), 42f);
            row.flag = Parts.Sprite(face, "flag_IT", new(-244f, 0f), new(57f, 40f), 2);
            row.title = Parts.FromLeft(Parts.Name(face, new(-202f, 0f), new(220f, 36f), 27f));
            row.title.IsPlain = true;
            row.amountChips = Words(Parts.Figures(face, new(36f, 0f), new(120f, 36f), 27f), AnchorSide.Right);
            row.rewardLevel = Parts.Sprite(face, LeaderboardEntry.Medal(0), new(156f, 0f), LeaderboardEntry.MedalSize(0), 2);
            (row.chips, row.amountRewardChips) = Prize("chipsCurrency");
            (row.gold, row.amountRewardGold) = Prize("goldCurrency");
        });

        (UiSprite Icon, UiLabel Sum) Prize(string icon) =>
            (Parts.Sprite(face, icon, new(PrizeX, 0f), new(40f), 2), Words(Parts.Figures(face, Vector2.Zero, new(104f, 32f), 25f), AnchorSide.Left));
    }

    private static UiLabel Words(UiLabel label, AnchorSide side)
    {
        label.Alignment = side;
        return label;
    }
}
