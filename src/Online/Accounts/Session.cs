namespace Faceoff.Online.Accounts;

/// <summary>An open session: the player's account, and the machine on which the player signed in.</summary>
/// <param name="Device">The machine's key; empty if the sign-in named none.</param>
public sealed record Session(string AccountId, string TokenHash, string Device);
