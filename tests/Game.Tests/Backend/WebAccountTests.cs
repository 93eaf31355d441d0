/*
 * Runs the game against a real service in the test process's reach, which the class fixture
 * provides, and checks the account, contact and feedback pages. The constructor builds a world on
 * a machine whose browser only records addresses, then sets the pass phrase and connects. Requests
 * are answered while the game runs, so the tests start one and call Until, which steps the world
 * until the callback or log line arrives. Pages meant for a browser are fetched from the recorded
 * address with an ordinary HTTP client.
 */
using System.Text.Json.Nodes;
using Faceoff.Engine.Device;
using Faceoff.GameCore.Tests.Road;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>The pages of the real service that the game fetches and opens for an account.</summary>
public class WebAccountTests : GameRun, IClassFixture<House>
{
    /// <summary>
    /// The umlauts, the bar and the backslash followed by "u" would each be damaged by careless
    /// joining, escaping or encoding on the way.
    /// </summary>
    private const string Password = "pä55|Wörd \\u";

    /// <summary>
    /// The tests of this class share one service, so each needs an address that is not registered
    /// yet. The plus sign must survive encoding, as it can be read as a space.
    /// </summary>
    private readonly string email = $"jo+{Guid.NewGuid():N}@example.org";
    private readonly House house;
    private readonly Browser machine;

    public WebAccountTests(House house)
    {
        this.house = house;
        _ = new World(machine = new Browser { DataFolder = DataFolder });
        MachineSettings.Instance.SetString("passPhrase", house.Secrets.PassPhrase);
        Connect(house.Address);
    }

    private static HxHomeServer Home => HxServerManager.Instance.hxHomeServer;

    /// <summary>
    /// The world has to quit before the base class cleans up, as it uses the same data folder.
    /// </summary>
    public override void Dispose()
    {
        World.Current.Quit();
        base.Dispose();
    }

    [Fact]
    public void Whoever_has_a_web_account_gets_the_way_into_the_game()
    {
        var isRegistered = false;
        HxServerManager.Instance.loginAndRegistrationHandler.RegisterUserName(email, Password, "Jo Müller", _ => isRegistered = true);
        Until(() => isRegistered);

        // The second request is ignored, as the first one is still unanswered.
        var answers = new List<HxAuthData>();
        Home.authenticate.AuthenticateWithMirabex(email, Password, answers.Add);
        Home.authenticate.AuthenticateWithMirabex(email, "wrong", answers.Add);
        Until(() => answers.Count > 0);
        Assert.Equal((true, "Jo Müller"), (answers[0].auth, answers[0].displayName));
        HxServerAuthData? reply = null;
        // The web account's answer carries the password for the game's own log-in. Using it here
        // proves that it works and leads to the same player.
        HxServerManager.Instance.loginAndRegistrationHandler.Login(email, answers[0].oldPassword, found => reply = found);
        Until(() => reply is not null);
        Assert.Equal(PlayerData.UserID, reply!.UserId);

        Home.authenticate.AuthenticateWithMirabex(email, "wrong", answers.Add);
        Until(() => answers.Count > 1);
        // A wrong password is still answered, with empty texts, so the caller can tell a refusal
        // from a failed connection.
        Assert.Equal((false, "", ""), (answers[1].auth, answers[1].displayName, answers[1].oldPassword));

        Home.authenticate.SendNewBackendPassword(email, Password);
        Until(() => Lines.Exists(static line => line.Message == "Old password should have been saved sucessfully."));
        // Neither the player's password nor anything beginning with "user_" may get into the log.
        Assert.DoesNotContain(Lines, static line => line.Message.Contains("pä55", StringComparison.Ordinal) || line.Message.Contains("user_", StringComparison.Ordinal));
    }

    [Fact]
    public void A_check_that_fails_on_its_way_can_be_repeated_and_another_service_s_answer_opens_nothing()
    {
        var answers = new List<HxAuthData>();
        // Only the pages move to an address where there is nothing; Connect keeps the account
        // service at the right one.
        Connect(new(house.Address, "nowhere/"));
        Home.authenticate.AuthenticateWithMirabex(email, Password, answers.Add);
        Until(() => TakeLines(LogLevel.Error).Length > 0);
        // A failed request does not call back. The next request must still go out, so the failure
        // has to end the state in which further requests are ignored.
        Assert.Empty(answers);

        Connect(house.Address);
        // The service will reply with an encrypted empty text. Find a wrong pass phrase that can't decrypt it: one in 256 can.
        var empty = new TextCipher(house.Secrets.PassPhrase).Encrypt("");
        var others = Enumerable.Range(0, 100).Select(static number => $"another {number}");
        MachineSettings.Instance.SetString("passPhrase", others.First(phrase => Record.Exception(() => new TextCipher(phrase).Decrypt(empty)) is not null));
        Home.authenticate.AuthenticateWithMirabex(email, Password, answers.Add);
        Until(() => answers.Count > 0);
        Assert.False(answers[0].auth);
        Assert.NotEmpty(TakeLines(LogLevel.Error));
    }

    [Fact]
    public async Task A_question_reaches_those_who_answer_in_the_player_s_own_letters()
    {
        Home.hxHomeContuctUs.ContactUs("u1", "Jo Müller", "Wo sind \\u0041 meine \"Chips\"?");
        var address = machine.Address;
        // Everything after the first equals sign is the encrypted question. It is unescaped,
        // decrypted and then parsed as JSON, the reverse of how the address was made.
        var sent = JsonNode.Parse(new TextCipher(house.Secrets.PassPhrase).Decrypt(Uri.UnescapeDataString(address[(address.IndexOf('=', StringComparison.Ordinal) + 1)..])))!.AsObject();
        Assert.Equal(
            ["deviceType", "deviceModel", "operatingSystemFamily", "operatingSystemName", "userId", "displayName", "userTextQuery"],
            sent.Select(static member => member.Key));

        using var http = new HttpClient();
        // The page shows the question as HTML, where quotes and umlauts may be escaped, so it is
        // decoded before comparing.
        var page = System.Net.WebUtility.HtmlDecode(await http.GetStringAsync(address, TestContext.Current.CancellationToken));
        Assert.Contains("Jo Müller", page, StringComparison.Ordinal);
        // The backslash sequence is text that the player typed. It must not turn into the letter A
        // on its way through JSON.
        Assert.Contains("Wo sind \\u0041 meine \"Chips\"?", page, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("Italian", "/it/")]
    [InlineData("English", "/feedback/")]
    public async Task Whoever_has_been_to_the_feedback_page_is_not_asked_again(string language, string path)
    {
        var boxes = new List<ModalDialogInfo>();
        NotificationCenter.Hear(NotificationType.UI_ShowModalDialog, note => boxes.Add((ModalDialogInfo)note.data!));
        LanguageManager.SetLanguage(language, changeLanguageOnServer: false);
        FeedbackForm.ShowForm();
        // Cancelling leaves the question open, so the next call shows a second box. Accepting it
        // opens the page, and the third call shows none.
        boxes[0].onCancel?.Invoke();
        FeedbackForm.ShowForm();
        boxes[1].onOk!();
        FeedbackForm.ShowForm();
        Assert.Equal(2, boxes.Count);
        Assert.Contains(path, machine.Address, StringComparison.Ordinal);
        using var http = new HttpClient();
        Assert.Contains("<form", await http.GetStringAsync(machine.Address, TestContext.Current.CancellationToken), StringComparison.Ordinal);
    }

    [Fact]
    public void Whose_machine_has_no_browser_gets_the_address_to_take_along()
    {
        var boxes = new List<ModalDialogInfo>();
        NotificationCenter.Hear(NotificationType.UI_ShowModalDialog, note => boxes.Add((ModalDialogInfo)note.data!));
        machine.IsMissing = true;
        Home.hxHomeContuctUs.ContactUs("u1", "Jo", WebPages.NoQuestionYet);
        Assert.Equal("browser.none.title", Assert.Single(boxes).titleKey);
        // Only the beginning is compared, as the rest is the encrypted question.
        Assert.StartsWith(WebPages.At(house.Address, WebPages.Contact) + "?req=", machine.Clipboard, StringComparison.Ordinal);
    }

    /// <summary>
    /// The pages' address can differ from that of the accounts, which lets a test break one and
    /// keep the other.
    /// </summary>
    private void Connect(Uri pages)
    {
        var accounts = new AccountClient(new(house.Address, DataFolder));
        OnlineServices.Instance.Connect(pages, accounts);
        accounts.Start();
    }

    /// <summary>
    /// Steps the game by a 60th of a second until the condition holds. The limit of 20,000 steps is
    /// about 333 seconds of game time and at least 20 real seconds. The short sleep gives the
    /// service time to answer.
    /// </summary>
    private void Until(Func<bool> hasHappened)
    {
        for (var i = 0; !hasHappened(); i++)
        {
            Assert.True(i < 20_000, "Nothing happened");
            World.Current.Step(1 / 60d);
            Thread.Sleep(1);
        }
    }

    private sealed class Browser : Machine
    {
        public string Address { get; private set; } = "";

        public bool IsMissing { get; set; }

        /// <summary>
        /// Without a browser it returns false and keeps the last address, so a test can't mistake a
        /// failed attempt for an opened page.
        /// </summary>
        public override bool OpenUrl(string url)
        {
            if (!IsMissing) Address = url;
            return !IsMissing;
        }
    }
}
