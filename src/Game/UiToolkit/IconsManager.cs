using Faceoff.Engine.Art;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// The pictures that players can choose for themselves. Over the network, games send only the index of a picture. While the player is logged in to
/// the social network, his or her photograph replaces the first picture.
/// </summary>
public sealed class IconsManager : HxInstanceMB<IconsManager>
{
    private const int PhotographSize = 128;

    private Sprite? facebookProfilePicture;

    public List<Sprite> icons { get; } = [];

    public int Count => icons.Count;

    public Sprite GetSpriteByIndex(int index) => index == 0 && facebookProfilePicture is { } photograph ? photograph : icons[index];

    /// <summary>Returns the index of a random picture, but never the first, which stands for the player's photograph.</summary>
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
