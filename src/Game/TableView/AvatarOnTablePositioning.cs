namespace Faceoff.GameCore.TableView;

/// <summary>Moves the opponents' seats to the left and right edges of the table, which depend on the shape of the screen.</summary>
public static class AvatarOnTablePositioning
{
    /// <summary>The seats' distance from the middle, in world units, on a screen of the design size.</summary>
    private const float MAX_TABLE_WORLD_LIMIT = 1.41f;

    private static float limit = MAX_TABLE_WORLD_LIMIT;

    public enum PositionSide
    {
        Left = -1,
        Right = 1,
    }

    /// <summary>Adapts the seats' positions to the screen's shape.</summary>
    public static void RefreshData() => limit = ScaleToFitOnDifferentAspectRatios.SmallerAspectRatioScaleFactor * MAX_TABLE_WORLD_LIMIT;

    /// <param name="avatars">The seats by index.</param>
    /// <param name="startAt">The first seat to move.</param>
    /// <param name="endAt">The index after the last seat to move; -1 for all.</param>
    public static void PlaceAvatarsOnTable(TableAvatar[] avatars, int startAt, int endAt = -1)
    {
        HxDebug.AssertSF(
            startAt >= 0 && startAt < avatars.Length, "Invalid start Index. Must be in range of 0 to {0}, Provided: {1}", avatars.Length - 1, startAt);
        HxDebug.AssertSF(
            endAt == -1 || (endAt >= 1 && endAt <= avatars.Length),
            "Invalid end Index. Must be -1 for full length or between 1 and {0}, Provided: {1}", avatars.Length, endAt);
        for (var i = startAt; i < (endAt == -1 ? avatars.Length : endAt); i++) PlaceAvatarOnTable(avatars[i]);
    }

    /// <summary>Moves a seat to the left or right edge of the table, whichever is nearer.</summary>
    public static void PlaceAvatarOnTable(TableAvatar avatar) =>
        PlaceAvatarOnTable(avatar, avatar.Object.Position.X > 0f ? PositionSide.Right : PositionSide.Left);

    public static void PlaceAvatarOnTable(TableAvatar avatar, PositionSide side) => MyTween.WaitForAFrame(
        CoroutineRunner.Instance, () => avatar.Object.Position = avatar.Object.Position with { X = limit * (int)side });
}
