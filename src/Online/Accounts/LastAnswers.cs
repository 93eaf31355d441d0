namespace Faceoff.Online.Accounts;

/// <summary>
/// The last answers to each machine of a player, for requests that come again. A game deletes each answered request from its disk before it sends the next, so
/// only the last ones can come again: after a crash, or if a power cut has undone a deletion.
/// </summary>
internal sealed class LastAnswers(AccountWork work)
{
    private const int Kept = 32;

    private readonly string device = work.Session?.Device ?? "";

    /// <summary>Returns the answer if the request was answered before, perhaps on another machine from which the player has copied the game's files.</summary>
    public string? Find() =>
        // A request in the ledger whose answer is deleted gets an empty one, and is never booked again.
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
        // Answers to machines without an open session make room for those to a new one.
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
