namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A durable request as it lies on disk, with the account it was made for; without one it goes to the next that signs in.</summary>
public sealed record StoredRequest(string? UserId, AccountRequest Request);
