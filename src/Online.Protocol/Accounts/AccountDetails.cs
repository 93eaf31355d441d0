namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Asks for everything the service knows about the player: the reply rebuilds the local state at log-in.</summary>
public sealed class AccountDetails : AccountRequest;
