using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The glass that fills as a hero's ability is charged: first a shadow rises to the new level, then the liquid. When the glass empties, the liquid sinks first.
/// </summary>
public sealed class HeroAbilityPowerFill : Component
{
    public const float FillTime = 0.5f;
    private const float PeakScale = 1.5f;

    private static readonly Color32 FlashColor = Color32.Parse("FFF4D8");

    private Color32 initRechargeSpriteColor;
    private Vector3 initRechargeContainerScale;
    private Routine? filling;

    public UiSprite rechargeSprite { get; set; } = null!;

    public UiSprite rechargeShadow { get; set; } = null!;

    /// <summary>Particles that fly out while the glass with the ability's charge fills or empties.</summary>
    public UiParticles smallParticles { get; set; } = null!;

    /// <param name="fill">How full the ability's glass gets, from 0 to 1.</param>
    /// <param name="withAnimation">Whether the ability's glass visibly fills or empties.</param>
    public void UpdatePowerFill(float fill, bool withAnimation)
    {
        filling?.Stop();
        var before = rechargeSprite.FillAmount;
        if (withAnimation && before != fill) filling = StartRoutine(Motion.ValueTo(0f, 1f, FillTime, part => Fill(before, fill, part), MyTween.Ease.InOutSine));
        if (filling is { IsRunning: true }) smallParticles.Play();
        // If no animation runs, for example on a hidden object, show the ability's new charge at once.
        else Fill(before, fill, 1f);
    }

    protected override void OnCreate() => (initRechargeSpriteColor, initRechargeContainerScale) = (rechargeSprite.Color, Object.LocalScale);

    private void Fill(float from, float to, float part)
    {
        var (early, late) = (Math.Min(1f, 2f * part), Math.Max(0f, (2f * part) - 1f));
        var isRising = to > from;
        rechargeShadow.FillAmount = float.Lerp(from, to, isRising ? early : late);
        rechargeSprite.FillAmount = float.Lerp(from, to, isRising ? late : early);
        rechargeSprite.Color = part is > 0f and < 1f && (isRising ? late : 1f - late) > 0f ? FlashColor : initRechargeSpriteColor;
        Object.LocalScale = initRechargeContainerScale * float.Lerp(1f, PeakScale, early - late);
    }
}
