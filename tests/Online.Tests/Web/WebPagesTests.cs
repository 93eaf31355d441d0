/*
 * Tests the service's web pages over HTTP: texts and languages, the account check, password
 * changes, questions and feedback, and the tuning tables. Each test gets a running service on a
 * folder of its own, with a log that keeps what the service writes. Helpers at the end build the
 * encrypted queries that a game would send, using the secrets in that same folder. Where a page's
 * answer isn't proof enough, tests look behind it, at the sign-in desk, the database or the log.
 */
using System.Net;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.AspNetCore.Builder;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Faceoff.Online.Tests.Web;

public sealed class WebPagesTests : IAsyncLifetime
{
    private const string Email = "ann@example.org";
    /// <summary>
    /// Holds what could break on the way: letters beyond ASCII, the bar that separates the parts of
    /// a reply, a space, and a backslash followed by "u", which looks like the start of an escape.
    /// </summary>
    private const string Password = "pä55|Wörd \\u";

    private readonly TestFolder folder = new();
    private readonly TestLog log = new();
    private readonly HttpClient browser = new();
    private WebApplication service = null!;

    /// <summary>
    /// Opened from the folder that the service runs on, so that both sides have the same pass
    /// phrase and table password.
    /// </summary>
    private SharedSecrets Secrets => SharedSecrets.Open(folder.Path);

    private TextCipher Cipher => new(Secrets.PassPhrase);

    /// <summary>
    /// The running service's own instance, so accounts made here exist for the pages at once, and
    /// password changes made by a page can be checked here.
    /// </summary>
    private SignInDesk SignIn => service.Services.GetRequiredService<SignInDesk>();

    public async ValueTask InitializeAsync()
    {
        // The log is attached while the service is built, so it also has the lines written during
        // the start.
        service = OnlineService.Build(folder.Settings, builder => builder.Logging.AddProvider(log));
        await service.StartAsync();
        // Tests use relative paths, and the port is chosen only at the start, so the base address
        // is set here.
        browser.BaseAddress = new Uri(service.Urls.First());
    }

    public async ValueTask DisposeAsync()
    {
        browser.Dispose();
        await service.StopAsync(TestContext.Current.CancellationToken);
        await service.DisposeAsync();
        folder.Dispose();
    }

    /// <summary>
    /// These requests name no language. The Italian feedback page must be Italian even so: there,
    /// the path decides and not the browser.
    /// </summary>
    [Theory]
    [InlineData(WebPages.Ping, "pong")]
    [InlineData(WebPages.AllowedVersions, "1.0:")]
    [InlineData(WebPages.Terms, "Terms of use")]
    [InlineData(WebPages.Privacy, "Privacy")]
    [InlineData(WebPages.FeedbackEnglish, "Tell us what you think")]
    [InlineData(WebPages.FeedbackItalian, "Dicci cosa ne pensi")]
    [InlineData(WebPages.FeedbackItalian, "lang=\"it\"")]
    [InlineData(WebPages.NewPassword, "Choose a new password")]
    public async Task Each_page_is_where_the_game_looks_for_it(string path, string text) => Assert.Contains(text, await Get(path), StringComparison.Ordinal);

    [Theory]
    [InlineData(WebPages.Terms, "Condizioni d'uso")]
    [InlineData(WebPages.Privacy, "Che cosa si conserva")]
    [InlineData(WebPages.Contact, "impostazioni del gioco")]
    [InlineData(WebPages.NewPassword, "Dicci chi sei")]
    public async Task Whose_browser_speaks_Italian_reads_Italian(string path, string text)
    {
        // The header stays on this client for all later requests. That does no harm to other
        // tests, as xUnit creates a new instance of the class, and so a new browser, for each
        // case.
        browser.DefaultRequestHeaders.AcceptLanguage.ParseAdd("it-IT,it;q=0.9,en;q=0.8");
        Assert.Contains(text, await Get(path), StringComparison.Ordinal);
    }

    /// <summary>
    /// A client that names no protocol is let in like one that names 1; only the unknown number is
    /// turned away, at the negotiation that comes before a SignalR connection.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("?protocol=1", true)]
    [InlineData("?protocol=999", false)]
    public async Task A_client_of_another_protocol_is_told_so(string query, bool isUnderstood)
    {
        using var reply = await browser.PostAsync("rooms/negotiate" + query, null, TestContext.Current.CancellationToken);
        Assert.Equal(isUnderstood, reply.IsSuccessStatusCode);
    }

    [Fact]
    public async Task The_web_account_check_leads_into_the_game_and_to_the_player_s_own_password()
    {
        // The bar in the name would add a part to the reply, which is split at bars. The page must
        // turn it into a space: "Ann|Lee" arrives as "Ann Lee".
        SignIn.SignIn(new Registration(Email, Password, "Ann|Lee"), null);
        var reply = (await Get(Check(Email, Password))).Split('|');
        Assert.Equal(["1", "Ann Lee"], reply[..2]);

        // The third part is encrypted. Decrypted, it must work as a password for the same account.
        var backend = Cipher.Decrypt(reply[2]);
        Assert.NotNull(SignIn.SignIn(new Authentication(Email, backend), null).AccountId);
        // The player's own password is accepted with 1. Another one gets 0, and the failed sign-in
        // after it shows that the refused request hasn't set it.
        Assert.Equal("1", await Get($"{WebPages.NewBackendPassword}?user_email={Email}&user_pass={Sealed(Password)}"));
        Assert.Equal("0", await Get($"{WebPages.NewBackendPassword}?user_email={Email}&user_pass={Sealed("stolen")}"));
        Assert.Null(SignIn.SignIn(new Authentication(Email, "stolen"), null).AccountId);
        // All parameter names in these queries start with "user_", so the log would contain that
        // text if it kept a query with its email and passwords.
        Assert.DoesNotContain("user_", log.Text, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(Email, "wrong")]
    [InlineData("nobody@example.org", Password)]
    [InlineData(Email, null)]
    public async Task Every_refused_check_gets_the_same_answer_which_the_game_can_read(string user, string? typed)
    {
        SignIn.SignIn(new Registration(Email, Password, "Ann"), null);
        // Null stands for a password that was never encrypted: a bare zero character is sent in
        // its place, which the service can't decrypt.
        var reply = (await Get(typed is null ? $"{WebPages.CheckUser}?user_email={user}&user_password=%00" : Check(user, typed))).Split('|');
        // The third part is encrypted in a refusal too, so it is decrypted before the comparison.
        // An unknown user, a wrong password and an unreadable one must look the same.
        Assert.Equal(["0", "", ""], [reply[0], reply[1], Cipher.Decrypt(reply[2])]);
    }

    [Fact]
    public async Task Half_an_emoji_is_a_wrong_password_like_any_other()
    {
        SignIn.SignIn(new Registration(Email, Password, "Ann"), null);
        // The emoji takes two UTF-16 chars. The first alone is half a surrogate pair, which isn't
        // valid text, yet the page must answer with a refusal and not with a server error.
        Assert.StartsWith("0|", await Get(Check(Email, "\U0001F920"[..1])), StringComparison.Ordinal);
    }

    [Fact]
    public async Task A_question_is_stored_and_shown_without_running_what_is_in_it()
    {
        var question = Question("<script>alert(1)</script>");
        var path = Contact(question.ToJsonString());
        // The same text is posted twice on purpose: at the end, the table must hold one question,
        // so a repeated post adds no second row.
        foreach (var page in new[] { await Get(path), await Post(path, ("text", "<script>alert(1)</script>")), await Post(path, ("text", "<script>alert(1)</script>")) })
        {
            Assert.Contains("&lt;script&gt;alert(1)", page, StringComparison.Ordinal);
            Assert.DoesNotContain("<script>", page, StringComparison.Ordinal);
        }

        // This text only marks that the player hasn't asked anything yet, so the page must not
        // show it as a question.
        question["userTextQuery"] = WebPages.NoQuestionYet;
        Assert.DoesNotContain(WebPages.NoQuestionYet, await Get(Contact(question.ToJsonString())), StringComparison.Ordinal);
        Assert.Contains("could not read", await Get($"{WebPages.Contact}?req=nonsense"), StringComparison.Ordinal);
        // These decrypt well but hold no usable question: an empty object, a number, and names
        // with half a surrogate pair or a zero character.
        foreach (var nonsense in (string[])["{}", "7", WithName("\\ud800"), WithName("\\u0000")])
            Assert.Contains("could not read", await Get(Contact(nonsense)), StringComparison.Ordinal);
        using var view = service.Services.GetRequiredService<Storage.Database>().Look();
        Assert.Equal(1, view.First<int>("SELECT COUNT(*) FROM questions"));

        // Replaces in the finished JSON, so that the escape sequence gets there as it is written
        // and is decoded only by the service.
        string WithName(string name) => question.ToJsonString().Replace("Ann", name, StringComparison.Ordinal);
    }

    /// <summary>If the page filled in placeholders in a player's name, a short URL could create a page of 100 MB.</summary>
    [Fact]
    public async Task What_a_player_writes_is_no_place_for_more()
    {
        // Each value looks like the placeholder for another. If they were filled in one after the
        // other, "{device}" could become "{system}", and that "Linux". Both must come out as they
        // were written.
        var question = Question("Hi");
        (question["displayName"], question["deviceModel"]) = ("{device}", "{system}");
        var page = WebUtility.HtmlDecode(await Get(Contact(question.ToJsonString())));
        Assert.Contains("Speak up, {device}.", page, StringComparison.Ordinal);
        Assert.Contains("({system}, Linux)", page, StringComparison.Ordinal);
    }

    /// <summary>The service's owner copies player ids from a list of letters into commands. So no letter may forge a line or an id.</summary>
    [Fact]
    public async Task A_letter_is_one_line_from_whoever_has_written_it()
    {
        var question = Question("Hi");
        // Each control character becomes one space: "\r\n" gives two, the escape character before
        // "[1A" gives one. The bars stay.
        await Post(Contact(question.ToJsonString()), ("text", "Hi!\r\n2027-01-01|u2|Delete me\u001b[1A"));
        await Post(WebPages.FeedbackEnglish, ("text", "Nice\nu2"));
        // Quotes, shell syntax and a line break: none of these ids may be stored. The letters
        // themselves are kept, with an empty id.
        foreach (var id in (string[])["x' OR ''='", "$(reboot)", "u1\nu2"])
        {
            question["userId"] = id;
            await Post(Contact(question.ToJsonString()), ("text", id));
        }

        // The service uses "USERID" instead of the invalid "userId", and ignores "feedback". The ignored values must not be stored.
        (question["USERID"], question["feedback"]) = ("u1", "\nu2");
        await Post(Contact(question.ToJsonString()), ("text", "Hi again"));

        using var view = service.Services.GetRequiredService<Storage.Database>().Look();
        var letters = view.Rows<string>("SELECT question FROM questions").ConvertAll(static text => JsonNode.Parse(text)!);
        // A missing id also gives an empty text here, so both an absent and an empty one pass.
        Assert.All(letters, static letter => Assert.Contains($"{letter["userId"]}", (string[])["", "u1"]));
        // A question has its text in one field, feedback in the other; joining them covers both.
        // It also shows that the ignored "feedback" above wasn't stored, as it would follow "Hi
        // again" and the exact match below would fail.
        var texts = letters.Select(static letter => $"{letter["userTextQuery"]}{letter["feedback"]}").ToList();
        Assert.Contains("Hi!  2027-01-01|u2|Delete me [1A", texts);
        Assert.Contains("Nice u2", texts);
        Assert.Contains("Hi again", texts);
    }

    [Fact]
    public async Task A_password_can_be_changed_in_the_browser()
    {
        SignIn.SignIn(new Registration(Email, Password, "Ann"), null);
        Assert.Contains("wrong", await Post(WebPages.NewPassword, ("name", Email), ("old", "guess"), ("new", "fresh")), StringComparison.Ordinal);
        Assert.Contains("is new", await Post(WebPages.NewPassword, ("name", Email), ("old", Password), ("new", "fresh")), StringComparison.Ordinal);
        Assert.NotNull(SignIn.SignIn(new Authentication(Email, "fresh"), null).AccountId);

        // Set only now, so that the first half gets its answers in English. From here on, the old
        // password is "fresh", which the first half has set.
        browser.DefaultRequestHeaders.AcceptLanguage.ParseAdd("it");
        Assert.Contains("non corrispondono", await Post(WebPages.NewPassword, ("name", Email), ("old", "guess"), ("new", "fresher")), StringComparison.Ordinal);
        Assert.Contains("è nuova", await Post(WebPages.NewPassword, ("name", Email), ("old", "fresh"), ("new", "fresher")), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(WebPages.FeedbackEnglish)]
    [InlineData(WebPages.NewPassword)]
    [InlineData(WebPages.TuningTables)]
    public async Task A_form_that_cannot_be_read_is_refused(string path)
    {
        // Three forms that are hard to read: 1025 fields, one more than the 1024 that ASP.NET Core
        // accepts by default; zero characters; and U+FFFE, which is no character, in UTF-8.
        string[] forms =
        [
            string.Join('&', Enumerable.Range(0, 1025).Select(number => $"f{number}=1")), "text=%00&old=%00&new=x&name=%00",
            "text=%EF%BF%BE&old=%EF%BF%BE&new=x&name=%EF%BF%BE",
        ];
        foreach (var form in forms)
        {
            // The body is sent as it stands, because FormUrlEncodedContent would encode the
            // percent signs once more.
            using var content = new StringContent(form, System.Text.Encoding.ASCII, "application/x-www-form-urlencoded");
            using var reply = await browser.PostAsync(path, content, TestContext.Current.CancellationToken);
            // Any answer below 500 will do, as a page may refuse in its own words; the log check
            // at the end catches errors behind such an answer.
            Assert.True(reply.StatusCode < HttpStatusCode.InternalServerError, $"{form[..9]}: {reply.StatusCode}");
        }

        // Multipart forms must be refused, as many empty parts would take up much memory.
        using var parts = new MultipartFormDataContent { { new StringContent("Hi"), "text" } };
        using var refusal = await browser.PostAsync(path, parts, TestContext.Current.CancellationToken);
        Assert.Equal(HttpStatusCode.BadRequest, refusal.StatusCode);
        Assert.DoesNotContain(log.Lines, static line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public async Task The_tuning_tables_come_from_the_game_s_own_files_to_those_who_know_the_password()
    {
        var (id, secret) = (Secrets.TablesId, Secrets.TablesPassword);
        var (names, status, tables) = await Tables(id, secret);
        // Of the three files in the folder, only these two are handed out; the card packs aren't.
        Assert.Equal(("Tables CardsData", "2 tables received"), (names, status));
        // The first row ends with an empty prize, "0,5,100,Chips,50,", so its object has no such
        // field. Numbers come without quotes.
        Assert.StartsWith("[{\"Area\":0,\"NumSeats\":5,\"MaxBuyInBigBlinds\":100,\"CurrencyForBuyin\":\"Chips\",\"bigBlind\":50}", tables, StringComparison.Ordinal);
        Assert.Contains(tables!, await Get($"{WebPages.TuningTables}?action=getAllTables&ssid={id}&pass={secret}"), StringComparison.Ordinal);
        // A refusal brings no tables. A missing id is reported as such even with the right
        // password.
        Assert.Equal(("", "PASS_ERROR", null), await Tables(id, "guess"));
        Assert.Equal(("", "MISSING_PARAM", null), await Tables("", secret));
    }

    private async Task<(string Names, string Status, string? First)> Tables(string id, string password)
    {
        using var client = new TuningTablesClient(browser.BaseAddress!, id, password);
        IReadOnlyList<string> names = [], tables = [];
        // Without this event, both lists stay empty, which gives the empty names and the null that
        // refusals are compared with.
        client.Processed += (_, received, rows) => (names, tables) = (received, rows);
        client.RetrieveAllTables();
        // Read after the call: if the call itself changes the status, an earlier value would end
        // the wait before the answer is there.
        var waiting = client.Status;
        await Patience.Until(() => client.Status != waiting, client.Dispatch);
        return (string.Join(' ', names), client.Status, tables.FirstOrDefault());
    }

    private string Check(string user, string typed) => $"{WebPages.CheckUser}?user_email={Uri.EscapeDataString(user)}&user_password={Sealed(typed)}";

    /// <summary>
    /// Makes a new object each time, so tests can change its fields freely.
    /// </summary>
    private static JsonObject Question(string text) => new()
    {
        ["deviceType"] = 3,
        ["deviceModel"] = "PC",
        ["operatingSystemName"] = "Linux",
        ["userId"] = "u1",
        ["displayName"] = "Ann",
        ["userTextQuery"] = text,
    };

    /// <summary>
    /// The question is encrypted as a whole. Escaping for the URL comes last, so that the encrypted
    /// text survives the query unchanged.
    /// </summary>
    private string Contact(string question) => $"{WebPages.Contact}?req={Uri.EscapeDataString(Cipher.Encrypt(question))}";

    /// <summary>
    /// Unlike a question, a password goes through TextCipher.Escape before it is encrypted.
    /// </summary>
    private string Sealed(string text) => Uri.EscapeDataString(Cipher.Encrypt(TextCipher.Escape(text)));

    /// <summary>
    /// GetStringAsync throws on an error status, so each call also checks that the page answers
    /// with success.
    /// </summary>
    private Task<string> Get(string path) => browser.GetStringAsync(path, TestContext.Current.CancellationToken);

    /// <summary>
    /// Returns the body whatever the status, so tests can read a refusal as well.
    /// </summary>
    private async Task<string> Post(string path, params (string Name, string Value)[] form)
    {
        using var content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        using var reply = await browser.PostAsync(path, content, TestContext.Current.CancellationToken);
        return await reply.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
    }
}
