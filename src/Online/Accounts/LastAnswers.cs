namespace Faceoff.Online.Accounts;

/// <summary>
/// What the service has told a machine last. A game sends one request after the other and strikes each off its disk before the next, so it can
/// only ask for the last ones again: after a crash, or when a power cut has undone what was struck off.
/// </summary>
internal sealed class LastAnswers(AccountWork work)
{
    private const int Kept = 32;

    private readonly string device = work.Session?.Device ?? "";

    /// <summary>The answer that this request has had already. It may come from another machine, when a player takes the files along.</summary>
    public string? Find() =>
        // What is forgotten, but has a line in the ledger, never counts again.
        work.Transaction.First<string>(
            """
            SELECT COALESCE(
                (SELECT reply FROM last_answers WHERE account_id = @AccountId AND request_id = @request),
                (SELECT '{}' FROM ledger WHERE account_id = @AccountId AND request_id = @request LIMIT 1))
            """,
            new { work.AccountId, request = Request });

    public void Add(string reply)
    {
        var number = work.Transaction.First<long>(
            """
            INSERT INTO last_answers (account_id, device, number, request_id, reply)
            SELECT @AccountId, @device, COALESCE(MAX(number), 0) + 1, @request, @reply FROM last_answers WHERE account_id = @AccountId AND device = @device
            RETURNING number
            """,
            new { work.AccountId, device, request = Request, reply });
        work.Transaction.Run(
            "DELETE FROM last_answers WHERE account_id = @AccountId AND device = @device AND number <= @oldest",
            new { work.AccountId, device, oldest = number - Kept });
        // What a machine was told that has not come back for months, or is shut out, makes room for a new one.
        if (number > 1) return;
        work.Transaction.Run(
            """
            DELETE FROM last_answers WHERE account_id = @AccountId AND device NOT IN ('', @device)
            AND device NOT IN (SELECT device FROM sessions WHERE account_id = @AccountId AND valid_until > @Ticks)
            """,
            new { work.AccountId, device, work.Ticks });
    }

    private string Request => work.RequestId.ToString("N");
}
