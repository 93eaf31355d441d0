namespace Faceoff.GameCore.TableOverlays;

/// <summary>The texts of a hero's ability.</summary>
public sealed class HeroAbilityInstructionBannerHelper(HeroBaseAbility ability) : InstructionBannerHelperBase
{
    /// <summary>Fills in the values of the card that does the ability's work, if one does.</summary>
    public ActionCardInstructionBannerHelper? actionCardDerived { get; set; }

    public override int LocalSeatIndex => ability.LocalSeatIndex;

    protected override string KeyPrefix => ability.Name + "Ability";

    /// <summary>The texts of a hero whom somebody only looks at. The dealer has no ability.</summary>
    public static HeroAbilityInstructionBannerHelper? Of(Hero hero) => HeroBaseAbility.Create(hero, localSeatIndex: 0)?.InstructionBannerHelper;

    public override string GetTitleKey() => "hero.abilityTitle";

    public override string GetDescription() => FormatText(World.Current.Localisation.Format(KeyPrefix + ".description", ability.GetShots()));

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
                .Replace(CURRENT_PLAYER, HighlightFormat(table[table.CurrentSeatIndex].Name))
                .Replace(CURRENT_HERO_ABILITY_PLAYER, HighlightFormat(table[LocalSeatIndex].Name));
        }

        return text
            .Replace(HANDS_TO_RECHARGE, HighlightFormat(ability.HandsToRecharge.ToString(GameCulture.Numbers), highlight))
            .Replace(CURRENT_HERO, HighlightFormat(World.Current.Localisation.Get("hero." + ability.Name)));
    }
}
