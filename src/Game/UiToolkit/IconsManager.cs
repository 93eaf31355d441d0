using Faceoff.Engine.Art;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// The pictures that players can choose for themselves. Games send each other only the index of a picture. The player's own photograph takes
/// the place of the first one while he or she is logged in to the social network.
/// </summary>
public sealed class IconsManager : HxInstanceMB<IconsManager>
{
    private const int PhotographSize = 128;

    private Sprite? facebookProfilePicture;

    public List<Sprite> icons { get; } = [];

    public int Count => icons.Count;

    public Sprite GetSpriteByIndex(int index) => index == 0 && facebookProfilePicture is { } photograph ? photograph : icons[index];

    /// <summary>Returns a picture for a player who has not chosen one: any but the first, which is for the player's own photograph.</summary>
    public int GetRandomIndex(Random chance) => Count > 1 ? chance.Next(1, Count) : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!IsAlive) return;
        this.Hear(NotificationType.FB_LoggedIn, GetFaceBookProfilePicture);
        this.Hear(NotificationType.FB_LoggedOut, _ => facebookProfilePicture = null);
    }

    private void GetFaceBookProfilePicture(Notification note) =>
        FaceBookManager.Instance.GetFaceBookProfilePictureCurrentlyLoggedInUser(PhotographSize, PhotographSize, photograph =>
        {
            // The photograph may arrive after the player has logged out.
            if (!FaceBookManager.IsLoggedIn) return;
            facebookProfilePicture = Sprite.Of(photograph);
            NotificationCenter.Post(NotificationType.FB_DownloadedProfilePicture);
        });
}
