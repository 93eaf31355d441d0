using System.Net;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>When the game takes itself for offline, and for online again.</summary>
public sealed class ConnectivityTests : GameRun
{
    [Fact]
    public void Two_missed_pages_mean_offline_and_the_next_good_one_online()
    {
        GameAssets.AddTo(World.Resources);
        using var service = new HttpListener();
        var address = $"http://127.0.0.1:{Random.Shared.Next(20000, 60000)}/";
        service.Prefixes.Add(address);
        service.Start();
        OnlineServices.Instance.Connect(new(address), new RefusingAccounts());
        var changes = new List<bool>();
        NotificationCenter.AddListener(_ => changes.Add(ConnectivityPollManager.Instance.HasInternet), NotificationType.ConnectivityChange);
        Assert.True(ConnectivityPollManager.Instance.HasInternet);

        foreach (var (status, expected) in new[] { (200, ""), (500, ""), (200, ""), (500, "off"), (500, "off"), (200, "off on"), (500, "off on") })
        {
            Answer(service, status);
            Assert.Equal(expected, string.Join(' ', changes.Select(static isOnline => isOnline ? "on" : "off")));
        }
    }

    /// <summary>Lets the game ask once more.</summary>
    private void Answer(HttpListener service, int status)
    {
        var request = service.GetContextAsync();
        while (!request.IsCompleted) Pass();
        request.Result.Response.StatusCode = status;
        request.Result.Response.Close();
        // The answer is on its way.
        for (var i = 0; i < 20; i++) Pass();
    }

    private void Pass()
    {
        World.Step(0.05);
        Thread.Sleep(2);
    }
}
