using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Shows heroes enlarged, in one row in front of the blurred table: the winners, or the possible targets of a card. The seats themselves
/// stay where they are.
/// </summary>
public sealed class TableAvatarExpansionManager
{
    private const float RowDepth = -0.5f;
    private const int Nobody = -1;

    /// <summary>The size of one seat in world units, at scale 1.</summary>
    private static readonly Vector2 AvatarWorldBoundSize = new(0.398242f, 0.40846f);

    private static Vector2 worldScreenSize;

    private readonly List<AvatarExpansionData> avatarDataList = [];

    /// <summary>The greatest gap between two heroes, and at both ends of the row.</summary>
    public float desiredSpacing { get; set; } = 1f;

    public float expansionScale { get; set; } = 1.4f;

    /// <summary>Seconds for a hero to move in front of the table, or back to the seat.</summary>
    public float TimeToMoveInPos { get; } = 1f;

    /// <summary>The seat that the player has chosen; -1 for none.</summary>
    public int SelectedAvatarLocalSeatIndex { get; set; } = Nobody;

    public bool IsExpanded => avatarDataList.Count > 0;

    /// <summary>Reads the size of the screen.</summary>
    public void Init() => worldScreenSize = MathUtils.ScreenSizeInWorldUnits();

    public float GetExpansionScale() => expansionScale;

    /// <summary>Moves a hero into the enlarged row in front of the blurred table, or back to the seat.</summary>
    public void Expand(bool value, TableAvatar avatar) => Expand(value, avatar, new(expansionScale));

    public void Expand(bool value, TableAvatar avatar, Vector3 scale)
    {
        if (!value)
        {
            Contract(avatar);
            return;
        }

        if (!IsExpanded) NotificationCenter.Post(NotificationType.BlurGame);
        var data = new AvatarExpansionData(avatar);
        data.SetBoundsSize(AvatarWorldBoundSize, scale);
        avatar.hero.Object.SetLayerOfAll(Layer.UI);
        avatarDataList.Add(data);
        LayOut();
        MyTween.ScaleTo(avatar.hero, scale, TimeToMoveInPos, ease: MyTween.Ease.OutSine);
    }

    public void Expand(bool value, TableAvatar avatar, bool affectScale, Vector3 scale) =>
        Expand(value, avatar, affectScale ? scale : new(expansionScale));

    /// <summary>Moves an enlarged hero back to the seat. The other enlarged heroes stay in place.</summary>
    public void Contract(TableAvatar avatar)
    {
        var data = avatarDataList.Find(data => data.avatar == avatar);
        if (data is null)
        {
            HxDebug.LogSF("Could not find Avatar Data matching avatar: {0}", avatar);
            return;
        }

        avatarDataList.Remove(data);
        data.ResetToOriginalLayers();
        MyTween.ScaleTo(avatar.hero, data.originalHeroScale, TimeToMoveInPos, ease: MyTween.Ease.OutSine);
        NotificationCenter.Post(NotificationType.DisableInstructionCloseButton);
        MoveAvatar(avatar, data.originalHeroPos, AnnounceChoice);
        if (!IsExpanded) NotificationCenter.Post(NotificationType.UnblurGame);
    }

    /// <summary>Once all heroes are back at their seats, passes the chosen seat on to the waiting card or ability.</summary>
    private void AnnounceChoice()
    {
        if (IsExpanded || SelectedAvatarLocalSeatIndex == Nobody) return;
        var chosen = SelectedAvatarLocalSeatIndex;
        SelectedAvatarLocalSeatIndex = Nobody;
        NotificationCenter.Post(NotificationType.SelectedPlayer, chosen);
    }

    private void LayOut()
    {
        var widths = 0f;
        foreach (var data in avatarDataList) widths += data.averageWorldBoundsSize.X;
        var gaps = avatarDataList.Count + 1;
        var gap = MathF.Min(desiredSpacing, (worldScreenSize.X - widths) / gaps);
        var x = -(widths + (gap * gaps)) / 2f;
        foreach (var data in avatarDataList)
        {
            var half = data.averageWorldBoundsSize.X / 2f;
            x += gap + half;
            MoveAvatar(data.avatar, new(x, 0f, RowDepth), null);
            x += half;
        }
    }

    private void MoveAvatar(TableAvatar avatar, Vector3 pos, Action? onComplete)
    {
        avatar.choice.canClick = false;
        avatar.UpdateBustEveryFrame(true);
        MyTween.MoveTo(avatar.hero, pos, TimeToMoveInPos, ease: MyTween.Ease.Spring, onComplete: () =>
        {
            avatar.UpdateBustEveryFrame(false);
            avatar.choice.canClick = true;
            onComplete?.Invoke();
        });
    }
}
