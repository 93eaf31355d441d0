namespace Faceoff.GameCore.TableOverlays;

/// <summary>The texts of a hero's ability.</summary>
public sealed class HeroAbilityInstructionBannerHelper(HeroBaseAbility ability) : InstructionBannerHelperBase
{
    /// <summary>The texts of the action card whose effect the ability has; null if there is none.</summary>
    public ActionCardInstructionBannerHelper? actionCardDerived { get; set; }

    public override int LocalSeatIndex => ability.LocalSeatIndex;

    protected override string KeyPrefix => ability.Name + "Ability";

    /// <summary>Returns the texts of a hero's ability for menus; null for the dealer, who has none.</summary>
    public static HeroAbilityInstructionBannerHelper? Of(Hero hero) => HeroBaseAbility.Create(hero, localSeatIndex: 0)?.InstructionBannerHelper;

    public override string GetTitleKey() => "hero.abilityTitle";

    /// <summary>Returns what the ability does, and what the player needs to use it.</summary>
    public override string GetDescription() =>
        $"{GetDeed()}\n[sub]{FormatText(World.Current.Localisation.Format("ability.terms", ability.GetShots()))}[/sub]";

    /// <summary>Returns what the ability does, without its cost.</summary>
    public string GetDeed() => base.GetDescription();

    /// <summary>What the hero likes to say.</summary>
    public string GetCatchphrase() => World.Current.Localisation.Get(KeyPrefix + ".catchphrase");

    public override string FormatText(string text)
    {
        text = actionCardDerived?.FormatText(text) ?? text;
        var highlight = CARD_DATA_ACTIONCARD_HIGHLIGHT;
        if (Table is { } table)
        {
            highlight = CARD_DATA_BANNER_HIGHLIGHT;
            text = text
                .Replace(CURRENT_PLAYER, Highlighted(CurrentPlayer))
                .Replace(CURRENT_HERO_ABILITY_PLAYER, Highlighted(table[LocalSeatIndex]));
        }

        return text
            .Replace(HANDS_TO_RECHARGE, HighlightFormat(ability.HandsToRecharge.ToString(GameCulture.Numbers), highlight))
            .Replace(CURRENT_HERO, HighlightFormat(World.Current.Localisation.Get("hero." + ability.Name)));
    }
}
