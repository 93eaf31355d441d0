namespace Faceoff.GameCore.Multiplayer;

/// <summary>The codes of <see cref="PlayerActionCommand"/>. Arguments name players by actor id, and cards by their index in the hand.</summary>
public static class CommandCode
{
    public const string CallCheck = "C";
    public const string AllIn = "A";
    public const string Fold = "F";

    /// <summary>The command to sit out ("O|T") or to play again ("O|F").</summary>
    public const string SitOut = "O";

    /// <summary>Argument: the number of chips.</summary>
    public const string Bet = "B";

    /// <summary>Argument: the player's new total for the betting round.</summary>
    public const string Raise = "R";

    /// <summary>Arguments: the owner's actor id and the card's index in the hand.</summary>
    public const string ChooseActionCard = "CAC";

    /// <summary>Argument: the index or kind of a card that the action card in progress offers.</summary>
    public const string ChooseNewCard = "CNC";

    public const string ChoosePlayer = "CP";
    public const string ChooseNewHand = "NH";

    /// <summary>Arguments: the owner's actor id and the card's index in the hand.</summary>
    public const string ChooseHoleCard = "CHC";

    public const string ChooseCommunityCard = "CCC";

    /// <summary>Arguments: the owner's actor id and the card's index in the hand.</summary>
    public const string PlayActionCard = "PAC";

    public const string PlayAbility = "PA";

    /// <summary>Cancels the card or ability in progress.</summary>
    public const string Stop = "Stop";

    /// <summary>Sets the pace of a tutorial script. Argument: the seconds between two commands.</summary>
    public const string Delay = "Delay";

    /// <summary>Shows a speech bubble in a tutorial. Argument: the bubble's number.</summary>
    public const string SpeechBubble = "SB";
}
