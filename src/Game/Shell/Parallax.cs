using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.Shell;

/// <summary>Moves or turns a picture a little with the pointer, which gives the scene depth.</summary>
public sealed class Parallax : Component
{
    /// <summary>The smallest movement of the pointer that has an effect; 1 is half the screen.</summary>
    private const float Still = 0.01f;

    private const float Haste = 6f;

    private bool isDoingParalex;

    public enum PType
    {
        Translate = 0,
        Rotation = 1,
    }

    /// <summary>What the object does when the pointer moves: move or turn.</summary>
    public PType pType { get; set; }

    /// <summary>The object that moves or turns with the pointer.</summary>
    public SceneObject transformToParallex { get; set; } = null!;

    /// <summary>How far the object moves while the pointer crosses the whole screen; 1 is half the screen.</summary>
    public float horizontalRangePercentage { get; set; }

    /// <summary>How far the object moves while the pointer crosses the screen from top to bottom; 1 is half the screen's height.</summary>
    public float verticalRangePercentage { get; set; }

    /// <summary>The degrees by which the object turns around the horizontal axis while the pointer crosses the screen's height.</summary>
    public float horizntalRotation { get; set; }

    /// <summary>The degrees by which the object turns around the vertical axis while the pointer crosses the screen's width.</summary>
    public float verticalRotation { get; set; }

    public bool startOnEnable { get; set; } = true;

    public bool DoParallex
    {
        get => isDoingParalex;
        set
        {
            if (isDoingParalex == value) return;
            isDoingParalex = value;
            if (value) StartRoutine(Follow());
        }
    }

    protected override void OnEnable()
    {
        if (startOnEnable) DoParallex = true;
    }

    protected override void OnDisable() => isDoingParalex = false;

    private IEnumerator Follow()
    {
        var range = MathUtils.ScreenSizeInWorldUnits() / 4f * new Vector2(horizontalRangePercentage, verticalRangePercentage);
        var shown = Vector2.Zero;
        while (isDoingParalex)
        {
            var pointer = Vector2.Clamp(MathUtils.MousePercentageFromScreenCenter(), -Vector2.One, Vector2.One);
            if (Vector2.Distance(pointer, shown) > Still)
            {
                // Follow the pointer smoothly, as it can jump.
                shown = Vector2.Lerp(shown, pointer, 1f - MathF.Exp(-Haste * Clock.UnscaledDelta));
                if (pType == PType.Translate) transformToParallex.Position = transformToParallex.Parent!.Position - new Vector3(range * shown, 0f);
                else transformToParallex.Angles = new(horizntalRotation / 2f * shown.Y, verticalRotation / 2f * shown.X, 0f);
            }

            yield return null;
        }
    }
}
