namespace Faceoff.Game.Clients;

/// <summary>What a player has in mind for a hand.</summary>
public enum Plan
{
    /// <summary>Whatever comes to mind, cards included.</summary>
    Anything,

    Call,
    AllIn,
    Fold,

    /// <summary>The hero rides out of the hand, and takes the bet along.</summary>
    RideOff,
}
