using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>One thing that a sack holds, or may hold.</summary>
public sealed class SackContentInfoElement : Component
{
    public const float Height = 52f;

    public UiSprite iconSprite { get; set; } = null!;

    public UiLabel textLabel { get; set; } = null!;

    /// <summary>How likely it is; empty for what is always there.</summary>
    public UiLabel percentageLabel { get; set; } = null!;

    public void Setup(ParcelProbabilityData data)
    {
        iconSprite.SpriteName = GetIconSpriteName(data);
        var texts = World.Localisation;
        textLabel.Text = data.TypeName switch
        {
            ParcelDataBase.Chips or ParcelDataBase.Gold or ParcelDataBase.XP => data.Amount.ToString("n0", GameCulture.Numbers),
            ParcelDataBase.ActionCard => texts.Format("sackContent.actionCard", texts.Get($"rarity.{data.Rarity}")),
            ParcelDataBase.CardPack => texts.Format("sackContent.cardPack", CardPackData.Data[(int)data.Rarity].numCards),
            _ => texts.Get("sackContent." + data.TypeName),
        };
        percentageLabel.Text = data.IsForSure ? "" : ((int)(data.Probability * 100f)).ToString(GameCulture.Numbers) + "%";
    }

    private static string GetIconSpriteName(ParcelDataBase data)
    {
        switch (data.TypeName)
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
                return "Pack" + data.Rarity;
            default:
                HxDebug.LogErrorSF("Could not find Icon for parcl type: {0}", data.TypeName);
                return "";
        }
    }
}
