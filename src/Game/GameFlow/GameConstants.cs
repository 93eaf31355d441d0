using System.Numerics;

namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// The numbers that tune the whole game. Constants are part of the build; the others can be changed while the game runs, by the tutorial, the debug pages and
/// the "tuning sheet", a spreadsheet of the developers.
/// </summary>
public static class GameConstants
{
    public const byte FTUE_LEVEL = 1;
    public const byte NICK_MAX_LENGTH = 20;

    public static byte DEFAULT_START_SHOTS = 10;
    public static byte DECREMENT_SHOTS_ON_BLINDSINCREASE = 1;

    /// <summary>Sit&amp;Go blinds rise each time this many hands have been played.</summary>
    public static byte INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO = 3;

    public const bool USE_POT_LIMIT = true;

    /// <summary>Whether all cards are dealt face up: in some tutorials, and for debugging.</summary>
    public static bool FACE_UP_CARDS;

    public static byte NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_CASHGAME = 3;
    public static byte NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_SITANDGO = 2;
    public static byte NUM_ACTION_CARDS_ON_START_OF_NEW_HAND_FOR_SITANDGO = 1;

    public const int FOLD_XP_MULTIPLIER = 2;

    public const float CARD_SHOW_TO_PLAYER_SCALE = 3f;
    public const float CARD_SELECTED_SCALE = 1f;
    public const float CARD_IN_VIEWER_SCALE = 1.8f;
    public const float CARD_ZOOM_SCALE = 4f;
    public const float CARD_IN_DECK = 2.4f;

    public const float CARD_MOVE_TO_CENTER_TIME = 0.5f;
    public const float DELAY_PER_CARD_DELT = 0.2f;
    public const float DELAY_ACTION_CARD_DELT_AT_START = 0.5f;

    /// <summary>The number that the dice of all action cards show; 0 for random numbers.</summary>
    public static int DICE_OVERRIDE;

    /// <summary>The extra seconds that a player gets for using a card, an ability or dice.</summary>
    public const int DEFAULT_EXTRA_TIME = 10;

    public const float DISCONNECTION_TIME_BANK = 60f;

    /// <summary>Seconds a player has for a move.</summary>
    public static float DEFAULT_TIME_TO_AUTO_FOLD = 40f;

    /// <summary>The number of time-outs after which the player leaves the table.</summary>
    public const int TIME_OUT_MAX_NUM = 2;

    public const int TIME_OUT_TO_WAITING_FOR_PLAYERS_TO_CONNECT = 5;
    public const int TIME_OUT_TO_WAITING_FOR_PLAYERS_THAT_BUSTED = 20;

    /// <summary>Seconds for which the room keeps the seat of a disconnected player, by type of table.</summary>
    public const int TIME_TO_LIVE_CASH_GAME = 0;
    public const int TIME_TO_LIVE_SIT_AND_GO = 300;

    public const float TIME_TO_KEEP_CONNECTION_WHILE_IN_BG = 10f;

    public static byte MAXIMUM_ACTION_CARDS_IN_HAND = 5;
    public const byte MINIMUM_ACTION_CARDS_IN_CUSTOM_DECK = 10;
    public const byte MAXIMUM_ACTION_CARDS_IN_CUSTOM_DECK = 10;

    /// <summary>The kind of card that the player has to pick in the deck tutorial.</summary>
    public static byte DECK_TUTORIAL_TEST_ACTION_CARD = (byte)CardType.BullsEye;

    public static int WATCH_REWARDED_AD_FREE_CHIP_AMOUNT = 5000;
    public static int WATCH_REWARDED_AD_FREE_GOLD_AMOUNT;

    /// <summary>Minutes between two rewards for watching an advertisement.</summary>
    public static int TIME_TO_NEXT_REWARD = 60;

    public const int SPEECH_BUBBLES_DEFAULT_MAX_ACTIVE = 8;
    public const float SPEECH_BUBBLES_COOLDOWN_LENGTH = 60f;

    /// <summary>How many more speech bubbles a player may show in the cooldown after the first.</summary>
    public const int SPEECH_BUBBLES_NUM_SPAWNS_ALLOWED_DURING_COOLDOWN = 1;

    public const float ZOFFSET_NOT_TO_CLIP_WITH_AVATARS = -200f;

    public const string TUTORIAL_TABLE_BG = "bg_saloon_v08";
    public const string TUTORIAL_TABLE_MUSIC = "SaloonArea";

    public const float DEBUG_BUTTON_WIDTH = 200f;
    public const float DEBUG_BUTTON_HEIGHT = 65f;

    /// <summary>The screen size, in pixels, for which all interface measures are given.</summary>
    public const int GAME_DESIGN_WIDTH = 1365;
    public const int GAME_DESIGN_HEIGHT = 768;

    /// <summary>The web address of the game's additional files; empty if not set.</summary>
    public static string CDN_BASE_URL { get; } = Setting("FACEOFF_CONTENT_HOST");
    public static string GAME_NAME { get; } = Setting("FACEOFF_TITLE");
    public static string SUPPORT_EMAIL_FOR_IOS_CRASH_LOG { get; } = Setting("FACEOFF_SUPPORT_EMAIL");
    public static string STORE_APP_ID { get; } = Setting("FACEOFF_STORE_ID");
    public static string APP_STORE_URL { get; } = Setting("FACEOFF_STORE_URL");

    private static int MostCardsDealt => Math.Max(
        NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_CASHGAME,
        Math.Max(NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_SITANDGO, NUM_ACTION_CARDS_ON_START_OF_NEW_HAND_FOR_SITANDGO));

    /// <summary>Sets a game constant from the tuning sheet. Byte constants take only the value's lowest byte.</summary>
    /// <returns>False if no constant of this name can be changed, or if the game could not be played with the value.</returns>
    public static bool Override(string name, long value) => name switch
    {
        "MAXIMUM_ACTION_CARDS" => Set(ref MAXIMUM_ACTION_CARDS_IN_HAND, value, least: Math.Max(1, MostCardsDealt)),
        nameof(TIME_TO_NEXT_REWARD) => Set(ref TIME_TO_NEXT_REWARD, value),
        nameof(NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_CASHGAME) => Set(ref NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_CASHGAME, value, most: MAXIMUM_ACTION_CARDS_IN_HAND),
        nameof(NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_SITANDGO) => Set(ref NUM_ACTION_CARDS_ON_START_OF_MATCH_FOR_SITANDGO, value, most: MAXIMUM_ACTION_CARDS_IN_HAND),
        nameof(NUM_ACTION_CARDS_ON_START_OF_NEW_HAND_FOR_SITANDGO) => Set(ref NUM_ACTION_CARDS_ON_START_OF_NEW_HAND_FOR_SITANDGO, value, most: MAXIMUM_ACTION_CARDS_IN_HAND),
        nameof(DECREMENT_SHOTS_ON_BLINDSINCREASE) => Set(ref DECREMENT_SHOTS_ON_BLINDSINCREASE, value),
        nameof(INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO) => Set(ref INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO, value, least: 1),
        nameof(WATCH_REWARDED_AD_FREE_CHIP_AMOUNT) => Set(ref WATCH_REWARDED_AD_FREE_CHIP_AMOUNT, value),
        nameof(WATCH_REWARDED_AD_FREE_GOLD_AMOUNT) => Set(ref WATCH_REWARDED_AD_FREE_GOLD_AMOUNT, value),
        nameof(DEFAULT_TIME_TO_AUTO_FOLD) => Set(ref DEFAULT_TIME_TO_AUTO_FOLD, value, least: 1),
        nameof(DEFAULT_START_SHOTS) => Set(ref DEFAULT_START_SHOTS, value, least: 1),
        _ => false,
    };

    private static bool Set<T>(ref T constant, long value, int least = 0, int most = int.MaxValue)
        where T : INumber<T>
    {
        var taken = T.CreateTruncating(value);
        if (taken < T.CreateTruncating(least) || taken > T.CreateSaturating(most)) return false;
        constant = taken;
        return true;
    }

    private static string Setting(string name) => Environment.GetEnvironmentVariable(name) ?? "";
}
