namespace Faceoff.GameCore.TableOverlays;

/// <summary>The button by a seat that shows how far its hero's ability is charged, and starts it.</summary>
public sealed partial class HeroAbilityButton : Component
{
    public HeroBaseAbility? Ability { get; set; }
}
