namespace Faceoff.GameCore.Backend;

/// <summary>Reads addresses of web pages.</summary>
public static class WebUtils
{
    /// <summary>What an address says behind its question mark, by name. What comes twice counts as it was said last.</summary>
    public static Dictionary<string, string> ParseParametersFromQueryString(string s)
    {
        var parameters = new Dictionary<string, string>();
        foreach (var piece in s[(s.IndexOf('?') + 1)..].Split('&'))
        {
            if (piece.Split('=') is [var name, var value]) parameters[Uri.UnescapeDataString(name)] = Uri.UnescapeDataString(value);
        }

        return parameters;
    }
}
