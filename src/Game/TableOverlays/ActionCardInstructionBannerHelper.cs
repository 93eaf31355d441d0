/*
 * Fills the placeholders in an action card's texts with values from the card and, if there is a
 * table, from the game in progress.
 */
namespace Faceoff.GameCore.TableOverlays;

/// <summary>The texts of an action card.</summary>
public sealed class ActionCardInstructionBannerHelper(ActionCard card) : InstructionBannerHelperBase
{
    public override int LocalSeatIndex => card.LocalSeatIndex;

    protected override string KeyPrefix => card.Data.name;

    /// <summary>The acting player in the card's texts: the one on turn, or the one who triggered a secret card.</summary>
    protected override Player CurrentPlayer => card is SecretCard { opponent: { } caught } ? caught : base.CurrentPlayer;

    public override string GetTitleKey() => KeyPrefix + ".title";

    public override string FormatText(string text)
    {
        var data = card.Data;
        var highlight = CARD_DATA_ACTIONCARD_HIGHLIGHT;
        if (Table is { } table)
        {
            highlight = CARD_DATA_BANNER_HIGHLIGHT;
            // The amount is the big blind times the card's y: with a blind of 50 and y = 3,
            // KiloFormat gets 150. Without a table, these tags stay in the text.
            text = text
                .Replace(CURRENT_PLAYER, Highlighted(CurrentPlayer))
                .Replace(BIG_BLIND, HighlightFormat("$" + (table.BigBlindAmount * data.y).KiloFormat()));
            // A negative index belongs to no seat, so the tag then stays in the text.
            if (LocalSeatIndex >= 0) text = text.Replace(CURRENT_ACTION_CARD_PLAYER, Highlighted(table[LocalSeatIndex]));
        }

        // The title goes in last, so a y or z tag inside it would not be filled in.
        return text
            .Replace(CARD_DATA_Y, HighlightFormat(data.y.ToString(GameCulture.Numbers), highlight))
            .Replace(CARD_DATA_Z, HighlightFormat(data.z.ToString(GameCulture.Numbers), highlight))
            .Replace(CURRENT_ACCTION_CARD, HighlightFormat(World.Current.Localisation.Get(GetTitleKey()), highlight));
    }
}
