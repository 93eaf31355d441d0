namespace Faceoff.Online.Protocol.Accounts;

/// <summary>Links the account to the player's log-in at the social network.</summary>
public sealed class SocialConnect(string accessToken) : AccountRequest
{
    public string AccessToken { get; } = accessToken;

    public bool DoNotLinkToCurrentPlayer { get; set; }

    public bool SwitchIfPossible { get; set; }
}
