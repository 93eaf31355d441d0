using Faceoff.Engine.Art;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// The pictures that players can choose from. The index of one is what players tell each other. The first gives way to the player's own
/// photograph while he or she is logged in to the social network.
/// </summary>
public sealed class IconsManager : HxInstanceMB<IconsManager>
{
    private const int PhotographSize = 128;

    private Sprite? facebookProfilePicture;

    public List<Sprite> icons { get; } = [];

    public int Count => icons.Count;

    public Sprite GetSpriteByIndex(int index) => index == 0 && facebookProfilePicture is { } photograph ? photograph : icons[index];

    /// <summary>A picture for somebody who has not chosen: any but the first, which is for the player's own photograph.</summary>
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
            // It may come after the player has gone.
            if (!FaceBookManager.IsLoggedIn) return;
            facebookProfilePicture = Sprite.Of(photograph);
            NotificationCenter.Post(NotificationType.FB_DownloadedProfilePicture);
        });
}
