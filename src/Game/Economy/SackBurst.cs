using System.Collections;
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>The effects of a bursting sack: light, dust, scraps of its cloth, and the torn sack.</summary>
public sealed class SackBurst : Component
{
    private const float FlashTime = 0.15f;

    /// <summary>The opacity of the light behind the sack's parcels. It stays until the player has taken all prizes, or lets the game take them.</summary>
    private const float AfterGlow = 0.35f;
    private const float DimTime = 0.3f;

    private const float FlightTime = 2f;
    private const float FlightWidth = 520f;
    private const float FlightHeight = 270f;
    private const float Fall = 60f;
    private const float DustRadius = 118f;
    private const float Force = 14f;

    private bool isDimmed;

    /// <summary>The colour of a sack's cloth, by rarity.</summary>
    internal static readonly Color32[] Cloth = [Color32.Parse("C99A5F"), Color32.Parse("3D7FB0"), Color32.Parse("8A4FA3"), Color32.Parse("D9A441")];

    public SackStage stage { get; set; } = null!;

    public UiSprite light { get; set; } = null!;

    public UiSprite tornSack { get; set; } = null!;

    public UiSprite[] scraps { get; set; } = [];

    public UiSprite[] puffs { get; set; } = [];

    public IEnumerator Play(RarityType rarity)
    {
        Object.IsActive = true;
        isDimmed = false;
        tornSack.SpriteName = "sack-torn-" + rarity.ToString().ToLowerInvariant();
        tornSack.MakePixelPerfect();
        tornSack.Alpha = 1f;
        foreach (var scrap in scraps) scrap.Color = Cloth[(int)rarity];
        SimpleSoundManager.Play(ExplosiveBarrelSounds.EXPLODE);
        if (rarity >= RarityType.Epic) SimpleSoundManager.Play(CommonSounds.FIREWORK);
        stage.Shake(Force);
        yield return Motion.All(this, Flash(), Motion.ValueTo(0f, 1f, FlightTime, Fly, MyTween.Ease.OutCubic), Settle());
    }

    /// <summary>Fades out the light behind the sack's parcels.</summary>
    public void Dim()
    {
        if (isDimmed || !Object.IsActiveInHierarchy) return;
        isDimmed = true;
        light.FadeTo(0f, DimTime);
    }

    /// <summary>Flashes as the sack bursts. The light covers the whole screen, so its edges are never seen.</summary>
    private IEnumerator Flash()
    {
        light.Alpha = 1f;
        yield return Motion.ValueTo(1f, 1.42f, FlashTime, size => light.Object.LocalScale = new(size), MyTween.Ease.OutCubic);
        yield return Motion.ValueTo(1f, AfterGlow, FlightTime, alpha => light.Alpha = isDimmed ? light.Alpha : alpha, MyTween.Ease.InCubic);
    }

    /// <summary>The torn sack drops flat and fades out.</summary>
    private IEnumerator Settle()
    {
        var torn = tornSack.Object;
        yield return Motion.ValueTo(1.6f, 1f, 0.35f, width => torn.LocalScale = new(width, 2f - width, 1f), MyTween.Ease.OutBack);
        yield return Wait.Seconds(FlightTime);
        yield return Motion.ValueTo(1f, 0f, 0.4f, alpha => tornSack.Alpha = alpha);
    }

    private void Fly(float part)
    {
        for (var i = 0; i < scraps.Length; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * (i + 0.4f) / scraps.Length);
            var far = part * (0.75f + 0.25f * (i % 3));
            scraps[i].Object.LocalPosition = new(x * far * FlightWidth, y * far * FlightHeight - Fall * part * part, 0f);
            scraps[i].Object.LocalAngles = new(0f, 0f, part * (i % 2 == 0 ? 500f : -420f));
            scraps[i].Alpha = MathF.Min(1f, 4f * (1f - part));
        }

        for (var i = 0; i < puffs.Length; i++)
        {
            var (y, x) = MathF.SinCos(MathF.Tau * i / puffs.Length);
            puffs[i].Object.LocalPosition = new Vector3(x, 0.8f * y, 0f) * DustRadius * (0.4f + part);
            puffs[i].Object.LocalScale = new(0.5f + 0.9f * part);
            puffs[i].Alpha = 1f - part;
        }
    }
}
