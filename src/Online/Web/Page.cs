using System.Net;
using System.Reflection;

namespace Faceoff.Online.Web;

/// <summary>Builds the pages for the player's browser. Each page has its own text in a common frame.</summary>
internal static class Page
{
    private const string Italian = "-italian";

    private static readonly Lazy<string> Frame = new(() => Read("frame"));

    /// <summary>Returns a page in Italian or English, according to the first language that the browser names.</summary>
    public static IResult ShowTo(HttpRequest reader, string name, params ReadOnlySpan<(string Name, string Value)> values) =>
        Show(IsItalian(reader) ? name + Italian : name, values);

    public static bool IsItalian(HttpRequest reader) => reader.Headers.AcceptLanguage.ToString().StartsWith("it", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Returns a page from the folder of pages, with a value in place of each {name}. The values are escaped, so that they can't add HTML or another {name}.
    /// </summary>
    public static IResult Show(string name, params ReadOnlySpan<(string Name, string Value)> values)
    {
        var text = Read(name);
        var title = text[..text.IndexOf('\n', StringComparison.Ordinal)];
        var page = Frame.Value
            .Replace("{title}", title, StringComparison.Ordinal)
            .Replace("{text}", text[title.Length..], StringComparison.Ordinal)
            .Replace("{language}", name.EndsWith(Italian, StringComparison.Ordinal) ? "it" : "en", StringComparison.Ordinal);
        foreach (var (key, value) in values)
            page = page.Replace("{" + key + "}", WebUtility.HtmlEncode(value).Replace("{", "&#123;", StringComparison.Ordinal), StringComparison.Ordinal);
        return new SafePage(Results.Content(page, "text/html; charset=utf-8"));
    }

    /// <summary>Tells the browser to run no scripts in the page, and not to show it within another one.</summary>
    private sealed record SafePage(IResult Page) : IResult
    {
        public Task ExecuteAsync(HttpContext httpContext)
        {
            var headers = httpContext.Response.Headers;
            headers.ContentSecurityPolicy = "default-src 'none'; style-src 'unsafe-inline'; form-action 'self'; frame-ancestors 'none'";
            headers.XContentTypeOptions = "nosniff";
            return Page.ExecuteAsync(httpContext);
        }
    }

    private static string Read(string name)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"Pages.{name}.html")!);
        return reader.ReadToEnd();
    }
}
