using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The frame around the element that the player has selected with the keys.</summary>
internal sealed class KeyFocus : Component
{
    private const int OverAll = 3000;
    private const float Gap = 14f;

    private UiSprite frame = null!;

    public static void Build(SceneObject ui) => MenuParts.Panel(ui, "Key Focus", OverAll).Add<KeyFocus>();

    protected override void OnCreate()
    {
        frame = Parts.Sprite(Object, "log-chosen", default);
        // Hide the selection frame at once: the screen is drawn before the first update could hide it.
        frame.Object.IsActive = false;
    }

    protected override void OnLateUpdate()
    {
        frame.Object.IsActive = World.Router.KeyFocus is not null;
        if (World.Router.KeyFocus is not { } target) return;
        var (middle, size) = Parts.Outline(target);
        var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        // The frame must enclose all four corners: the selected element may be a rotated card.
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-0.5f), new(-0.5f, 0.5f), new(0.5f, -0.5f), new(0.5f)])
        {
            var place = Object.ToLocalPoint(target.ToWorldPoint(new(middle + (size * corner), 0f)));
            (from, to) = (Vector2.Min(from, new(place.X, place.Y)), Vector2.Max(to, new(place.X, place.Y)));
        }

        (frame.Object.LocalPosition, frame.Size) = (new((from + to) / 2f, 0f), to - from + new Vector2(Gap));
    }
}
