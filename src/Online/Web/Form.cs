namespace Faceoff.Online.Web;

/// <summary>Reads the form that a browser has sent from a page.</summary>
internal static class Form
{
    /// <summary>The most bytes of a request. This is enough for the longest text that a page takes, even in letters that need many bytes.</summary>
    public const int LongestBytes = 64 * 1024;

    private static readonly TimeSpan LongestTime = TimeSpan.FromSeconds(15);

    /// <returns>Null when it can't be read.</returns>
    public static async Task<IFormCollection?> Read(HttpRequest request)
    {
        // Refuse forms in parts (multipart): no page sends them, and many empty parts would take up much memory.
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
