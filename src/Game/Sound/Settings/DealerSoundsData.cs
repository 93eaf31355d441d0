/*
 * Lists the dealer's spoken lines and derives two forms of their names. HeroesSounds.OfDealer uses
 * the bare clipNames for the paths, while soundTypesStr carries the prefixed names under which the
 * settings are kept. Both come from the same array, so they have the same order and length.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the dealer.</summary>
public sealed class DealerSoundsData : SoundDataEditorFunctions
{
    /// <summary>
    /// The value is also the clip's file name: "youwon" is read from
    /// Sounds/effects/Heroes/dealer/youwon.
    /// </summary>
    public const string YOU_WON = "youwon";
    public const string YOU_LOST = "youlost";
    public const string WE_GOT_A_WINNER = "wegotawinner";
    public const string TURNS_OUT = "turnsout";
    public const string TOURNAMENT = "tournament";
    public const string TIMEUP = "timeup";
    public const string FACEOFF_POKER_OUTRIDERS = "faceoffpokeroutriders";
    public const string FACEOFF = "faceoff";
    public const string SALOON = "saloon";
    public const string RIVERS_OUT = "riversout";
    public const string RIVERBOAT = "riverboat";
    public const string RAISE = "raise";
    public const string POSCH_CLUB = "poshclub";
    public const string PLAYER_RAISES = "playerraises";
    public const string PLAYER_LEFT_THE_TABLE = "playerleftthetable";
    public const string PLAYERS_BUYS_MORE_CHIPS = "playerbuysmorechips";
    public const string OUTDOORS = "outdoors";
    public const string NOT_ENOUGH_WHEEL_BEANS = "notenoughwheelbeans";
    public const string NOT_ENOUGH_FRANKLINS = "notenoughfranklins";
    public const string NEW_PLAYER_JOINED = "newplayerjoined";
    public const string NEW_HAND_STARTING = "newhandstarting";
    public const string GIDDY_UP = "giddyup";
    public const string FOLD = "fold";
    public const string FLOPS_OUT = "flopsout";
    public const string CHECK = "check";
    public const string CASH_GAME = "cashgame";
    public const string CANT_PLAY_THAT_CARD = "cantplaythatcard";
    public const string CANT_DO_THAT_YET = "cantdothatyet";
    public const string CALL = "call";
    public const string BUSTED_OUT = "bustedout";
    public const string BLINDS_RAISED = "blindsraised";
    public const string BETS_ARE_IN = "betsarein";
    public const string ALL_IN = "allin";

    /// <summary>
    /// Static, so OfDealer reads it through the class rather than through its instance.
    /// </summary>
    public static readonly string[] clipNames = NamesOf<SoundType>(typeof(DealerSoundsData));

    /// <summary>
    /// Each member is spelled like one of the constants above, POSCH_CLUB included, and NamesOf
    /// receives both the enum and the class, so rename such a pair together.
    /// </summary>
    public enum SoundType
    {
        YOU_WON,
        YOU_LOST,
        WE_GOT_A_WINNER,
        TURNS_OUT,
        TOURNAMENT,
        TIMEUP,
        FACEOFF_POKER_OUTRIDERS,
        FACEOFF,
        SALOON,
        RIVERS_OUT,
        RIVERBOAT,
        RAISE,
        POSCH_CLUB,
        PLAYER_RAISES,
        PLAYER_LEFT_THE_TABLE,
        PLAYERS_BUYS_MORE_CHIPS,
        OUTDOORS,
        NOT_ENOUGH_WHEEL_BEANS,
        NOT_ENOUGH_FRANKLINS,
        NEW_PLAYER_JOINED,
        NEW_HAND_STARTING,
        GIDDY_UP,
        FOLD,
        FLOPS_OUT,
        CHECK,
        CASH_GAME,
        CANT_PLAY_THAT_CARD,
        CANT_DO_THAT_YET,
        CALL,
        BUSTED_OUT,
        BLINDS_RAISED,
        BETS_ARE_IN,
        ALL_IN,
    }

    /// <summary>
    /// Serves as the name prefix here and as the folder in HeroesSounds, so a change affects both.
    /// </summary>
    public string characterName => "dealer";

    /// <summary>
    /// Computed at each read. "fold" becomes dealer_fold, the same name that HeroesSounds.Sound
    /// builds for the register.
    /// </summary>
    public override string[] soundTypesStr => AddPrefix(clipNames, characterName + "_");
}
