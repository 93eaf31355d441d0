/*
 * Builds the keys of the texts from the names of the card types and heroes, adds the fixed ones,
 * and looks them all up in each language. A new card or hero is thus checked without a change
 * here, unless its instruction texts are numbered other than 0 and 1, which Steps must then say.
 * The tags in the texts found are compared with the constants of InstructionBannerHelperBase.
 */
using System.Text.RegularExpressions;

namespace Faceoff.GameCore.Tests.Assets;

/// <summary>Tests that the texts of all action cards and abilities exist.</summary>
public sealed partial class CardTextsTests : TableSceneRun
{
    /// <summary>
    /// Keys that can't be derived from the name of a card or hero are checked only if they are
    /// listed here.
    /// </summary>
    private static readonly string[] Fixed =
    [
        "secretCard.instruction", "secretCard.remoteInstruction", "secretCard.alreadyDeployedThis",
        "secretCard.cannotUseNowBecauseCannotUseTwoSecretCardsAtOnce", "actionCard.notEnoughShots.text",
        "actionCard.cannotUseNowBecauseHoldemCardsAreFrozen", "actionCard.cannotUseNowBecauseCannotBeUsedPreflop",
        "actionCard.cannotUseNowNotEnoughCardsInDealersDeck", "ability.cannotUseNowBecauseHoldemCardsAreFrozen",
        "ability.cannotUseNowBecauseCannotBeUsedPreflop", "ability.powerCharged", "hero.abilityTitle", "Undertaker.msg",
        "Persuader.allInPlayer.title", "Persuader.allInPlayer.text", "messages.deployingSecretCard", "actionCards.viewingOpponent",
        "diceUI.banner", "diceUI.opponentBanner", "viewBoardButton.show", "viewBoardButton.hide",
    ];

    /// <summary>The numbers of the instruction texts of some action cards and abilities. Most others have texts 0 and 1.</summary>
    private static readonly Dictionary<string, int[]> Steps = new()
    {
        ["SureAsGun RopingIn SpecialDelivery NewSheriffInTown Informant ExplosiveBarrel TarantulaJuice BeanStew HopJuice"] = [0],
        ["FortuneTeller GiddyUp AmmoBelt NailedDown LiquidCourage RainOfArrows UndertakerAbility"] = [0],
        ["CutDirt HandCuffs LuckyCharms"] = [1],
        ["CrookedDealer Snatch Taunt RattleSnake"] = [1, 2],
        ["StickUp BearTrap Brawl Jamoka"] = [0, 1, 2],
    };

    [Theory]
    [InlineData("English")]
    [InlineData("Italian")]
    public void Nothing_is_left_unsaid(string language)
    {
        World.Localisation.Select(language);
        // The names come in the order of their values, so this leaves out the member with the
        // highest one.
        var kinds = Enum.GetNames<CardType>().SkipLast(1).ToArray();
        var heroes = Enum.GetValues<Hero>().Where(static hero => hero < Hero.MAX).Select(static hero => hero.ToString()).ToArray();
        string[] keys =
        [
            .. Fixed,
            .. kinds.SelectMany(static kind => Of(kind, "title", "description", "msg", "cannotUseNow").Concat(Instructions(kind))),
            .. heroes.SelectMany(static hero => Of(hero, "title").Append("hero." + hero)),
            .. heroes.SelectMany(static hero => Of(hero + "Ability", "description", "msg", "cannotUseNow", "catchphrase")),
            .. new[] { "GrannyAbility", "UndertakerAbility" }.SelectMany(Instructions),
            .. Of("SheriffAbility", "instruction1", "remoteInstruction", "remoteInstruction1"),
        ];
        // A lookup that gives back the key itself means that the text is missing.
        Assert.DoesNotContain(keys, key => World.Localisation.Get(key) == key);
        Assert.DoesNotContain(keys.SelectMany(key => Tag().Matches(World.Localisation.Get(key)).Select(static tag => tag.Value)), static tag => !IsKnown(tag));
    }

    private static IEnumerable<string> Of(string name, params string[] texts) => texts.Select(text => $"{name}.{text}");

    /// <summary>
    /// Step 0 has no number in its key: steps 0 and 1 give "instruction" and "instruction1", each
    /// also for the remote reader. The Lasso's steps follow its card data, so a y of 2 gives steps
    /// 0, 1 and 2.
    /// </summary>
    private static IEnumerable<string> Instructions(string name) =>
        from step in name == nameof(CardType.Lasso) ? [.. Enumerable.Range(0, CardData.Get(CardType.Lasso).y + 1)] : StepsOf(name)
        from reader in new[] { "instruction", "remoteInstruction" }
        select $"{name}.{reader}{(step == 0 ? "" : step)}";

    /// <summary>
    /// One entry serves several names, split at the spaces so that only whole names match. If none
    /// does, the default pair has a null Value, and steps 0 and 1 apply.
    /// </summary>
    private static int[] StepsOf(string name) => Steps.FirstOrDefault(steps => steps.Key.Split(' ').Contains(name)).Value ?? [0, 1];

    /// <summary>
    /// IsLiteral must come first, as only constants have a raw value to read. The cast needs the
    /// public constants of that class to be strings.
    /// </summary>
    private static bool IsKnown(string tag) =>
        typeof(InstructionBannerHelperBase).GetFields().Any(field => field.IsLiteral && (string)field.GetRawConstantValue()! == tag);

    [GeneratedRegex(@"\[[A-Z]+\]")]
    private static partial Regex Tag();
}
