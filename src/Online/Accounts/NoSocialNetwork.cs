namespace Faceoff.Online.Accounts;

/// <summary>Stands in while no social network is configured: it accepts nobody.</summary>
internal sealed class NoSocialNetwork : ISocialNetwork
{
    public string? Find(string accessToken) => null;
}
