using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Web;

/// <summary>Adds the pages that the game fetches and those it opens in the player's browser.</summary>
internal static class WebHosting
{
    public static void AddWebPages(this IServiceCollection services)
    {
        services.AddSingleton(at => SharedSecrets.Open(at.GetRequiredService<OnlineSettings>().DataFolder));
        services.AddSingleton(at => new TextCipher(at.GetRequiredService<SharedSecrets>().PassPhrase));
        services.AddSingleton<AccountPages>().AddSingleton<ContactPages>().AddSingleton<TuningScript>().AddSingleton<TestStore>();
    }

    public static void MapWebPages(this WebApplication app)
    {
        // Games that join look for the file as soon as the service answers.
        _ = app.Services.GetRequiredService<SharedSecrets>();
        app.MapGet(WebPages.Ping, () => "pong");
        app.MapGet(WebPages.AllowedVersions, (OnlineSettings settings) => settings.AllowedVersions);
        app.MapGet(WebPages.Terms, (HttpRequest request) => Page.ShowTo(request, "terms"));
        app.MapGet(WebPages.Privacy, (HttpRequest request) => Page.ShowTo(request, "privacy"));

        app.MapGet(WebPages.CheckUser, (AccountPages pages, HttpContext at, string? user_email, string? user_password) =>
            pages.Check(user_email, user_password, at.Address()));
        app.MapGet(WebPages.NewBackendPassword, (AccountPages pages, HttpContext at, string? user_email, string? user_pass) =>
            pages.HandBack(user_email, user_pass, at.Address()));
        app.MapGet(WebPages.NewPassword, AccountPages.AskForPassword);
        app.MapPost(WebPages.NewPassword, (AccountPages pages, HttpRequest request) => pages.ChangePassword(request));

        app.MapGet(WebPages.Contact, (ContactPages pages, HttpRequest request, string? req) => pages.AskForQuestion(req, request));
        app.MapPost(WebPages.Contact, (ContactPages pages, HttpRequest request, string? req) => pages.Ask(req, request));
        app.MapGet(WebPages.FeedbackEnglish, () => Page.Show("feedback"));
        app.MapGet(WebPages.FeedbackItalian, () => Page.Show("feedback-italian"));
        app.MapPost(WebPages.FeedbackEnglish, (ContactPages pages, HttpRequest request) => pages.Feedback(request, "thanks"));
        app.MapPost(WebPages.FeedbackItalian, (ContactPages pages, HttpRequest request) => pages.Feedback(request, "thanks-italian"));

        app.MapMethods(WebPages.TuningTables, [HttpMethods.Get, HttpMethods.Post], (TuningScript script, HttpRequest request) => script.Answer(request));

        var settings = app.Services.GetRequiredService<OnlineSettings>();
        if (settings.TestStore ?? settings.IsPrivate)
        {
            app.MapGet(WebPages.StoreProducts, (TestStore store) => Results.Json(store.Products(), StoreJson.Default.ListStoreProduct));
            app.MapPost(WebPages.StoreOrders, (TestStore store, string product, Guid order) => store.Sell(product, order));
        }
    }
}
