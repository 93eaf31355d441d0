namespace Faceoff.GameCore.Backend;

/// <summary>The local player's profile, which the account stores. Until the account is loaded, numbers such as XP come from this machine.</summary>
public static partial class PlayerData
{
    internal const string LastNameKey = "LastNameUsed";
    private const int HighestLevel = 100;

    /// <summary>Chips and gold; both are null until the account is loaded.</summary>
    public static PlayerDataCurrencyManager currency => Profile.Instance.Currency;

    public static ConnectionData connectionData => Profile.Instance.ConnectionData;

    /// <summary>Stores what the player gets while the service is out of reach.</summary>
    public static CachedGoods cachedGoods => Profile.Instance.CachedGoods;

    /// <summary>The heroes that the player has bought.</summary>
    public static List<int> boughtHeroes => Profile.Instance.BoughtHeroes;

    /// <summary>The kinds of the action cards in the player's deck, in the deck's order.</summary>
    public static List<byte> customCardsDeck => Profile.Instance.CustomCardsDeck;

    /// <summary>The action cards that the player may use. Until the account is loaded, these are the cards that the player's level unlocks.</summary>
    public static UnlockCardsManager unlockCardsManager
    {
        get => Profile.Instance.UnlockCardsManager ??= new([]);
        set
        {
            Profile.Instance.UnlockCardsManager?.Dispose();
            Profile.Instance.UnlockCardsManager = value;
        }
    }

    /// <summary>All numbers of the profile that the account keeps.</summary>
    internal static AccountNumbers Numbers => Profile.Instance.Numbers;

    /// <summary>The profile that the account has stored, as far as this game knows.</summary>
    internal static ToldProfile Told => Profile.Instance.Told;

    /// <summary>The kinds of cards that the player may put into a deck.</summary>
    public static List<byte> UnlockedCards => unlockCardsManager.GetACopyOfUnlockedCards();

    /// <summary>Decides when the profile is saved in the account; null until the account is loaded.</summary>
    public static ShouldSavePlayerData? shouldSavePlayerData => Profile.Instance.ShouldSave;

    /// <summary>The name that other players see. Setting it also changes the name in the account.</summary>
    public static string LastNameUsed
    {
        get
        {
            var name = HxPrefs.Instance.GetString(LastNameKey).Trim();
            if (name.Length == 0) HxDebug.Log("Nickname is Null or empty. Ignore this error if first time launching the game.");
            return name;
        }
        set
        {
            if (HxPrefs.Instance.GetString(LastNameKey) == value) return;
            BackendManager.Instance.eventHandler.userRequests.ChangeDisplayName(value);
            HxPrefs.Instance.SetString(LastNameKey, value);
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The account's id; before the log-in, the id of the last account on this machine.</summary>
    public static string UserID
    {
        get
        {
            if (LoggedInUser is { } user) return user;
            HxDebug.Log("<color=yellow>User ID not found. Probbaly not loged in. Attempting to send cached.</color>");
            return HxPrefs.Instance.GetString(HxPrefs.userID);
        }
        set
        {
            // When another player logs in, stop saving: the former player's profile must not end up in the new account.
            if (value != LoggedInUser) Profile.Instance.ShouldSave = null;
            Profile.Instance.UserId = value;
            HxPrefs.Instance.SetString(HxPrefs.userID, value);
        }
    }

    /// <summary>The id of the account to which the player is logged in; null before the log-in.</summary>
    internal static string? LoggedInUser => Profile.Instance.UserId;

    /// <summary>The index of the player's picture.</summary>
    public static int IconIndex
    {
        get => Profile.Instance.Icon.Value;
        set
        {
            if (value == IconIndex) return;
            AnalyticsManager.Instance.ChangedIcon(value);
            Profile.Instance.Icon.Value = value;
            NotificationCenter.Post(NotificationType.IconChanged, value);
            MarkAsChanged();
        }
    }

    /// <summary>The hero that the player plays as; 255 for none. Setting it doesn't mark the profile as changed.</summary>
    public static byte FavoriteHero
    {
        get => (byte)Profile.Instance.FavoriteHero.Value;
        set
        {
            if (value != FavoriteHero) Profile.Instance.FavoriteHero.Value = value;
        }
    }

    /// <summary>The name of the chosen back of the player's action cards.</summary>
    public static string ActionCardBack
    {
        get => HxEncryption.DecryptOrEmpty(Profile.Instance.EncryptedActionCardBack);
        set
        {
            var encrypted = HxEncryption.Encrypt(value);
            if (encrypted == Profile.Instance.EncryptedActionCardBack) return;
            Profile.Instance.EncryptedActionCardBack = encrypted;
            MarkAsChanged();
        }
    }

    public static bool FTUE_HasCompletedIntroTutorials
    {
        get => Profile.Instance.HasCompletedIntroTutorials.Value == 1;
        set => SetFlag(Profile.Instance.HasCompletedIntroTutorials, value);
    }

    public static bool FTUE_HasBeenGuidedToFirstGame
    {
        get => Profile.Instance.HasBeenGuidedToFirstGame.Value == 1;
        set => SetFlag(Profile.Instance.HasBeenGuidedToFirstGame, value);
    }

    public static bool FTUE_HasCompletedDeckTutorial
    {
        get => Profile.Instance.HasCompletedDeckTutorial.Value == 1;
        set => SetFlag(Profile.Instance.HasCompletedDeckTutorial, value);
    }

    /// <summary>All XP ever earned.</summary>
    public static int XpGet() => Profile.Instance.Xp.Value;

    public static int LevelGet() => Profile.Instance.Level.Value;

    /// <summary>Whether more XP bring no further level.</summary>
    public static bool IsAtHighestLevel => LevelGet() >= HighestLevel;

    /// <summary>Gives the player XP, except in a tutorial.</summary>
    public static void XpIncriment(int incriment, bool saveNow = false)
    {
        if (FTUEManager.IsInTutorial) return;
        if (incriment < 1)
        {
            HxDebug.LogErrorSF("Cannot Inciment XP with a negative value of: {0}", incriment);
            return;
        }

        IncrimentXpWithoutNotification(incriment, saveNow);
        NotificationCenter.Post(NotificationType.XPChanged, incriment);
    }

    /// <summary>Adds XP to the game's copy of the player's profile. The account already includes them.</summary>
    public static void XpReceive(int amount)
    {
        var before = XpGet();
        XpIncriment(amount);
        Told.AddXp(XpGet() - before);
    }

    public static void IncrimentXpWithoutNotification(int incriment, bool saveNow)
    {
        var xp = Profile.Instance.Xp;
        HxDebug.LogSF("XP Was {0}, Incriment is {1}, Will Result To: {2}", xp.Value, incriment, xp.Value + incriment);
        xp.Value += incriment;
        if (saveNow) shouldSavePlayerData?.InstantSave();
    }

    public static void LevelIncriment(int increment, bool saveNow)
    {
        if (increment < 1)
        {
            HxDebug.LogErrorSF("Cannot Increment Level with a negative value. Given: {0}", increment);
            return;
        }

        SimpleSoundManager.Play(CommonSounds.LEVEL_UP);
        var level = (int)Math.Clamp((long)LevelGet() + increment, 0, HighestLevel);
        Profile.Instance.Level.Value = level;
        AnalyticsManager.Instance.LevelUp(level);
        if (saveNow) shouldSavePlayerData?.InstantSave();
        NotificationCenter.Post(NotificationType.LevelChanged, increment);
    }

    /// <summary>Notes that the profile has changes that have to be saved.</summary>
    public static void MarkAsChanged()
    {
        if (shouldSavePlayerData is { } policy) policy.isDirty = true;
    }

    private static void SetFlag(SecureIntValue flag, bool value)
    {
        if (flag.Value == 1 == value) return;
        flag.Value = value ? 1 : 0;
        MarkAsChanged();
    }

    /// <summary>The player's profile in this run of the game. <paramref name="numbers"/> collects the numbers that the account stores.</summary>
    private sealed class Profile(AccountNumbers numbers) : HxInstance<Profile>
    {
        public Profile()
            : this(new())
        {
        }

        public AccountNumbers Numbers { get; } = numbers;
        public SecureIntValue Xp { get; } = numbers.Add("xp", "5yhfH7jfgh", 0);
        public SecureIntValue Level { get; } = numbers.Add("level", "5yhfH8jfgh", 1);
        public SecureIntValue Icon { get; } = numbers.Add("icon", "5yhfH9jfgh", 0);
        public SecureIntValue FavoriteHero { get; } = numbers.Add("favoriteHero", "5yhfH6jfgh", (int)Hero.UNKNOWN);
        public SecureIntValue HasCompletedIntroTutorials { get; } = numbers.Add("FTUE_hasCompletedIntroTutorials", "5yhfH4jfgh", 0);
        public SecureIntValue HasBeenGuidedToFirstGame { get; } = numbers.Add("FTUE_hasBeenGuidedToFirstGame", "5yhfH3jfgh", 0);
        public SecureIntValue HasCompletedDeckTutorial { get; } = numbers.Add("FTUE_hasCompletedDeckTutorial", "5yhfH2jfgh", 0);
        public string EncryptedActionCardBack { get; set; } = HxEncryption.Encrypt(nameof(ActionCardsCustomBack.Type.Normal));
        public List<byte> CustomCardsDeck { get; } = [];
        public List<int> BoughtHeroes { get; } = [];
        public PlayerDataCurrencyManager Currency { get; } = new();
        public UnlockCardsManager? UnlockCardsManager { get; set; }
        public ShouldSavePlayerData? ShouldSave { get; set; }
        public ConnectionData ConnectionData { get; } = new();
        public CachedGoods CachedGoods { get; } = new();
        public ToldProfile Told { get; set; } = new([]);
        public string? UserId { get; set; }
    }
}
