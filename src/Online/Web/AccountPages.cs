using System.Security.Cryptography;
using Faceoff.Online.Accounts;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Web;

/// <summary>The web account service: web pages that check an e-mail address and a password. The accounts are the same as those of the game.</summary>
internal sealed class AccountPages(SignInDesk signIn, PasswordQueue passwords, Database database, TextCipher cipher, TimeProvider clock)
{
    private const string Right = "1";
    private const string Error = "2";
    private const string Wrong = "0";

    /// <summary>The Italian notices on the page for a new password, by error code; the empty code is for the first visit.</summary>
    private static readonly Dictionary<string, string> ItalianNotices = new()
    {
        [""] = "Dicci chi sei, e quale password vuoi d'ora in poi.",
        [AccountErrors.Credentials] = "Nome utente e password non corrispondono.",
        [AccountErrors.Guesses] = "Ci sono state troppe password sbagliate. Riprova fra qualche minuto.",
        [AccountErrors.Busy] = "Stanno entrando troppi giocatori. Riprova fra un momento.",
        [AccountErrors.Unknown] = "La nuova password manca, o è troppo lunga.",
    };

    /// <summary>Checks a password. Returns one line with the result, the display name, and a temporary password with which the game logs in.</summary>
    public Task<string> Check(string? email, string? encryptedPassword, string address) => Ask(Line(Error, "", ""), Line(Wrong, "", ""), address, () =>
    {
        var accountId = signIn.Check(email ?? "", Decrypt(encryptedPassword), address);
        return Line(Right, signIn.DisplayName(accountId), signIn.PassingPassword(accountId));
    });

    /// <summary>
    /// Receives a password that the game has changed. The password is only checked: it is already stored, as the game and the web pages share the accounts.
    /// </summary>
    public Task<string> HandBack(string? email, string? encryptedPassword, string address) => Ask(Error, Wrong, address, () =>
    {
        signIn.Check(email ?? "", Decrypt(encryptedPassword), address);
        return Right;
    });

    public static IResult AskForPassword(HttpRequest reader, string refusal = "", string notice = "Tell us who you are, and the password you want from now on.") =>
        Page.ShowTo(reader, "new-password", ("notice", Page.IsItalian(reader) ? ItalianNotices.GetValueOrDefault(refusal, notice) : notice));

    public async Task<IResult> ChangePassword(HttpRequest request)
    {
        if (await Form.Read(request) is not { } form) return Results.BadRequest();
        var address = request.HttpContext.Address();
        try
        {
            return await passwords.Run(address, () =>
            {
                Change(form["name"].ToString().Trim(), form["old"].ToString().Trim(), form["new"].ToString().Trim(), address);
                return Page.ShowTo(request, "password-changed");
            });
        }
        catch (RefusedException refusal)
        {
            return AskForPassword(request, refusal.Code, refusal.Message);
        }
    }

    private void Change(string name, string old, string fresh, string address)
    {
        var accountId = signIn.Check(name, old, address);
        var replace = signIn.PrepareChange(accountId, old, fresh, device: "");
        using var transaction = database.Begin(accountId);
        replace(new AccountWork(transaction, accountId, Guid.NewGuid(), clock.GetUtcNow()));
        transaction.Commit();
    }

    private async Task<string> Ask(string busy, string refused, string address, Func<string> answer)
    {
        try
        {
            return await passwords.Run(address, answer);
        }
        catch (RefusedException refusal)
        {
            return refusal.Code == AccountErrors.Busy ? busy : refused;
        }
    }

    private string Line(string result, string displayName, string password) =>
        $"{result}|{PlainLine.Of(displayName.Replace('|', ' '))}|{cipher.Encrypt(password)}";

    /// <summary>
    /// Decrypts a password. If the text is damaged, returns an empty password, which is checked like any other: a different or faster answer would help an
    /// attacker to decrypt a stolen password, letter by letter.
    /// </summary>
    private string Decrypt(string? text)
    {
        try
        {
            // Replace invalid characters, such as half an emoji: a password with them can't be hashed.
            return string.Concat(TextCipher.Unescape(cipher.Decrypt(text ?? "")).EnumerateRunes());
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            return "";
        }
    }
}
