using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <summary>The poker chip that marks one side of a switch, and rolls there when this side is chosen.</summary>
public sealed class SettingsToggleChip : Component
{
    private const float RollSeconds = 0.15f;

    /// <summary>How far the poker chip turns while it rolls, in degrees.</summary>
    private const float Turn = 126f;

    private float place;

    protected override void OnCreate() => place = Object.LocalPosition.X;

    protected override void OnEnable() => StartRoutine(Roll());

    protected override void OnDisable() => Show(1f);

    private IEnumerator Roll()
    {
        Show(0f);
        yield return Motion.ValueTo(0f, 1f, RollSeconds, Show, MyTween.Ease.OutCubic);
    }

    /// <param name="part">How much of its way the poker chip has rolled, from 0 to 1.</param>
    private void Show(float part)
    {
        Object.LocalPosition = Object.LocalPosition with { X = float.Lerp(-place, place, part) };
        Object.LocalAngles = new(0f, 0f, MathF.Sign(place) * Turn * (1f - part));
    }
}
