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
    public string? Find()
    {
        var request = new { work.AccountId, request = Request };
        return work.Transaction.First<string>("SELECT reply FROM last_answers WHERE account_id = @AccountId AND request_id = @request", request)
            // Forgotten; but what has moved money never does so again.
            ?? (work.Transaction.First<int>("SELECT 1 FROM ledger WHERE account_id = @AccountId AND request_id = @request", request) == 1 ? "{}" : null);
    }

    public void Add(string reply)
    {
        var number = 1 + work.Transaction.First<long>(
            "SELECT COALESCE(MAX(number), 0) FROM last_answers WHERE account_id = @AccountId AND device = @device", new { work.AccountId, device });
        work.Transaction.Run(
            "INSERT INTO last_answers (account_id, device, number, request_id, reply) VALUES (@AccountId, @device, @number, @request, @reply)",
            new { work.AccountId, device, number, request = Request, reply });
        work.Transaction.Run(
            "DELETE FROM last_answers WHERE account_id = @AccountId AND device = @device AND number <= @oldest",
            new { work.AccountId, device, oldest = number - Kept });
    }

    private string Request => work.RequestId.ToString("N");
}
