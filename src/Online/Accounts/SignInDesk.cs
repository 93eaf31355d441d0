using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Finds or creates the account behind a sign-in and opens a session for it.</summary>
public sealed class SignInDesk(Database database, GameContent content, TimeProvider clock)
{
    private const int LongestName = 100;
    private const int LongestPassword = 200;

    private readonly GuessLimit guesses = new(database, clock);

    // The limit for new accounts of one address, which a whole school may share.
    private readonly AskingPace newcomers = new(clock, atOnce: 200, TimeSpan.FromSeconds(30));

    /// <summary>Whether a text can be a user name or a player's displayed name.</summary>
    public static bool IsName(string text) => text.Length <= LongestName && text == PlainLine.Of(text);

    /// <summary>
    /// Returns the account's id and the reply. The id is null if the sign-in is refused. <paramref name="signedIn"/> is the account used so far.
    /// </summary>
    /// <param name="address">The client's IP address, for which new accounts are limited; empty for no limit.</param>
    public (string? AccountId, JsonObject Reply) SignIn(SignInRequest request, string? signedIn, string address = "")
    {
        try
        {
            return request switch
            {
                Authentication credentials => Open(request, Check(credentials.UserName, credentials.Password, address, Sessions.Device(request.DeviceId))),
                DeviceAuthentication device => OpenDevice(device, address),
                Registration registration => Register(registration, signedIn, address),
                _ => throw new RefusedException(AccountErrors.Unknown, "There is no such way to sign in."),
            };
        }
        catch (RefusedException refusal)
        {
            return (null, new JsonObject { ["errors"] = refusal.Errors });
        }
    }

    /// <summary>Returns the account's id, or refuses a wrong name or password.</summary>
    public string Check(string userName, string password, string address, string device = "") => Check(Find(userName), password, address, device);

    /// <summary>
    /// Creates a second password, which is valid for ten minutes. The web account service sends it to the game for the log-in, as the real one is only stored
    /// as a hash.
    /// </summary>
    public string PassingPassword(string accountId)
    {
        var password = Secret.New();
        using var transaction = database.Begin(accountId);
        transaction.Run(
            "UPDATE accounts SET passing_password_hash = @hash, passing_password_until = @until WHERE id = @accountId",
            new { accountId, hash = Secret.Hash(password), until = clock.GetUtcNow().AddMinutes(10).ToUnixTimeMilliseconds() });
        transaction.Commit();
        return password;
    }

    public string DisplayName(string accountId)
    {
        using var transaction = database.Look();
        return transaction.First<string>("SELECT display_name FROM accounts WHERE id = @accountId", new { accountId }) ?? "";
    }

    /// <summary>
    /// Checks the old password and hashes the new one outside the transaction, as this is slow and would block other transactions. Returns the function that
    /// stores the new password in the transaction.
    /// </summary>
    public Action<AccountWork> PrepareChange(string accountId, string oldPassword, string newPassword, string device)
    {
        var account = Find("id = @accountId AND user_name IS NOT NULL", new { accountId })
            ?? throw new RefusedException(AccountErrors.State, "This account has no password yet.");
        RequirePassword(newPassword);
        Check(account, oldPassword, address: "", device);
        var hash = PasswordHash.Of(newPassword);
        return work => Replace(work, account.PasswordHash, hash);
    }

    private static void Replace(AccountWork work, string oldHash, string newHash)
    {
        var changed = work.Transaction.Run(
            "UPDATE accounts SET password_hash = @newHash, passing_password_hash = NULL WHERE id = @AccountId AND password_hash = @oldHash",
            new { work.AccountId, oldHash, newHash });
        if (changed == 0) throw new RefusedException(AccountErrors.Credentials, "The password has just been changed from elsewhere.");
        // Sign out everybody else who knew the old password.
        Sessions.EndOthers(work);
    }

    private (string, JsonObject) OpenDevice(DeviceAuthentication device, string address)
    {
        if (device.DeviceId.Length is < 32 or > 200) throw new RefusedException(AccountErrors.Credentials, "This is no device id.");
        var deviceHash = Secret.Hash(device.DeviceId);
        using var transaction = database.Begin(deviceHash);
        var accountId = transaction.First<string>("SELECT account_id FROM devices WHERE device_hash = @deviceHash", new { deviceHash });
        var isNew = accountId is null;
        if (accountId is null)
        {
            accountId = Create(transaction, address);
            transaction.Run("INSERT INTO devices (device_hash, account_id) VALUES (@deviceHash, @accountId)", new { deviceHash, accountId });
        }

        return Open(transaction, device, accountId, isNew);
    }

    /// <summary>
    /// Gives the player's current account a name and a password, so that no progress is lost. If the account already has another password, it may be somebody
    /// else's: the player gets a new account.
    /// </summary>
    private (string, JsonObject) Register(Registration registration, string? signedIn, string address)
    {
        var userName = TypedText.Normal(registration.UserName);
        if (userName == "" || !IsName(userName) || !IsName(registration.DisplayName))
            throw new RefusedException(AccountErrors.Unknown, "A name is missing, too long, or not one line.");
        RequirePassword(registration.Password);
        var taken = new RefusedException(AccountErrors.Taken, "This user name is taken.");
        var owner = Find(registration.UserName);
        if (owner is not null && owner.Id != signedIn) throw taken;
        var named = signedIn is null ? null : Find("id = @signedIn AND user_name IS NOT NULL", new { signedIn });
        // Don't accept the temporary password (PassingHash): the registration would make it permanent. Wrong passwords are counted under "name " and the
        // address, apart from those of log-ins.
        var isOwn = named is not null && IsRight(named with { PassingHash = null }, registration.Password, "name " + address, device: "");
        // The player already has this name, perhaps from a registration whose answer was lost: just sign the player in.
        if (owner is not null) return isOwn ? Open(registration, owner.Id) : throw taken;

        var passwordHash = PasswordHash.Of(registration.Password);
        using var transaction = database.Begin("name " + userName);
        if (transaction.First<string>("SELECT id FROM accounts WHERE user_name = @userName", new { userName }) is not null) throw taken;
        var accountId = signedIn is not null && (named is null || isOwn) ? signedIn : Create(transaction, address);
        var changed = transaction.Run(
            """
            UPDATE accounts SET user_name = @userName, password_hash = @passwordHash, display_name = COALESCE(NULLIF(@DisplayName, ''), display_name)
            WHERE id = @accountId AND (user_name IS NULL OR password_hash = @oldHash)
            """,
            new { accountId, userName, passwordHash, registration.DisplayName, oldHash = named?.PasswordHash });
        if (changed == 0) throw new RefusedException(AccountErrors.State, "The account has just been changed from elsewhere.");
        return Open(transaction, registration, accountId, isNew: accountId != signedIn);
    }

    private (string, JsonObject) Open(SignInRequest request, string accountId)
    {
        using var transaction = database.Begin(accountId);
        return Open(transaction, request, accountId, isNew: false);
    }

    private (string, JsonObject) Open(Transaction transaction, SignInRequest request, string accountId, bool isNew)
    {
        if (transaction.First<string>("SELECT standing FROM accounts WHERE id = @accountId", new { accountId }) != "")
            throw new RefusedException(AccountErrors.State, "This account is barred.");
        if (Languages.Known(request.DeviceLanguage))
            transaction.Run("UPDATE accounts SET device_language = @DeviceLanguage WHERE id = @accountId", new { request.DeviceLanguage, accountId });
        // Accept only two letters, as this text is sent to other players.
        var country = request.Country is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'] ? request.Country : "";
        transaction.Run("UPDATE accounts SET country = @country WHERE id = @accountId", new { country, accountId });
        SackOpener.CloseOlder(transaction, accountId);
        var token = Sessions.Open(transaction, accountId, Sessions.Device(request.DeviceId), clock.GetUtcNow());
        transaction.Commit();
        return (accountId, new JsonObject { ["authToken"] = token, ["newPlayer"] = isNew, ["userId"] = accountId });
    }

    private string Create(Transaction transaction, string address)
    {
        if (!newcomers.Allows(address))
            throw new RefusedException(AccountErrors.Busy, "Too many new players have come from your address. Please try again in a minute.");
        var work = new AccountWork(transaction, Guid.NewGuid().ToString("N"), Guid.Empty, clock.GetUtcNow());
        transaction.Run("INSERT INTO accounts (id, created_at) VALUES (@AccountId, @Ticks)", new { work.AccountId, work.Ticks });
        Wallet.Change(work, Wallet.Chips, content.NewAccount.StartChips, "new account");
        Wallet.Change(work, Wallet.Gold, content.NewAccount.StartGold, "new account");
        return work.AccountId;
    }

    private static void RequirePassword(string password)
    {
        if (password.Length is 0 or > LongestPassword) throw new RefusedException(AccountErrors.Unknown, "The password is too long or missing.");
    }

    /// <summary>Finds an account by its user name, as typed or in normal form: older names are stored as typed.</summary>
    private Credentials? Find(string userName) => userName.Contains('\0', StringComparison.Ordinal) ? null
        : Find("user_name = @userName", new { userName }) ?? Find("user_name = @normal", new { normal = TypedText.Normal(userName) });

    private Credentials? Find(string condition, object values)
    {
        using var transaction = database.Look();
        return transaction.First<Credentials>(
            $"""
            SELECT id, password_hash AS PasswordHash, passing_password_hash AS PassingHash, passing_password_until AS PassingUntil
            FROM accounts WHERE {condition}
            """,
            values);
    }

    private string Check(Credentials? account, string password, string address, string device) =>
        account is not null && IsRight(account, password, address, device) ? account.Id
            : throw new RefusedException(AccountErrors.Credentials, "User name or password is wrong.");

    private bool IsRight(Credentials account, string password, string address, string device)
    {
        var place = Place(account.Id, address, device);
        if (!guesses.Allows(account.Id, place))
            throw new RefusedException(AccountErrors.Guesses, "There were too many wrong passwords. Please try again in a few minutes.");
        var passingHash = account.PassingUntil > clock.GetUtcNow().ToUnixTimeMilliseconds() ? account.PassingHash : null;
        var isRight = password.Length <= LongestPassword
            && (PasswordHash.Matches(account.PasswordHash, password) || passingHash == Secret.Hash(password));
        if (isRight) guesses.WasRight(account.Id, place);
        return isRight;
    }

    /// <summary>Returns the key for counting wrong passwords. A known device has its own, so that others at its IP address can't block it.</summary>
    private string Place(string accountId, string address, string device)
    {
        using var view = database.Look();
        return Sessions.Knows(view, accountId, device, clock.GetUtcNow()) ? device : address;
    }

    private sealed record Credentials(string Id, string PasswordHash, string? PassingHash, long PassingUntil);
}
