using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Shell;

internal sealed class NotificationBannerLook : Look<NotificationBanner>
{
    /// <summary>The size of the banner. At a table it fits into the free space between the pot, the betting buttons and the local player's cards.</summary>
    private static readonly Vector2 Size = new(494f, 80f);

    protected override SceneObject Home => Interface.Instance.DialogHome;

    protected override SceneObject Open(SceneObject root)
    {
        root.SetLayerOfAll(Layer.UI);
        // The notification banner lies above the busy overlay.
        root.Add<UiPanel>(static panel => panel.Depth = BlockingThrobbler.Depth + 10);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        return root;
    }

    protected override void Fill(NotificationBanner banner, SceneObject ground)
    {
        var note = Parts.Sprite(ground, "log-note", default, Size).Object;
        banner.label = Parts.Label(note, "", new(0f, 5f), Size - new Vector2(40f, 24f), 24f);
        banner.confetti = [Confetti(ground, -1), Confetti(ground, 1)];
        banner.note = note.Add<UIElementTransition>(static slide => slide.transitionInTime = slide.transitionOutTime = 0.3f);
    }

    /// <summary>Adds confetti on one side of the banner.</summary>
    private static UiParticles Confetti(SceneObject ground, int side) =>
        Parts.At(ground, "Confetti", new(side * 300f, 250f)).Add<UiParticles>(pieces =>
        {
            pieces.Sprite = ground.World.Resources.Atlas(GameAssets.MainAtlas)!.Find("sack-scrap2");
            (pieces.Size, pieces.Capacity, pieces.Burst, pieces.Duration, pieces.Depth) = (new(60f), 40, 33, 0.1f, -1);
            (pieces.Life, pieces.Speed, pieces.Direction) = (new(1.4f, 2.6f), new(120f, 420f), new(0f, 360f));
            (pieces.Pull, pieces.Glide, pieces.Growth, pieces.Spin) = (new(0f, -260f), 0.4f, new(34f, 26f), 420f);
            pieces.Colors = [Color32.Parse("B5453A"), Color32.Parse("2F8A74"), Color32.Parse("F5CF78"), Color32.Parse("FFF4D8"), Color32.Parse("50C0F6")];
        });
}
