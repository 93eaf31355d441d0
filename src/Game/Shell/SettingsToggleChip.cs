using System.Collections;

namespace Faceoff.GameCore.Shell;

/// <summary>The poker chip that marks one side of a switch. When the switch is set to this side, the chip rolls over from the other side.</summary>
public sealed class SettingsToggleChip : Component
{
    private const float RollSeconds = 0.15f;

    /// <summary>The angle by which the poker chip turns while it rolls to its side of the switch, in degrees.</summary>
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

    /// <param name="part">How much of the way to its side of the switch the poker chip has rolled, from 0 to 1.</param>
    private void Show(float part)
    {
        Object.LocalPosition = Object.LocalPosition with { X = float.Lerp(-place, place, part) };
        Object.LocalAngles = new(0f, 0f, MathF.Sign(place) * Turn * (1f - part));
    }
}
