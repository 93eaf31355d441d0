namespace Faceoff.Online.Accounts;

/// <summary>An open session: whose it is, and on which machine the player signed in.</summary>
/// <param name="Device">Empty when the sign-in didn't say.</param>
public sealed record Session(string AccountId, string TokenHash, string Device);
