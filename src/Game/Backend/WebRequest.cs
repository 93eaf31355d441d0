using System.Net;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Backend;

/// <summary>A request for one of the service's web pages. A routine waits until <see cref="IsDone"/>, and then reads the page.</summary>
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

    /// <summary>Whether any request is running. Tests pause the game meanwhile: its clock is sped up, so the answer could come too late.</summary>
    internal static bool IsAnyUnderWay => !underWay.IsCompleted;

    public bool IsDone => reply.IsCompleted;

    /// <summary>The web page; empty if there is none.</summary>
    public string Text => reply.Result.Text;

    /// <summary>Why the request has failed; empty if it has not.</summary>
    public string Error => reply.Result.Error;

    /// <summary>Whether the service has answered, even if only to say that there is no such page.</summary>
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
            // Report only the exception's message, as the page's address may contain secrets. Status codes from 500 on come from the proxy while the service
            // restarts, and count as no answer.
            return ("", exception.GetBaseException().Message, exception is HttpRequestException { StatusCode: < HttpStatusCode.InternalServerError });
        }
    }
}
