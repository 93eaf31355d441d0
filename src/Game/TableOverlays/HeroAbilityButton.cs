#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
namespace Faceoff.GameCore.TableOverlays;

/// <summary>The button by a seat that shows how far its hero's ability is charged, and starts it.</summary>
public sealed partial class HeroAbilityButton : Component
{
    public HeroBaseAbility? Ability { get; set; }

    public void PowerFillInit() => UpdateState(animate: false);

    /// <summary>Shows how many hands there are still to win.</summary>
    public void UpdateState(bool animate)
    {
    }
}
