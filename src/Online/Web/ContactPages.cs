using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Web;

/// <summary>The web pages on which players ask questions and give feedback.</summary>
internal sealed class ContactPages(Database database, Clerks clerks, TextCipher cipher, TimeProvider clock)
{
    private const int LongestText = 4000;

    private readonly AskingPace letters = new(clock, atOnce: 20, TimeSpan.FromMinutes(5));

    /// <summary>Shows the form for questions to the service's owner. The page's address names player and device, and may hold the question.</summary>
    public IResult AskForQuestion(string? encryptedQuestion, HttpRequest request)
    {
        if (Read(encryptedQuestion) is not { } question) return Unreadable(request);
        var text = question.UserTextQuery == WebPages.NoQuestionYet ? "" : TextCipher.Unescape(question.UserTextQuery);
        return Show("contact", question, text, request);
    }

    public async Task<IResult> Ask(string? encryptedQuestion, HttpRequest request)
    {
        if (Read(encryptedQuestion) is not { } question) return Unreadable(request);
        if (await Text(request) is not { } text) return Results.BadRequest();
        if (!letters.Allows(request.HttpContext.Address())) return Results.StatusCode(StatusCodes.Status429TooManyRequests);
        var letter = (question with { UserTextQuery = text }).ToJson();
        // Use the text's hash as the id, so that reloading the page doesn't store the question again.
        await Store(Secret.Hash(letter), letter);
        return Show("contact-thanks", question, text, request);
    }

    public async Task<IResult> Feedback(HttpRequest request, string thanks)
    {
        if (await Text(request) is not { } text) return Results.BadRequest();
        if (!letters.Allows(request.HttpContext.Address())) return Results.StatusCode(StatusCodes.Status429TooManyRequests);
        await Store(Guid.NewGuid().ToString("N"), new JsonObject { ["feedback"] = text }.ToJsonString());
        return Page.Show(thanks);
    }

    private static async Task<string?> Text(HttpRequest request) =>
        await Form.Read(request) is { } form && PlainLine.Of(form["text"].ToString()).Trim() is { Length: > 0 and <= LongestText } text ? text : null;

    private static IResult Show(string page, ContactQuestion question, string text, HttpRequest request)
    {
        // Leave out the name if the player has none yet.
        var name = question.DisplayName.Length > 0 ? ", " + TextCipher.Unescape(question.DisplayName) : "";
        return Page.ShowTo(
            request, page, ("name", name), ("player", question.UserId), ("device", question.DeviceModel), ("system", question.OperatingSystemName),
            ("question", text));
    }

    private static IResult Unreadable(HttpRequest request) => Page.ShowTo(request, "contact-unreadable");

    private ContactQuestion? Read(string? encrypted)
    {
        try
        {
            var text = cipher.Decrypt(encrypted ?? "");
            // Refuse a zero character: PostgreSQL would store it, but fail when the service's owner reads the question.
            if (text.Contains("\\u0000", StringComparison.Ordinal)) return null;
            var question = ContactQuestion.Parse(text);
            // Accept only letters and digits, as the service's owner copies the id into commands.
            return question.UserId.All(char.IsAsciiLetterOrDigit) ? question : null;
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException or JsonException)
        {
            return null;
        }
    }

    private Task Store(string id, string question) => clerks.Write(() =>
    {
        using var transaction = database.Begin("question " + id);
        transaction.Run(
            "INSERT INTO questions (id, question, asked_at) VALUES (@id, @question, @now) ON CONFLICT (id) DO NOTHING",
            new { id, question, now = clock.GetUtcNow().ToUnixTimeMilliseconds() });
        transaction.Commit();
        return true;
    });
}
