namespace Faceoff.Online.Web;

/// <summary>What a browser has sent from a page.</summary>
internal static class Form
{
    /// <returns>Null when it can't be read.</returns>
    public static async Task<IFormCollection?> Read(HttpRequest request)
    {
        if (!request.HasFormContentType) return null;
        try
        {
            return await request.ReadFormAsync();
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            return null;
        }
    }
}
