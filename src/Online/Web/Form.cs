namespace Faceoff.Online.Web;

/// <summary>Reads the form that a browser has sent from a page.</summary>
internal static class Form
{
    /// <summary>Enough for the longest text that a page takes, in letters that need many bytes. The web server refuses all longer requests.</summary>
    public const int LongestBytes = 64 * 1024;

    private static readonly TimeSpan LongestTime = TimeSpan.FromSeconds(15);

    /// <returns>Null when it can't be read.</returns>
    public static async Task<IFormCollection?> Read(HttpRequest request)
    {
        // No page sends a form in parts, and a thousand empty parts would take as much memory as a thousand questions.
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
