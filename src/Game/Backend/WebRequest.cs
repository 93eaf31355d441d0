namespace Faceoff.GameCore.Backend;

/// <summary>A web page on its way. A routine waits until it is done and reads it then.</summary>
public sealed class WebRequest
{
    private static readonly HttpClient Http = new() { Timeout = TimeSpan.FromSeconds(30) };

    private static int underWay;

    private readonly Task<(string Text, string Error, bool IsAnswered)> reply;

    private WebRequest(Uri address)
    {
        Interlocked.Increment(ref underWay);
        reply = Task.Run(() => Fetch(address));
    }

    /// <summary>For tests, whose clock may run much faster than the one by which pages come.</summary>
    internal static bool IsAnyUnderWay => Volatile.Read(ref underWay) > 0;

    public bool IsDone => reply.IsCompleted;

    /// <summary>The page; empty when there is none.</summary>
    public string Text => reply.Result.Text;

    /// <summary>Why there is none; empty when all went well.</summary>
    public string Error => reply.Result.Error;

    /// <summary>Somebody was there to answer, if only to say that there is no such page.</summary>
    public bool IsAnswered => reply.Result.IsAnswered;

    public static WebRequest Get(Uri address) => new(address);

    private static async Task<(string, string, bool)> Fetch(Uri address)
    {
        try
        {
            return (await Http.GetStringAsync(address), "", true);
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException)
        {
            // The address may carry secrets and stays out of the log; the exception names the host at most.
            return ("", exception.Message, exception is HttpRequestException { StatusCode: not null });
        }
        finally
        {
            Interlocked.Decrement(ref underWay);
        }
    }
}
