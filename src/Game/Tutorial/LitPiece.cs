using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Highlights an object of the interface: draws it in front of the dark shade, with a pulsing rim of brass round it. Dispose undoes this.</summary>
internal sealed class LitPiece : IDisposable
{
    private const float Rim = 30f;
    private const float Breath = 6f;
    private const float BreathTime = 0.5f;

    private readonly SceneObject thing;
    private readonly Layer layer;
    private readonly List<UiPanel> panels = [];
    private readonly int lifted;
    private readonly UiPanel? ownPanel;
    private readonly SceneObject? rim;
    private readonly KeyRole role;

    /// <param name="thing">The object to highlight.</param>
    /// <param name="depth">The depth of the rim, just in front of the dark shade and behind the object.</param>
    /// <param name="hasRim">Whether a rim shows that the player has to use the object.</param>
    public LitPiece(SceneObject thing, int depth, bool hasRim = true)
    {
        (this.thing, layer) = (thing, thing.Layer);
        if (thing.Get<UiPanel>() is null)
        {
            var above = thing.GetInParents<UiPanel>()?.Depth ?? 0;
            ownPanel = thing.Add<UiPanel>(panel => panel.Depth = above);
        }

        thing.CollectAll(panels, below: true, includeInactive: true);
        lifted = depth + 1 - panels.Min(static panel => panel.Depth);
        foreach (var panel in panels) panel.Depth += lifted;
        if (hasRim) rim = BuildRim(depth);
        role = thing.Get<UiButton>()?.KeyRole ?? default;
        if (hasRim) thing.Get<UiButton>()?.KeyRole = KeyRole.Next;
        thing.SetLayerOfAll(Layer.UI);
    }

    public void Dispose()
    {
        if (!thing.IsAlive) return;
        rim?.Destroy();
        thing.Get<UiButton>()?.KeyRole = role;
        foreach (var panel in panels) panel.Depth -= lifted;
        ownPanel?.Destroy();
        thing.SetLayerOfAll(layer);
    }

    private SceneObject BuildRim(int depth)
    {
        var (place, size) = Parts.Outline(thing);
        var ground = MenuParts.Panel(thing, "Rim", depth, place);
        // The highlight's rim has the same width, whatever the object's scale.
        var scale = thing.Scale.X / UiRoot.Scale;
        ground.LocalScale = new(1f / scale);
        size = (size * scale) + new Vector2(Rim);
        var brass = Parts.Sprite(ground, "lit", default, size);
        MyTween.ValueTo(
            brass, 0f, Breath, BreathTime, now => brass.Size = size + new Vector2(now), ease: MyTween.Ease.InOutSine, loop: MyTween.Loop.pingPong);
        return ground;
    }
}
