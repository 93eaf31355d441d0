namespace Faceoff.GameCore.Multiplayer;

/// <summary>What a <see cref="PlayerActionCommand"/> begins with. Players are named by actor id, cards by their place.</summary>
public static class CommandCode
{
    public const string CallCheck = "C";
    public const string AllIn = "A";
    public const string Fold = "F";

    /// <summary>"O|T" sits out, "O|F" comes back.</summary>
    public const string SitOut = "O";

    /// <summary>The chips.</summary>
    public const string Bet = "B";

    /// <summary>The new total for the betting round.</summary>
    public const string Raise = "R";

    /// <summary>The owner and the card.</summary>
    public const string ChooseActionCard = "CAC";

    /// <summary>One of the cards that a card offers, as that card counts them.</summary>
    public const string ChooseNewCard = "CNC";

    public const string ChoosePlayer = "CP";
    public const string ChooseNewHand = "NH";

    /// <summary>The owner and the card.</summary>
    public const string ChooseHoleCard = "CHC";

    public const string ChooseCommunityCard = "CCC";

    /// <summary>The owner and the card.</summary>
    public const string PlayActionCard = "PAC";

    public const string PlayAbility = "PA";

    /// <summary>Calls off the card or ability that is being used.</summary>
    public const string Stop = "Stop";

    /// <summary>Only in scripts: seconds from one choice to the next.</summary>
    public const string Delay = "Delay";

    /// <summary>Only in scripts: the bubble.</summary>
    public const string SpeechBubble = "SB";
}
