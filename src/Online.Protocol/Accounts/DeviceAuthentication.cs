namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Signs in the account of this device; the first time creates it.</summary>
public sealed class DeviceAuthentication : SignInRequest
{
    /// <summary>The random secret of this installation. <see cref="AccountClient"/> fills it in.</summary>
    public string DeviceId { get; set; } = "";
}
