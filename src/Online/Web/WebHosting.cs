namespace Faceoff.Online.Web;

/// <summary>Adds the pages that the game and its players' browsers ask for.</summary>
internal static class WebHosting
{
    public static void MapWebPages(this WebApplication app)
    {
        app.MapGet("/ping_do_not_delete.html", () => "pong");
    }
}
