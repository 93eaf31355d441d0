using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>Keeps an object on the moving edge of a sprite that fills the screen from one side. It can also fade the sprite meanwhile.</summary>
public sealed class UIFollowFill : Component
{
    private UiSprite texture = null!;
    private float currentFill;
    private int movingAxis;
    private int movingDirection;

    public SceneObject childFollowingFill { get; set; } = null!;

    /// <summary>The fill amount at which the sprite gets its final opacity, from 0 to 1.</summary>
    public float maxPercentage { get; set; } = 1f;

    /// <summary>How far the object stays behind the edge of the growing sprite: 0.1 for a tenth of the sprite's length.</summary>
    public float offsetPercentage { get; set; }

    public bool affectsAlpha { get; set; }

    /// <summary>X: the sprite's final opacity. Y: its opacity before it begins to fill the screen.</summary>
    public Vector2 maxMinAlpha { get; set; } = new(1f, 0f);

    protected override void OnCreate()
    {
        texture = Object.Require<UiSprite>();
        HxDebug.Assert(
            texture.FillDirection is FillDirection.Horizontal or FillDirection.Vertical,
            "Not yet Supported, Please select Horizontal or Vertical fill direction.");
        movingAxis = texture.FillDirection == FillDirection.Horizontal ? 0 : 1;
        movingDirection = texture.IsFillInverted ? -1 : 1;
        Follow();
    }

    protected override void OnLateUpdate()
    {
        if (texture.FillAmount != currentFill) Follow();
    }

    private void Follow()
    {
        currentFill = texture.FillAmount;
        var part = currentFill / maxPercentage;
        var screen = MathUtils.ScreenSizeInWorldUnits()[movingAxis];
        var place = childFollowingFill.Position;
        var way = part * screen * maxPercentage * (1f - offsetPercentage);
        place[movingAxis] = MathUtils.mainCamera.Object.Position[movingAxis] + (movingDirection * (way - (screen / 2f)));
        childFollowingFill.Position = place;
        if (affectsAlpha) texture.Alpha = float.Lerp(maxMinAlpha.Y, maxMinAlpha.X, part);
    }
}
