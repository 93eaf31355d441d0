/*
 * Supplies the names of the shared sounds and looks up the settings of each. CommonSounds builds
 * its register from soundTypesStr, and the register later asks GetRegistered for the settings of
 * every name before it adds the clip to the manager.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>Settings of the sounds that every part of the game shares.</summary>
public sealed class CommonSoundsData : SoundDataEditorFunctions
{
    /// <summary>
    /// The members have no explicit values, so they count up from 0. GetRegistered relies on that
    /// when it casts a position in soundTypesStr to this type.
    /// </summary>
    public enum SoundType
    {
        CARD_SHUFFLE,
        CARD_DEAL,
        CARDS_EXPAND,
        CARDS_CONTRACT,
        CARD_FLIP,
        ACTION_CARD_SELECT,
        ACTION_CARD_DESELECT,
        ACTION_CARD_ZOOM,
        ACTION_CARD_UNZOOM,
        ACTION_CARD_ACTIVATION,
        CARD_FLY_OFF,
        COMMUNITY_CARD_FLY_OFF,
        CARD_WIGGLE,
        BEFORE_DEALING_CARD,
        CARD_PEEK,
        CARD_DRAG,
        CARD_BURN,
        CARD_SPIN,
        WON_ROLL,
        LOST_ROLL,
        ROLL,
        BUTTON_CLICK,
        BUTTON_CLOSE,
        TOGGLE_ON,
        TOGGLE_OFF,
        SCROLL,
        XP_INCREMENT,
        XP_BUBBLE,
        LEVEL_UP,
        CHIPS_THROWN,
        CHIPS_INCREASE,
        CHIPS_DECREASE,
        GOLD_INCREASE,
        GOLD_DECREASE,
        CHIPS_POT_ADD,
        CHIPS_POT_COLLAPSE,
        CHIPS_CALL,
        CHIPS_COLLECT,
        FACEOFF,
        WON_FACEOFF,
        LOST_FACEOFF,
        MY_TURN,
        ALMOST_TIME_UP,
        ALL_IN,
        TIME_UP,
        BUSTED,
        SLAM_ON_HERO,
        HERO_ABILITY_START,
        HERO_ABILITY_MID,
        HERO_ABILITY_FINISH,
        HERO_SLURP,
        HERO_AFTER_GULP,
        HERO_GULP,
        HERO_BURP,
        HERO_POWER_CHARGE,
        HERO_POWER_ACTIVE,
        GUN_SPIN,
        GUN_COCKING,
        GUN_SHOT,
        GUN_SHELL,
        UNLOCK,
        FIREWORK,
        PUNCH,
        CHECK_CALL_KNOCK,
        GOT_CASH,
        JAILED,
        SUCCESSFUL_PURCHASE,
        SELECT_PLAYER,
        PLAYER_JOIN,
        PLAYER_LEAVE,
        HAND_EXTENSION,
        BAG_DROP,
        BAG_PICKUP,
        GALLOP,
        MUSIC_MAIN,
        DECK_BUILDING,
        RARIVOR_SHOP,
        LEADERBOARD,
    }

    /// <summary>
    /// Filled once per instance, so repeated reads return the same array.
    /// </summary>
    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(CommonSounds));

    /// <summary>Returns a sound's settings. A missing entry is an error.</summary>
    public override SoundData GetRegistered(string soundType)
    {
        var data = GetSoundData(soundType);
        // Turns the name back into its enum member by position: CardDeal at index 1 is reported as
        // CARD_DEAL. An unknown name has index -1 and is reported as -1. If Assert returns, the
        // null result makes SoundRegister skip the sound.
        if (data is null) HxDebug.Assert(false, "Could not find Sound Data for sound Type: " + (SoundType)Array.IndexOf(soundTypesStr, soundType));
        return data;
    }
}
