using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Animation;

/// <summary>A glove at the end of the mechanical arm, with a picture for each position of the fingers.</summary>
public sealed class GloveHelper
{
    private const float ArtScale = 0.6f;

    private readonly SceneObject fingers;
    private readonly Dictionary<string, SceneObject> poses = [];

    private GloveHelper(SceneObject holder, string name, params ReadOnlySpan<string> pictures)
    {
        Object = TableParts.Panel(holder, name, TableParts.Props).Object;
        Object.LocalScale = new(ArtScale);
        foreach (var picture in pictures) poses[picture] = Parts.Hinged(Object, picture, default).Object.Parent!;
        // The fingers are drawn in front of the held object.
        fingers = TableParts.Panel(Object, "Fingers", TableParts.Fingers).Object;
        Parts.Hinged(fingers, "glove-grab-fingers", default);
        Show(pictures[0]);
    }

    public enum Animations
    {
        PointAnim = 0,
        GrabAnim = 1,
        ReleaseAnim = 2,
        GrabFastAnim = 3,
    }

    public SceneObject Object { get; }

    public static GloveHelper White(SceneObject holder) =>
        new(holder, "White Glove", "glove-point", "glove-open", "glove-grab", "glove-grab-fast");

    public static GloveHelper Boxing(SceneObject holder) => new(holder, "Boxing Glove", "boxing-glove", "boxing-glove-hit");

    public void Animate(Animations animation) => Show(animation switch
    {
        Animations.PointAnim => "glove-point",
        Animations.GrabAnim => "glove-grab",
        Animations.ReleaseAnim => "glove-open",
        _ => "glove-grab-fast",
    });

    /// <summary>Shows the boxing glove flattened by a hit, or round again.</summary>
    public void Hit(bool isHitting) => Show(isHitting ? "boxing-glove-hit" : "boxing-glove");

    private void Show(string shown)
    {
        foreach (var (name, pose) in poses) pose.IsActive = name == shown;
        fingers.IsActive = shown == "glove-grab";
    }
}
