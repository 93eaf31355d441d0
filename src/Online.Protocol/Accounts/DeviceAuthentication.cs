namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Signs in the account of this device; the first time creates it.</summary>
public sealed class DeviceAuthentication : SignInRequest;
