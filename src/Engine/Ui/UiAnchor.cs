using System.Numerics;

namespace Faceoff.Engine.Ui;

/// <summary>Pins its object to one side or corner of the screen, whatever the shape of the screen.</summary>
public sealed class UiAnchor : Component
{
    private AnchorSide side = AnchorSide.Center;

    public AnchorSide Side
    {
        get => side;
        set
        {
            side = value;
            if (IsRunning) UpdateNow();
        }
    }

    /// <summary>Whether the object keeps clear of notches and rounded corners instead of going to the very edge.</summary>
    public bool StaysInSafeArea { get; set; }

    /// <summary>Moves the object to its place. It happens by itself when the anchor is enabled and on its first frame.</summary>
    public void UpdateNow()
    {
        var screen = World.Machine.Screen;
        var fraction = side.Fraction();
        var pixel = StaysInSafeArea
            ? new Vector2(screen.SafeArea.X, screen.SafeArea.Y) + fraction * new Vector2(screen.SafeArea.Width, screen.SafeArea.Height)
            : fraction * new Vector2(screen.Width, screen.Height);
        var place = World.Stage.CameraOf(Object.Layer).ScreenToWorld(new(pixel, 0f));
        Object.Position = place with { Z = Object.Position.Z };
    }

    protected internal override void OnEnable() => UpdateNow();

    protected internal override void OnStart() => UpdateNow();
}
