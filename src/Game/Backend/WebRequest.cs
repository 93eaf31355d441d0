using System.Net;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>One of the service's pages on its way. A routine waits until it is done and reads it then.</summary>
public sealed class WebRequest
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private static Task underWay = Task.CompletedTask;

    private readonly Task<(string Text, string Error, bool IsAnswered)> reply;

    private WebRequest(string page)
    {
        var pages = OnlineServices.Instance.Pages;
        reply = Task.Run(() => Fetch(pages, page));
        underWay = Task.WhenAll(underWay, reply);
    }

    /// <summary>For tests, whose clock may run much faster than the one by which pages come.</summary>
    internal static bool IsAnyUnderWay => !underWay.IsCompleted;

    public bool IsDone => reply.IsCompleted;

    /// <summary>The page; empty when there is none.</summary>
    public string Text => reply.Result.Text;

    /// <summary>Why there is none; empty when all went well.</summary>
    public string Error => reply.Result.Error;

    /// <summary>Somebody was there to answer, if only to say that there is no such page.</summary>
    public bool IsAnswered => reply.Result.IsAnswered;

    public static WebRequest Get(string page) => new(page);

    private static async Task<(string, string, bool)> Fetch(IServicePages pages, string page)
    {
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            return (await pages.Get(page, patience.Token), "", true);
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            // The address may carry secrets and stays out of the log; the exception names the host at most.
            // From 500 on it is the proxy that speaks, while the service starts anew.
            return ("", exception.GetBaseException().Message, exception is HttpRequestException { StatusCode: < HttpStatusCode.InternalServerError });
        }
    }
}
