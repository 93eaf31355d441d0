namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The codes with which a <see cref="PlayerActionCommand"/> begins. The arguments name players by actor id, and cards by their place in the hand.
/// </summary>
public static class CommandCode
{
    public const string CallCheck = "C";
    public const string AllIn = "A";
    public const string Fold = "F";

    /// <summary>The command to sit out ("O|T") or to play again ("O|F").</summary>
    public const string SitOut = "O";

    /// <summary>The command to bet. Its argument is the number of chips.</summary>
    public const string Bet = "B";

    /// <summary>The command to raise. Its argument is the player's new total for the betting round.</summary>
    public const string Raise = "R";

    /// <summary>The command to choose an action card. Its arguments are the owner's actor id and the card's index in the hand.</summary>
    public const string ChooseActionCard = "CAC";

    /// <summary>The command to choose one of the cards that the action card in progress offers. Its argument is the chosen card's index or kind.</summary>
    public const string ChooseNewCard = "CNC";

    public const string ChoosePlayer = "CP";
    public const string ChooseNewHand = "NH";

    /// <summary>The command to choose a hole card. Its arguments are the owner's actor id and the card's index in the hand.</summary>
    public const string ChooseHoleCard = "CHC";

    public const string ChooseCommunityCard = "CCC";

    /// <summary>The command to play an action card. Its arguments are the owner's actor id and the card's index in the hand.</summary>
    public const string PlayActionCard = "PAC";

    public const string PlayAbility = "PA";

    /// <summary>Cancels the card or ability in progress.</summary>
    public const string Stop = "Stop";

    /// <summary>The command that sets the pace of a tutorial script. Its argument is the number of seconds between two commands.</summary>
    public const string Delay = "Delay";

    /// <summary>The command that shows a speech bubble in a tutorial. Its argument is the bubble's number.</summary>
    public const string SpeechBubble = "SB";
}
