namespace Faceoff.Online.Protocol.Accounts;

/// <summary>A request that opens a session; its reply holds "authToken", "newPlayer" and "userId".</summary>
public abstract class SignInRequest : AccountRequest
{
    /// <summary>
    /// The secret id of this installed game. It opens the device's account, and shows whether a player has signed in here before. <see cref="AccountClient"/>
    /// fills it in.
    /// </summary>
    public string DeviceId { get; set => field = Required(value); } = "";

    /// <summary>The language of the device, used until the player chooses one.</summary>
    public string DeviceLanguage { get; set => field = Required(value); } = "";

    /// <summary>The country that is set on the device, by its two letters: "US", "IT". The weekly leaderboards show its flag.</summary>
    public string Country { get; set => field = Required(value); } = "";
}
