namespace Faceoff.Online.Accounts;

/// <summary>
/// Keeps the last answers to each machine of a player, to repeat them if a request comes again after a crash. A few are enough: a game deletes each answered
/// request from its disk before it sends the next one.
/// </summary>
internal sealed class LastAnswers(AccountWork work)
{
    private const int Kept = 32;

    private readonly string device = work.Session?.Device ?? "";

    /// <summary>Returns the earlier answer to the same request; null if there was none.</summary>
    public string? Find() =>
        // If the answer was deleted, but the ledger contains the request, return an empty answer: the request must not be booked again.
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
        // With a machine's first answer, also delete the answers to machines on which the player is no longer signed in.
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
