namespace Faceoff.Online.Accounts;

/// <summary>An open session: whose it is, and on which machine the player signed in.</summary>
/// <param name="Device">The machine's key; empty if the sign-in didn't name it.</param>
public sealed record Session(string AccountId, string TokenHash, string Device);
