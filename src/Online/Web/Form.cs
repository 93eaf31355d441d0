namespace Faceoff.Online.Web;

/// <summary>What a browser has sent from a page.</summary>
internal static class Form
{
    /// <summary>The longest text that a page takes, in letters that need many bytes. The web server reads no more of anything.</summary>
    public const int LongestBytes = 64 * 1024;

    private static readonly TimeSpan LongestTime = TimeSpan.FromSeconds(15);

    /// <returns>Null when it can't be read.</returns>
    public static async Task<IFormCollection?> Read(HttpRequest request)
    {
        // No page sends a form in parts: a thousand empty ones would take as much memory as a thousand letters.
        if (!request.HasFormContentType || request.ContentType!.StartsWith("multipart/", StringComparison.OrdinalIgnoreCase)) return null;
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(request.HttpContext.RequestAborted);
        patience.CancelAfter(LongestTime);
        try
        {
            return await request.ReadFormAsync(patience.Token);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or OperationCanceledException)
        {
            return null;
        }
    }
}
