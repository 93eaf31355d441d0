using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Brings heroes to the front, enlarged in one row before the blurred table: the winners, or those that a card can be aimed at. The seats
/// themselves stay where they are.
/// </summary>
public sealed class TableAvatarExpansionManager
{
    private const float RowDepth = -0.5f;
    private const int Nobody = -1;

    /// <summary>The size of one seat in the world at scale 1.</summary>
    private static readonly Vector2 AvatarWorldBoundSize = new(0.398242f, 0.40846f);

    private static Vector2 worldScreenSize;

    private readonly List<AvatarExpansionData> avatarDataList = [];

    /// <summary>The gap between two heroes, and at both ends of the row, if there is room for it.</summary>
    public float desiredSpacing { get; set; } = 1f;

    public float expansionScale { get; set; } = 1.4f;

    /// <summary>The seconds that every move of the row takes.</summary>
    public float TimeToMoveInPos { get; } = 1f;

    /// <summary>The seat that was tapped while one was to be chosen; -1 for none.</summary>
    public int SelectedAvatarLocalSeatIndex { get; set; } = Nobody;

    public bool IsExpanded => avatarDataList.Count > 0;

    /// <summary>Takes the size of the screen.</summary>
    public void Init() => worldScreenSize = MathUtils.ScreenSizeInWorldUnits();

    public float GetExpansionScale() => expansionScale;

    /// <summary>Brings a seat's hero to the front, or back.</summary>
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

    /// <summary>Puts a hero back. The others in the row stay where they are.</summary>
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

    /// <summary>The choice is known to all once the last hero is back.</summary>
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
