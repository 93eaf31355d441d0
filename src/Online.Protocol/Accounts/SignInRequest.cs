namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request that opens a session; its reply holds "authToken", "newPlayer" and "userId".</summary>
public abstract class SignInRequest : AccountRequest
{
    /// <summary>The language of the device, used until the player chooses one.</summary>
    public string DeviceLanguage { get; set; } = "";
}
