#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
namespace Faceoff.GameCore.TableOverlays;

/// <summary>The button by a seat that shows how far its hero's ability is charged, and starts it.</summary>
public sealed partial class HeroAbilityButton : Component
{
    public HeroBaseAbility? Ability { get; set; }

    /// <summary>The hero whose ability it is; 255 for none.</summary>
    public byte heroIndex { get; private set; } = (byte)Hero.UNKNOWN;

    /// <summary>Abilities cost shots, which there are only where there are action cards.</summary>
    public bool IsPowerFillEnabled { get; private set; } = true;

    public void SetAbilityForHero(byte heroIndex) => this.heroIndex = heroIndex;

    public void PowerFillSetEnabled(bool isEnabled) => IsPowerFillEnabled = isEnabled;

    public void PowerFillInit() => UpdateState(animate: false);

    public void DoClick()
    {
    }

    /// <summary>Shows how many hands there are still to win.</summary>
    public void UpdateState(bool animate)
    {
    }
}
