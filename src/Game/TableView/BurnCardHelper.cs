using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>A copy of a card's face that burns away in patches, and the ashes that fly off it. The card itself is hidden meanwhile.</summary>
public sealed class BurnCardHelper : IDisposable
{
    private const float SmallestRadius = 6f;
    private const float LargestRadius = 64f;

    private readonly SceneObject card;
    private readonly SceneObject copy;
    private readonly DissolveMaterial[] fires;
    private readonly UiParticles ashes;

    /// <param name="card">The card.</param>
    /// <param name="depth">The depth of the card's pictures.</param>
    /// <param name="pictures">The sprites of which the card's face consists.</param>
    public BurnCardHelper(SceneObject card, int depth, UiSprite[] pictures)
    {
        this.card = card;
        copy = TableParts.Panel(card, "Burning", depth).Object;
        fires = Array.ConvertAll(pictures, Burning);
        ashes = EffectTemplates.Swarm(TableParts.Panel(card, "Ashes", depth + 1).Object, "Ashes", "spark", static ashes =>
        {
            (ashes.Rate, ashes.Life, ashes.Growth) = (70f, new(0.5f, 1.1f), new(13f, 3f));
            (ashes.Direction, ashes.Speed, ashes.Pull, ashes.Spin) = (new(40f, 140f), new(20f, 90f), new(0f, 90f), 300f);
            ashes.Colors = [Parts.Ink, Color32.Parse("6B6660"), Color32.Parse("E57C4A")];
        });
        card.SetLayerOfAll(card.Layer);
    }

    /// <summary>The part of the card that is burnt, from 0 to 1.</summary>
    public float Threshold
    {
        set
        {
            foreach (var fire in fires) fire.SetFloat(DissolveMaterial.Threshold, value);
        }
    }

    public void AshesPlay() => ashes.Play();

    public void Dispose()
    {
        copy.Destroy();
        ashes.Object.Parent!.Destroy();
    }

    /// <summary>Sets the size of the area from which ashes rise.</summary>
    /// <param name="lerp">From 0, the smallest area, to 1, the largest.</param>
    public void ChangeAshesRadius(float lerp) => ashes.Radius = float.Lerp(SmallestRadius, LargestRadius, lerp);

    private DissolveMaterial Burning(UiSprite picture)
    {
        var fire = new DissolveMaterial(DissolveMaterial.Threshold);
        fire.SetColor(DissolveMaterial.EdgeColor, Color32.Parse("E57C4A"));
        new SceneObject("Picture", copy) { LocalPosition = card.ToLocalPoint(picture.Object.Position) }.Add<UiTexture>(copy =>
        {
            (copy.Atlas, copy.SpriteName, copy.Size) = (picture.Atlas, picture.SpriteName, picture.Size);
            (copy.Depth, copy.Material) = (picture.Depth, fire);
        });
        return fire;
    }
}
