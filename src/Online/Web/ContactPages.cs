using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Web;

/// <summary>Takes what players write: questions from the game's settings, and feedback from the web form.</summary>
internal sealed class ContactPages(Database database, Clerks clerks, TextCipher cipher, TimeProvider clock)
{
    private const int LongestText = 4000;

    /// <summary>The game opens this page with the question already in the address, so the first look at it is the sending.</summary>
    public async Task<IResult> Ask(string? encryptedQuestion)
    {
        if (Read(encryptedQuestion) is not var (text, question))
            return Page.Show("contact-unreadable");
        // Loading the page again does not ask again.
        await Store(Secret.Hash(encryptedQuestion!), text);
        return Page.Show(
            "contact",
            ("name", TextCipher.Unescape(question.DisplayName)), ("player", question.UserId), ("device", question.DeviceModel),
            ("system", question.OperatingSystemName), ("question", TextCipher.Unescape(question.UserTextQuery)));
    }

    public async Task<IResult> Feedback(HttpRequest request, string thanks)
    {
        var text = (await Form.Read(request))?["text"].ToString().Trim() ?? "";
        if (text.Length is 0 or > LongestText)
            return Results.BadRequest();
        await Store(Guid.NewGuid().ToString("N"), new JsonObject { ["feedback"] = text }.ToJsonString());
        return Page.Show(thanks);
    }

    private (string Text, ContactQuestion Question)? Read(string? encrypted)
    {
        try
        {
            var text = cipher.Decrypt(encrypted ?? "");
            return (text, ContactQuestion.Parse(text));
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
