using System.Net;
using System.Net.Sockets;
using System.Text;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>When the game takes itself for offline, and for online again.</summary>
public sealed class ConnectivityTests : GameRun
{
    [Fact]
    public void Two_missed_pages_in_a_row_mean_offline_and_the_next_good_one_online()
    {
        GameAssets.AddTo(World.Resources);
        using var service = new TcpListener(IPAddress.Loopback, 0);
        service.Start();
        OnlineServices.Instance.Connect(new($"http://{service.LocalEndpoint}/"), new RefusingAccounts());
        var changes = new List<bool>();
        NotificationCenter.AddListener(_ => changes.Add(ConnectivityPollManager.Instance.HasInternet), NotificationType.ConnectivityChange);
        Assert.True(ConnectivityPollManager.Instance.HasInternet);

        var request = Next(service);
        foreach (var (status, expected) in new[] { (200, ""), (500, ""), (200, ""), (500, ""), (500, "off"), (500, "off"), (200, "off on"), (500, "off on") })
        {
            Answer(request, status);
            // Who asks again has read the last answer.
            request = Next(service);
            Assert.Equal(expected, string.Join(' ', changes.Select(static isOnline => isOnline ? "on" : "off")));
        }
    }

    /// <summary>Lets the game ask once more.</summary>
    private TcpClient Next(TcpListener service)
    {
        var request = service.AcceptTcpClientAsync();
        while (!request.IsCompleted)
        {
            World.Step(0.05);
            Thread.Sleep(2);
        }

        return request.Result;
    }

    private static void Answer(TcpClient request, int status)
    {
        using (request)
        {
            using var head = new StreamReader(request.GetStream());
            while (head.ReadLine() is { Length: > 0 }) continue;
            request.Client.Send(Encoding.ASCII.GetBytes($"HTTP/1.1 {status} -\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"));
        }
    }
}
