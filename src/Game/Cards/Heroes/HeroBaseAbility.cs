namespace Faceoff.GameCore.Cards;

/// <summary>What a hero can do that no other can.</summary>
public abstract partial class HeroBaseAbility
{
    /// <summary>Whether an ability is at work.</summary>
    public static bool abilityBusy { get; set; }

    public abstract bool CanUseNow { get; }

    /// <summary>The pots to win until the ability can be used again.</summary>
    public abstract byte HandsToRecharge { get; }

    public abstract byte GetShots();

    public abstract void StartAbility();
}
