using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>When the game counts as offline, and when as online again.</summary>
public sealed class ConnectivityTests : GameRun, IServicePages
{
    private readonly List<string> changes = [];
    private TaskCompletionSource<string>? asked;
    private int notes;
    private Func<bool>? isNoteOutdated;

    public ConnectivityTests()
    {
        GameAssets.AddTo(World.Resources);
        OnlineServices.Instance.Connect(new("http://127.0.0.1/"), new RefusingAccounts(), reader: this);
        // On the way to a table, the game doesn't cover the screen when it is offline.
        new SceneObject("room").Add<MultiplayerManager>().Stay.MoveTo(StayPhase.Looking);
        NotificationCenter.AddListener(_ => changes.Add(ConnectivityPollManager.Instance.HasInternet ? "on" : "off"), NotificationType.ConnectivityChange);
        NotificationCenter.AddListener(note => (notes, isNoteOutdated) = (notes + 1, note.otherData as Func<bool>), NotificationType.ShowNotificationBanner);
        Assert.True(ConnectivityPollManager.Instance.HasInternet);
    }

    Task<string> IServicePages.Get(string page, CancellationToken patience)
    {
        var answer = asked = new();
        patience.Register(() => answer.TrySetCanceled(patience));
        return answer.Task;
    }

    [Fact]
    public void Two_missed_pages_in_a_row_mean_offline_and_the_next_good_one_online()
    {
        foreach (var (isThere, expected) in new[] { (true, ""), (false, ""), (true, ""), (false, ""), (false, "off"), (false, "off"), (true, "off on"), (false, "off on") })
        {
            Answer(after: 0, isThere);
            Assert.Equal(expected, string.Join(' ', changes));
        }
    }

    /// <summary>A request gets no answer if the old connection has died with its network. The next one opens a new connection, which takes longer.</summary>
    /// <param name="expected">The game's changes between offline and online.</param>
    /// <param name="seconds">The seconds until each answer; 99 if none comes.</param>
    [Theory]
    [InlineData("", 1, 99, 1)]
    [InlineData("", 4, 4, 99, 12, 4, 4, 99, 12, 4)]
    [InlineData("off on", 1, 99, 99, 99, 12)]
    public void A_page_that_never_comes_is_asked_for_anew(string expected, params int[] seconds)
    {
        foreach (var time in seconds) Answer(time, isThere: true);
        Assert.Equal(expected, string.Join(' ', changes));
        Assert.NotEqual(0, notes);
        Assert.True(isNoteOutdated?.Invoke());
        notes = 0;
        for (var i = 0; i < 5; i++) Answer(after: 1, isThere: true);
        Assert.Equal(0, notes);
    }

    /// <summary>Waits until the game requests the page, and then answers with the page or an error.</summary>
    private void Answer(double after, bool isThere)
    {
        Until(() => asked is not null, within: 5);
        var answer = asked!;
        asked = null;
        var at = World.Clock.RealTime + after;
        Until(() => answer.Task.IsCompleted || World.Clock.RealTime >= at, within: 20);
        if (isThere) answer.TrySetResult("pong");
        else answer.TrySetException(new HttpRequestException("Not now"));
        Play(2);
    }

    private void Until(Func<bool> hasHappened, double within)
    {
        for (var end = World.Clock.RealTime + within; !hasHappened(); Play(1, 0.05)) Assert.True(World.Clock.RealTime < end, "The game waits for ever");
    }
}
