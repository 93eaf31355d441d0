namespace Faceoff.Online.Protocol;

/// <summary>The pages that the game fetches or opens in the browser, below the service's address.</summary>
public static class WebPages
{
    public const string Ping = "ping_do_not_delete.html";
    public const string AllowedVersions = "faceoff/faceoff.html";
    public const string CheckUser = "check-users.php";
    public const string NewBackendPassword = "p/new-backend-password.php";
    public const string Contact = "contact-faceoff.php";

    /// <summary>The text that the game sends to the contact page as the question. The player writes the real question on that page.</summary>
    public const string NoQuestionYet = "this is a text...";

    public const string FeedbackEnglish = "feedback/";
    public const string FeedbackItalian = "it/faceoff-feedback-italian/";
    public const string NewPassword = "new-password/";
    public const string Terms = "terms-and-conditions/";
    public const string Privacy = "privacy-policy-game-play/";

    /// <summary>The page with the tuning tables, such as those with new values for cards, heroes and bots.</summary>
    public const string TuningTables = "tuning-tables";

    /// <summary>The page that lists what the test store sells. Orders go to <see cref="StoreOrders"/>.</summary>
    public const string StoreProducts = "store/products";
    public const string StoreOrders = "store/orders";

    /// <summary>Returns the full address of a page or hub. The service's own address may have a path, too.</summary>
    public static Uri At(Uri service, string page) => new($"{service.AbsoluteUri.TrimEnd('/')}/{page.TrimStart('/')}");
}
