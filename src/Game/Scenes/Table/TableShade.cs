using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Darkens the table, to draw attention to what is in front of it.</summary>
public sealed class TableShade : Component
{
    private const float Dimness = 0.56f;
    private const float TimeToDim = 0.3f;

    private static readonly Color32 Night = Color32.Parse("101C26");

    private UiPanel panel = null!;
    private int fading = -1;

    /// <summary>The depth of the dark cover over the table. Panels of the same layer that are above it stay bright.</summary>
    public int Depth
    {
        set => panel.Depth = value;
    }

    public bool IsShown
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            panel.Object.IsActive = true;
            MyTween.StopAnimation(this, fading);
            fading = MyTween.ValueTo(
                this, panel.Alpha, value ? 1f : 0f, TimeToDim, now => panel.Alpha = now, onComplete: () => panel.Object.IsActive = IsShown);
        }
    }

    /// <param name="parent">The parent of the dark cover.</param>
    /// <param name="depth">Panels above this depth, on the same layer, stay bright.</param>
    /// <param name="layer">The layer of the dark cover. On <see cref="Layer.UI"/>, it covers the whole table.</param>
    public static TableShade Build(SceneObject parent, int depth = TableParts.Room, Layer layer = Layer.UI)
    {
        var panel = TableParts.Panel(parent, "Shade", depth);
        TableParts.Block(panel.Object, "Night", Parts.WholeScreen(parent), Night, 0).Alpha = Dimness;
        panel.Object.SetLayerOfAll(layer);
        (panel.Alpha, panel.Object.IsActive) = (0f, false);
        return parent.Add<TableShade>(shade => shade.panel = panel);
    }

    /// <summary>Darkens the table whenever it is blurred, except for dialogs, which have their own dark cover.</summary>
    /// <param name="beamWidth">The width of the wooden beam at the screen's top, which stays bright.</param>
    public void FollowBlur(float beamWidth)
    {
        var beam = TableParts.Panel(panel.Object, "Beam", TableParts.Instructions - 1).Object;
        beam.Add<UiAnchor>(static anchor => anchor.Side = AnchorSide.Top);
        beam.Add<ScaleToFitOnDifferentAspectRatios>();
        Parts.Sprite(beam, "beam", new(0f, -30f), new(beamWidth, 60f), 1);
        beam.SetLayerOfAll(Layer.UI);
        this.Hear(NotificationType.BlurGame, note => IsShown |= note.data is null && !GameBlur.IsWatchingTable);
        this.Hear(NotificationType.UnblurGame, _ => IsShown = false);
        this.Hear(NotificationType.CancelledAction, _ => IsShown = false);
        // If the player leaves the table while it is dark, remove the dark cover without a fade.
        this.Hear(NotificationType.KillTable, _ => InstantHide());
    }

    public void InstantHide()
    {
        IsShown = false;
        (panel.Alpha, panel.Object.IsActive) = (0f, false);
    }
}
