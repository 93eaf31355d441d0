namespace Faceoff.GameCore.Backend;

/// <summary>The local player's profile.</summary>
public static partial class PlayerData
{
    private static readonly SecureIntValue encryptedXP = new("5yhfH7jfgh", 0);
    private static readonly SecureIntValue encryptedLevel = new("5yhfH8jfgh", 1);
    private static readonly SecureIntValue encryptedIcon = new("5yhfH9jfgh", 0);

    /// <summary>Chips and gold; empty until the account has told them.</summary>
    public static PlayerDataCurrencyManager currency { get; } = new();

    public static ConnectionData connectionData { get; } = new();

    /// <summary>The name of the chosen back of the player's action cards.</summary>
    public static string ActionCardBack { get; set; } = "Normal";

    public static int IconIndex => encryptedIcon.Value;

    public static int XpGet() => encryptedXP.Value;

    public static int LevelGet() => encryptedLevel.Value;

    /// <summary>Gives the player XP, except in a tutorial.</summary>
    public static void XpIncriment(int incriment)
    {
        if (FTUEManager.IsInTutorial) return;
        if (incriment < 1)
        {
            HxDebug.LogErrorSF("Cannot Inciment XP with a negative value of: {0}", incriment);
            return;
        }

        encryptedXP.Value += incriment;
        NotificationCenter.Post(NotificationType.XPChanged, incriment);
    }
}
