using System.Security.Cryptography;
using Faceoff.Online.Accounts;
using Faceoff.Online.Protocol;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Web;

/// <summary>The web account service: the same accounts, reached with e-mail and password instead of the game's own connection.</summary>
internal sealed class AccountPages(SignInDesk signIn, Database database, TextCipher cipher, TimeProvider clock)
{
    private const string Right = "1";
    private const string Error = "2";
    private const string Wrong = "0";

    /// <summary>
    /// One line: result, display name, and a password for the game's connection. The real one can't be read back, so the game gets one
    /// that lasts for minutes and replaces it.
    /// </summary>
    public string Check(string? email, string? encryptedPassword)
    {
        if (email is null || Decrypt(encryptedPassword) is not { } password)
            return Line(Error, "", "");
        try
        {
            var accountId = signIn.Check(email, password);
            return Line(Right, signIn.DisplayName(accountId), signIn.PassingPassword(accountId));
        }
        catch (RefusedException)
        {
            return Line(Wrong, "", "");
        }
    }

    /// <summary>The game reports the password that it has just given the account. There is one account, so there is nothing to copy: only to confirm.</summary>
    public string HandBack(string? email, string? encryptedPassword)
    {
        try
        {
            if (email is null || Decrypt(encryptedPassword) is not { } password)
                return Error;
            signIn.Check(email, password);
            return Right;
        }
        catch (RefusedException)
        {
            return Wrong;
        }
    }

    public static IResult AskForPassword() => Page.Show("new-password", ("notice", "Tell us who you are, and the password you want from now on."));

    public async Task<IResult> ChangePassword(HttpRequest request)
    {
        if (!request.HasFormContentType)
            return Results.BadRequest();
        var form = await request.ReadFormAsync();
        var (old, fresh) = (form["old"].ToString().Trim(), form["new"].ToString().Trim());
        try
        {
            var accountId = signIn.Check(form["name"].ToString().Trim(), old);
            var replace = signIn.PrepareChange(accountId, old, fresh);
            using var transaction = database.Begin();
            replace(new AccountWork(transaction, accountId, Guid.NewGuid(), clock.GetUtcNow()));
            transaction.Commit();
            return Page.Show("password-changed");
        }
        catch (RefusedException refusal)
        {
            return Page.Show("new-password", ("notice", refusal.Message));
        }
    }

    private string Line(string result, string displayName, string password) =>
        $"{result}|{displayName.Replace('|', ' ').ReplaceLineEndings(" ")}|{cipher.Encrypt(password)}";

    private string? Decrypt(string? text)
    {
        try
        {
            return text is null ? null : TextCipher.Unescape(cipher.Decrypt(text));
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            return null;
        }
    }
}
