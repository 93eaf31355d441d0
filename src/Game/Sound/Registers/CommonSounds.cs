/*
 * Holds the names of the shared sounds and turns them into a register of clip paths.
 * CommonSoundsData passes its SoundType enum and this class to NamesOf to get the list of names,
 * and Register then derives a folder and a range of clip numbers from each name. SoundRegistry
 * puts this register first in its list and has it hand its clips to the sound manager. The
 * remaining methods build the names of a table's music and ambience, and turn a number of hands
 * into a roll time or a clip index.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>The sounds that every part of the game shares, and the names of the music and ambience of a table.</summary>
public static class CommonSounds
{
    /// <summary>
    /// The value, not the identifier, ends up in the clip path: CARD_FLIP leads to
    /// Sounds/effects/FlipCard1 to FlipCard3. Changing a value therefore means renaming its clips
    /// too. Each constant also has a member of the same name in CommonSoundsData.SoundType, from
    /// which the registered names are taken.
    /// </summary>
    public const string CARD_SHUFFLE = "CardsShuffle";
    public const string CARD_DEAL = "CardDeal";
    public const string CARDS_EXPAND = "CardsExpand";
    public const string CARDS_CONTRACT = "CardsContract";
    public const string CARD_FLIP = "FlipCard";
    public const string ACTION_CARD_SELECT = "ActionCardSelect";
    public const string ACTION_CARD_DESELECT = "ActionCardDeselect";
    public const string ACTION_CARD_ZOOM = "CardForward";
    public const string ACTION_CARD_UNZOOM = "CardBack";
    public const string ACTION_CARD_ACTIVATION = "ActionCardActivation";
    public const string CARD_FLY_OFF = "CardsFlyOff";
    public const string COMMUNITY_CARD_FLY_OFF = "CommunityCardsFlyOff";
    public const string CARD_WIGGLE = "CardWiggle";
    public const string BEFORE_DEALING_CARD = "BeforeDealingCard";
    public const string CARD_PEEK = "CardPeek";
    public const string CARD_DRAG = "CardDrag";
    public const string CARD_BURN = "CardBurn";
    public const string CARD_SPIN = "CardSpin";
    public const string WON_ROLL = "WonRoll";
    public const string LOST_ROLL = "LostRoll";
    public const string ROLL = "Roll";
    public const string BUTTON_CLICK = "ButtonClick";
    public const string BUTTON_CLOSE = "ButtonClose";
    public const string TOGGLE_ON = "ToggleOn";
    public const string TOGGLE_OFF = "ToggleOff";
    public const string SCROLL = "Scroll";
    public const string XP_INCREMENT = "XpIncrement";
    public const string XP_BUBBLE = "XPBubble";
    public const string LEVEL_UP = "LevelUp";
    public const string CHIPS_THROWN = "ChipsThrown";
    public const string CHIPS_INCREASE = "ChipsIncrease";
    public const string CHIPS_DECREASE = "ChipsDecrease";
    public const string GOLD_INCREASE = "GoldIncrease";
    public const string GOLD_DECREASE = "GoldDecrease";
    public const string CHIPS_POT_ADD = "ChipsAddedToPot";
    public const string CHIPS_POT_COLLAPSE = "ChipsCollapse";
    public const string CHIPS_CALL = "CallChip";
    public const string CHIPS_COLLECT = "ChipsCollect";
    public const string FACEOFF = "Faceoff";
    public const string WON_FACEOFF = "WonFaceoff";
    public const string LOST_FACEOFF = "LostFaceoff";
    public const string MY_TURN = "MyTurn";
    public const string ALMOST_TIME_UP = "AlmostTimeUp";
    public const string ALL_IN = "AllIn";
    public const string TIME_UP = "TimeUp";
    public const string BUSTED = "BustedOut";
    public const string SLAM_ON_HERO = "SlamOnHero";
    public const string HERO_ABILITY_START = "HeroAbilityStart";
    public const string HERO_ABILITY_MID = "HeroAbilityMid";
    public const string HERO_ABILITY_FINISH = "HeroAbilityFinish";
    public const string HERO_SLURP = "Slurp";
    public const string HERO_AFTER_GULP = "DrinkingSatisfaction";
    public const string HERO_GULP = "Gulp";
    public const string HERO_BURP = "Burp";
    public const string HERO_POWER_CHARGE = "PowerCharge";
    public const string HERO_POWER_ACTIVE = "PowerActive";
    public const string GUN_SPIN = "GunSpin";
    public const string GUN_COCKING = "GunCocking";
    public const string GUN_SHOT = "GunShot";
    public const string GUN_SHELL = "GunShell";
    public const string UNLOCK = "Unlock";
    public const string FIREWORK = "Firework";
    public const string PUNCH = "Punch";
    public const string CHECK_CALL_KNOCK = "CheckCallKnock";
    public const string GOT_CASH = "GotCash";
    public const string JAILED = "Jailed";
    public const string SUCCESSFUL_PURCHASE = "SuccessfulPurchase";
    public const string SELECT_PLAYER = "SelectPlayer";
    public const string PLAYER_JOIN = "PlayerJoin";
    public const string PLAYER_LEAVE = "PlayerLeave";
    public const string HAND_EXTENSION = "HandExtension";
    public const string BAG_DROP = "BagDrop";
    public const string BAG_PICKUP = "BagPickup";
    public const string GALLOP = "Gallop";
    /// <summary>
    /// FolderOf lists this constant and the next three by name, which sends them to the background
    /// folder. The music of a table is not among them; TableSounds registers it.
    /// </summary>
    public const string MUSIC_MAIN = "Music_Main";
    public const string DECK_BUILDING = "CardDeck_Master";
    public const string RARIVOR_SHOP = "Music_Sacks";
    public const string LEADERBOARD = "Music_HighScore";

    /// <summary>
    /// VariantsOf and FaceoffClip share these two bounds, so the registered clip numbers and the
    /// computed index stay in step. FaceoffClip(3) gives 1, the zero-based place of clip 3 in the
    /// range 2 to 5; 7 hands are clamped to 5 and give 3.
    /// </summary>
    private const int FewestHands = 2;
    private const int MostHands = 5;

    /// <summary>
    /// Built once, when the class is initialized. CardDeal, for example, gets the path
    /// Sounds/effects/CardDeal and the numbers 1 to 8, so its ClipPaths run from CardDeal1 to
    /// CardDeal8.
    /// </summary>
    public static readonly SoundRegister Register = new SoundRegister<CommonSoundsData>(
        [.. new CommonSoundsData().soundTypesStr.Select(name => new RegisteredSound(name, FolderOf(name) + name, VariantsOf(name)))]);

    /// <param name="sufix">The table's area, such as "Riverboat".</param>
    public static string GetGameMusic(string sufix) => "Music_" + sufix;

    /// <param name="sufix">The table's area, such as "Riverboat".</param>
    public static string GetGameAmbience(string sufix) => "Ambience_" + sufix;

    /// <summary>Returns how many seconds the drum roll at a faceoff lasts: until this many hands are shown and the winner is presented.</summary>
    public static float FaceoffRollTime(int hands) => FaceoffShow.TimePerHand * (hands + 1);

    /// <summary>Returns the index of the clip of <see cref="WON_FACEOFF"/> and <see cref="LOST_FACEOFF"/> for a faceoff between this many hands.</summary>
    public static int FaceoffClip(int hands) => Math.Clamp(hands, FewestHands, MostHands) - FewestHands;

    /// <summary>
    /// A name that is not listed falls through to the effects folder, so a new piece of music needs
    /// an entry here, or its clip is looked up among the effects.
    /// </summary>
    private static string FolderOf(string name) => name switch
    {
        MUSIC_MAIN or DECK_BUILDING or RARIVOR_SHOP or LEADERBOARD => "Sounds/background/",
        HERO_SLURP or HERO_AFTER_GULP or HERO_GULP or HERO_BURP => "Sounds/effects/Heroes/common/",
        _ => "Sounds/effects/",
    };

    /// <summary>
    /// Both bounds are inclusive and must match the clips that exist, since each number is appended
    /// to the path. Null means a single clip whose path has no number. The faceoff clips start at 2
    /// because their number is the number of hands: WonFaceoff2 to WonFaceoff5.
    /// </summary>
    private static ClipNumbers? VariantsOf(string name) => name switch
    {
        CARD_DEAL => new(1, 8),
        SCROLL => new(1, 6),
        CHIPS_CALL or CHIPS_COLLECT => new(1, 4),
        CARD_FLIP or CHIPS_THROWN or FIREWORK or MY_TURN => new(1, 3),
        WON_FACEOFF or LOST_FACEOFF => new(FewestHands, MostHands),
        ACTION_CARD_SELECT or BEFORE_DEALING_CARD or HERO_SLURP or HERO_AFTER_GULP or HERO_GULP or HERO_BURP => new(1, 2),
        _ => null,
    };
}
