namespace Faceoff.Game.Bank;

/// <summary>A hand in a player's book, and how he or she has left in it.</summary>
/// <param name="Page">The hand as the own game has seen it.</param>
/// <param name="BoughtBefore">What the player had added to the stack as the hand began.</param>
internal sealed record BookEntry(HandPage Page, int BoughtBefore)
{
    /// <summary>None where the player has stayed to the end.</summary>
    public string? HowLeft { get; set; }

    /// <summary>Without chips that were bought since.</summary>
    public int TakenHome { get; set; }

    /// <summary>The player has ended the game when its line was dead already.</summary>
    public bool IsEndedUnheard { get; set; }

    /// <summary>Something was on its way when the line broke, or the game ended.</summary>
    public bool HasUnheardWords { get; set; }

    /// <summary>The service ended in this hand.</summary>
    public bool IsCalledOff { get; set; }

    /// <summary>The player has left by the door with bets still to be made.</summary>
    public bool HasGivenUp => HowLeft == Judge.LeftByDoor && !Page.IsDecided;

    /// <summary>What the hand has brought, by the player's own account.</summary>
    public int OwnGain => HowLeft is null ? Page.Gain : Page.GainWith(TakenHome);
}
