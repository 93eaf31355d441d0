using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>What happens when a player logs in to a social network.</summary>
public class SocialNetworkTests : GameRun
{
    private readonly RefusingAccounts accounts = new();
    private readonly FriendlyNetwork network = new();
    private readonly List<string> heard = [];

    public SocialNetworkTests()
    {
        OnlineServices.Instance.Connect(new("http://127.0.0.1"), accounts);
        OnlineServices.Instance.Connect(network);
        // Create the manager before any log-in: when created, it reports a player who is already logged in.
        _ = BackendManager.Instance;
        // The list keeps the order of the announcements, so one comparison checks both number and
        // sequence.
        NotificationCenter.Hear(NotificationType.FB_LoggedIn, _ => heard.Add("in as " + FaceBookManager.Instance.UserID));
        NotificationCenter.Hear(NotificationType.FB_LoggedOut, _ => heard.Add("out"));
    }

    [Fact]
    public void Whoever_logs_in_there_has_the_account_connected_and_is_known_at_the_next_start()
    {
        accounts.Allowed.Add(typeof(SocialConnect));
        FaceBookManager.Instance.LogIn();
        Play(1);
        Assert.Equal("token", Assert.IsType<SocialConnect>(accounts.Requests[0]).AccessToken);
        FaceBookManager.Instance.Init();
        FaceBookManager.Instance.LogOut();
        FaceBookManager.Instance.Init();
        // The log-in and the first start each announce the player. The start after the log-out
        // adds nothing.
        Assert.Equal(["in as 17", "in as 17", "out"], heard);
        Assert.DoesNotContain(Lines, static line => line.Message.Contains("token"));
    }

    [Theory]
    [InlineData("no network", false, 1, 0)]
    [InlineData("", true, 0, 0)]
    [InlineData("", false, 1, 1)]
    public void Without_a_log_in_or_the_service_s_consent_nothing_is_connected(string error, bool isCancelled, int errors, int requests)
    {
        // A token exists only if there is neither an error nor a cancellation. The last row
        // therefore gets as far as a request, which is refused because SocialConnect was not
        // allowed.
        network.Next = new(error, isCancelled, error.Length > 0 || isCancelled ? "" : "token");
        FaceBookManager.Instance.LogIn();
        Play(1);
        Assert.Equal((errors, requests, 0), (TakeLines(LogLevel.Error).Length, accounts.Requests.Count, heard.Count));
    }
}
