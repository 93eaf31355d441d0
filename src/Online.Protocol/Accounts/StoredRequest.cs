namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A durable request as it is stored on disk. If <paramref name="UserId"/> is null, it is for the next account that signs in.</summary>
public sealed record StoredRequest(string? UserId, AccountRequest Request);
