namespace Faceoff.GameCore.Backend;

/// <content>What the player brings to a table besides chips.</content>
public static partial class PlayerData
{
    private static readonly SecureIntValue encryptedFavoriteHero = new("5yhfH6jfgh", (int)Hero.UNKNOWN);

    /// <summary>The kinds in the player's deck of action cards, in its order.</summary>
    public static List<byte> customCardsDeck { get; } = [];

    /// <summary>The kinds that the player may put into it.</summary>
    public static IEnumerable<byte> UnlockedCards => CardData.data.Where(static kind => kind.tier <= 1).Select(static kind => (byte)kind.type);

    /// <summary>The hero that the player sits down as; 255 for none.</summary>
    public static byte FavoriteHero
    {
        get => (byte)encryptedFavoriteHero.Value;
        set => encryptedFavoriteHero.Value = value;
    }
}
