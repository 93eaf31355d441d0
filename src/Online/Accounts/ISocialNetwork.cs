namespace Faceoff.Online.Accounts;

/// <summary>Tells whose log-in at the social network an access token is.</summary>
public interface ISocialNetwork
{
    /// <summary>The player's id there, none for a token that the network does not accept.</summary>
    string? Find(string accessToken);
}
