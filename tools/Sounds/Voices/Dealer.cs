/*
 * Pairs the dealer's voice with a text for each clip name, spelled in ARPAbet symbols with stress
 * digits and extra marks for length and pitch. Nothing here makes a sound: a caller takes the
 * voice and the line and has them spoken.
 */
using static Faceoff.GameCore.Sound.DealerSoundsData;

namespace Faceoff.Sounds.Voices;

/// <summary>The dealer calls the game: every line in the rhythm and the melody of its words.</summary>
internal static class Dealer
{
    public static readonly Voice Voice = new(122, .99, 4, .95) { Bright = 3600, Rasp = .012 };

    /// <summary>
    /// The text follows what is said, not the constant's name: TURNS_OUT spells "the turn's out",
    /// and PLAYERS_BUYS_MORE_CHIPS spells "player buys more chips". The names serve as patterns, so
    /// they must be compile-time constants with distinct values. A name without an arm throws
    /// instead of giving null as Character.Line does, so a new dealer clip needs its text here.
    /// </summary>
    public static string Line(string clip) => clip switch
    {
        YOU_WON => "Y UW1: W AH1: N+2",
        YOU_LOST => "Y UW L AO1: S T-2",
        WE_GOT_A_WINNER => "W IY G AA1 T AH W IH1: N ER+2",
        TURNS_OUT => "DH AH T ER1: N Z AW1: T",
        TOURNAMENT => "T ER1 N AH M AH N T",
        TIMEUP => "T AY1: M Z AH1: P",
        FACEOFF_POKER_OUTRIDERS => "F EY1 S AO F P OW1: K ER . AW1 T R AY1: D ER Z+2",
        FACEOFF => "F EY1: S AO1:: F+2",
        SALOON => "DH AH S AH L UW1:: N",
        RIVERS_OUT => "DH AH R IH1 V ER Z AW1: T",
        RIVERBOAT => "DH AH R IH1 V ER B OW1: T",
        RAISE => "R EY1:: Z",
        POSCH_CLUB => "DH AH P AA1 SH K L AH1: B",
        PLAYER_RAISES => "P L EY1 ER R EY1: Z IH Z",
        PLAYER_LEFT_THE_TABLE => "P L EY1 ER L EH1 F T DH AH T EY1 B AH L",
        PLAYERS_BUYS_MORE_CHIPS => "P L EY1 ER B AY1 Z M AO R CH IH1 P S",
        OUTDOORS => "AW T D AO1:: R Z",
        NOT_ENOUGH_WHEEL_BEANS => "N AA1 T IH N AH1 F W IY1 L B IY1: N Z",
        NOT_ENOUGH_FRANKLINS => "N AA1 T IH N AH1 F F R AE1 NG K L IH N Z",
        NEW_PLAYER_JOINED => "N UW1 P L EY1 ER JH OY1: N D",
        NEW_HAND_STARTING => "N UW1 HH AE1: N D . S T AA1 R T IH NG+2",
        GIDDY_UP => "G IH1 D IY AH1:: P+3",
        FOLD => "F OW1:: L D",
        FLOPS_OUT => "DH AH F L AA1 P S AW1: T",
        CHECK => "CH EH1: K",
        CASH_GAME => "K AE1 SH G EY1: M",
        CANT_PLAY_THAT_CARD => "K AE1 N T P L EY1 DH AE T K AA1: R D",
        CANT_DO_THAT_YET => "K AE1 N T D UW DH AE1 T Y EH1 T",
        CALL => "K AO1:: L",
        BUSTED_OUT => "B AH1 S T IH D AW1: T",
        BLINDS_RAISED => "B L AY1: N D Z R EY1: Z D",
        BETS_ARE_IN => "B EH1 T S AA R IH1:: N",
        ALL_IN => "AO1:: L IH1:: N+3",
        _ => throw new ArgumentException($"The dealer has no line '{clip}'", nameof(clip)),
    };
}
