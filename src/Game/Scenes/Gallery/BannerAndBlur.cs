using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the notification banner over a blurred game.</summary>
public sealed class BannerAndBlur : ShellExhibit
{
    protected override void Show(UiRoot root)
    {
        Interface.Get<NotificationBanner>();
        NotificationCenter.Post(NotificationType.BlurGame);
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "Sharpshooter: ten hands won", this);
    }
}
