namespace Faceoff.Online.Accounts;

/// <summary>Used if no social network is configured: refuses every log-in.</summary>
internal sealed class NoSocialNetwork : ISocialNetwork
{
    public string? Find(string accessToken) => null;
}
