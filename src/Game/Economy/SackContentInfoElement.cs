/*
 * Fills one row of a sack's content list with an icon, a text and a probability. SackContentList
 * calls Setup each time it shows an item, and the same row is reused for other items, so Setup
 * writes all three parts anew.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>One item that a sack holds or may hold.</summary>
public sealed class SackContentInfoElement : Component
{
    /// <summary>
    /// The distance between the centres of two rows before scaling. The dialog also derives its
    /// scale from it, so that both lists fit.
    /// </summary>
    public const float Height = 52f;

    public UiSprite iconSprite { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    /// <summary>The probability that a sack holds the item; empty if it always does.</summary>
    public UiLabel percentageLabel { get; set; } = null!;

    public void Setup(ParcelProbabilityData data)
    {
        // An item paid out in gold is shown as gold with its Spare amount, so icon and text must
        // both use this type and not data.TypeName.
        var (type, amount) = data.IsPaidInGold ? (ParcelDataBase.Gold, data.Spare) : (data.TypeName, data.Amount);
        iconSprite.SpriteName = GetIconSpriteName(type, data.Rarity);
        var texts = World.Localisation;
        textLabel.Text = type switch
        {
            ParcelDataBase.Chips or ParcelDataBase.Gold or ParcelDataBase.XP => amount.ToString("n0", GameCulture.Numbers),
            ParcelDataBase.ActionCard => texts.Format("sackContent.actionCard", texts.Get($"rarity.{data.Rarity}")),
            ParcelDataBase.CardPack => texts.Format("sackContent.cardPack", CardPackData.Data[(int)data.Rarity].numCards),
            _ => texts.Get("sackContent." + type),
        };
        // The cast cuts off decimals: 0.256 gives 25, and anything below 0.01 shows as 0.
        percentageLabel.Text = data.IsForSure ? "" : "%" + ((int)(data.Probability * 100f)).ToString(GameCulture.Numbers);
    }

    /// <summary>
    /// An unknown type is logged and gets an empty sprite name, so the row still appears with its
    /// text.
    /// </summary>
    private static string GetIconSpriteName(string type, RarityType rarity)
    {
        switch (type)
        {
            case ParcelDataBase.Avatar:
                return "icon-heroes";
            case ParcelDataBase.SpeechBubble:
                return "icon-sayings";
            case ParcelDataBase.ActionCard:
                return "icon-collection";
            case ParcelDataBase.XP:
                return "xpBubble";
            case ParcelDataBase.Gold:
                return "goldCurrency";
            case ParcelDataBase.Chips:
                return "chipsCurrency";
            case ParcelDataBase.CardPack:
                return "Pack" + rarity;
            default:
                HxDebug.LogErrorSF("Could not find Icon for parcl type: {0}", type);
                return "";
        }
    }
}
