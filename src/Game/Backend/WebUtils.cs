namespace Faceoff.GameCore.Backend;

/// <summary>Reads addresses of web pages.</summary>
public static class WebUtils
{
    /// <summary>Returns the parameters behind the question mark of an address, by name. If a name comes twice, its last value counts.</summary>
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
