namespace Faceoff.Online.Accounts;

/// <summary>Finds the player to whom an access token of the social network belongs.</summary>
public interface ISocialNetwork
{
    /// <summary>Returns the player's id at the social network; null if the network doesn't accept the token.</summary>
    string? Find(string accessToken);
}
