/*
 * Connects the addresses of the web pages to the code that answers them. AddWebPages must run
 * before the app is built, as the handlers mapped by MapWebPages get their page objects from the
 * registered services. Most handlers only pass on query values, the request or the caller's
 * address; fixed texts and plain pages are answered on the spot.
 */
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Store;

namespace Faceoff.Online.Web;

/// <summary>Adds the web pages that the game reads, such as the allowed versions, and those that the player opens in a browser.</summary>
internal static class WebHosting
{
    public static void AddWebPages(this IServiceCollection services)
    {
        services.AddSingleton(static at => new TextCipher(at.GetRequiredService<SharedSecrets>().PassPhrase));
        // One instance serves all requests: ContactPages counts the letters of each address in a
        // field, and an instance per request would start that count anew.
        services.AddSingleton<AccountPages>().AddSingleton<ContactPages>().AddSingleton<TuningScript>();
    }

    public static void MapWebPages(this WebApplication app)
    {
        app.MapGet(WebPages.Ping, () => "pong");
        app.MapGet(WebPages.AllowedVersions, (OnlineSettings settings) => settings.AllowedVersions);
        app.MapGet(WebPages.Terms, (HttpRequest request) => Page.ShowTo(request, "terms"));
        app.MapGet(WebPages.Privacy, (HttpRequest request) => Page.ShowTo(request, "privacy"));

        // The parameter names are the keys in the query, so renaming one breaks its callers. As
        // they are nullable, a missing value reaches Check as null, and gets an answer in its
        // format instead of status 400.
        app.MapGet(WebPages.CheckUser, (AccountPages pages, HttpContext at, string? user_email, string? user_password) =>
            pages.Check(user_email, user_password, at.Address()));
        // The password's key is user_pass here, but user_password above.
        app.MapGet(WebPages.NewBackendPassword, (AccountPages pages, HttpContext at, string? user_email, string? user_pass) =>
            pages.HandBack(user_email, user_pass, at.Address()));
        app.MapGet(WebPages.NewPassword, (HttpRequest request) => AccountPages.AskForPassword(request));
        app.MapPost(WebPages.NewPassword, (AccountPages pages, HttpRequest request) => pages.ChangePassword(request));

        app.MapGet(WebPages.Contact, (ContactPages pages, HttpRequest request, string? req) => pages.AskForQuestion(req, request));
        // The encrypted question still comes from the query when the form is sent; the form holds
        // only the text.
        app.MapPost(WebPages.Contact, (ContactPages pages, HttpRequest request, string? req) => pages.Ask(req, request));
        // Here the address decides the language, not the browser's header, so each form leads to
        // thanks in its own language.
        app.MapGet(WebPages.FeedbackEnglish, () => Page.Show("feedback"));
        app.MapGet(WebPages.FeedbackItalian, () => Page.Show("feedback-italian"));
        app.MapPost(WebPages.FeedbackEnglish, (ContactPages pages, HttpRequest request) => pages.Feedback(request, "thanks"));
        app.MapPost(WebPages.FeedbackItalian, (ContactPages pages, HttpRequest request) => pages.Feedback(request, "thanks-italian"));

        app.MapMethods(WebPages.TuningTables, [HttpMethods.Get, HttpMethods.Post], (TuningScript script, HttpRequest request) => script.Answer(request));

        // The setting is checked at each request; without it, the address answers 404 as if it
        // didn't exist.
        app.MapGet(WebPages.StoreProducts, async (TestStore store, OnlineSettings settings) =>
            settings.SellsForNothing ? Results.Json(await store.Products(), StoreJson.Default.ListStoreProduct) : Results.NotFound());
        app.MapPost(WebPages.StoreOrders, async (TestStore store, OnlineSettings settings, string product, Guid order) =>
            settings.SellsForNothing && await store.Sell(product, order) is { } receipt ? Results.Text(receipt, "application/json") : Results.NotFound());
    }
}
