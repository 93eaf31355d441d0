/*
 * Reads an item's type, rarity and amount from the server's data once, at construction; the
 * constants are the type names that ParcelData and PrizeFactory match against.
 */
namespace Faceoff.GameCore.Economy;

/// <summary>An item in a loot sack.</summary>
public abstract class ParcelDataBase(HxServerData parcel)
{
    public const string XP = "XP";
    public const string Chips = "chips";
    public const string Gold = "gold";
    public const string CardPack = "cardPack";
    public const string ActionCard = "actionCard";
    public const string Avatar = "avatar";
    public const string SpeechBubble = "speechBubble";

    public string TypeName { get; } = parcel.GetString("type");

    /// <summary>
    /// Text that can't be parsed as a rarity counts as Common.
    /// </summary>
    public RarityType Rarity { get; } = Enum.TryParse<RarityType>(parcel.GetString("rarity"), out var rarity) ? rarity : RarityType.Common;

    public int Amount { get; } = parcel.GetInt("amount") ?? 1;
}
