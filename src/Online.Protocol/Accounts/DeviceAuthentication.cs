namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Signs in to the account of this device. The first sign-in creates the account.</summary>
public sealed class DeviceAuthentication : SignInRequest;
