namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The codes with which a <see cref="PlayerActionCommand"/> begins. The arguments name players by actor id, and cards by their place in the hand.
/// </summary>
public static class CommandCode
{
    public const string CallCheck = "C";
    public const string AllIn = "A";
    public const string Fold = "F";

    /// <summary>"O|T" sits out, "O|F" plays again.</summary>
    public const string SitOut = "O";

    /// <summary>A bet, followed by the number of chips.</summary>
    public const string Bet = "B";

    /// <summary>A raise, followed by the player's new total for the betting round.</summary>
    public const string Raise = "R";

    /// <summary>The choice of an action card, followed by the card's owner and the card.</summary>
    public const string ChooseActionCard = "CAC";

    /// <summary>The choice of a card that the action card in progress offers, followed by the number of the chosen card.</summary>
    public const string ChooseNewCard = "CNC";

    public const string ChoosePlayer = "CP";
    public const string ChooseNewHand = "NH";

    /// <summary>The choice of a hole card, followed by the card's owner and the card.</summary>
    public const string ChooseHoleCard = "CHC";

    public const string ChooseCommunityCard = "CCC";

    /// <summary>Plays an action card. Followed by the card's owner and the card.</summary>
    public const string PlayActionCard = "PAC";

    public const string PlayAbility = "PA";

    /// <summary>Cancels the card or ability in progress.</summary>
    public const string Stop = "Stop";

    /// <summary>Only in tutorial scripts, followed by the seconds from one choice to the next.</summary>
    public const string Delay = "Delay";

    /// <summary>Only in tutorial scripts, followed by the speech bubble.</summary>
    public const string SpeechBubble = "SB";
}
