using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Dialogs;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>The notification banner over a blurred game.</summary>
public sealed class BannerAndBlur : ShellExhibit
{
    protected override void Show(UiRoot root)
    {
        root.World.Resources.Template(Banner.PrefabPath)!.Clone(root.Object);
        NotificationCenter.Post(NotificationType.BlurGame);
        NotificationCenter.Post(NotificationType.ShowNotificationBanner, "Sharpshooter: ten hands won");
    }
}
