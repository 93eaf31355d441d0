/*
 * Keeps each message as a row of JSON text, written and read in the caller's transaction. Waiting
 * only reads, so a message is returned again at each delivery until Confirm deletes its row or its
 * time runs out. Find ignores that time and still returns an expired message while its row exists.
 */
using System.Text.Json;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>Messages to players, kept until the game confirms them.</summary>
public static class Outbox
{
    /// <summary>
    /// The id is stored as 32 hex digits without hyphens; Find and Confirm must format it alike to
    /// match. Without validUntil, the latest possible date is stored, which passes the check in
    /// Waiting.
    /// </summary>
    public static void Add(Transaction transaction, string accountId, PushedMessage message, DateTimeOffset now, DateTimeOffset? validUntil = null) =>
        transaction.Run(
            "INSERT INTO messages (id, account_id, message, created_at, valid_until) VALUES (@Id, @accountId, @text, @createdAt, @validUntil)",
            new
            {
                Id = message.Id.ToString("N"),
                accountId,
                text = JsonSerializer.Serialize(message, AccountJson.Default.PushedMessage),
                createdAt = now.ToUnixTimeMilliseconds(),
                validUntil = (validUntil ?? DateTimeOffset.MaxValue).ToUnixTimeMilliseconds(),
            });

    /// <summary>
    /// A message whose valid_until equals now is already left out.
    /// </summary>
    public static List<string> Waiting(Transaction transaction, string accountId, DateTimeOffset now) =>
        transaction.Rows<string>(
            "SELECT message FROM messages WHERE account_id = @accountId AND valid_until > @now ORDER BY created_at",
            new { accountId, now = now.ToUnixTimeMilliseconds() });

    /// <summary>Returns the message; null if it has been confirmed, or is for another player.</summary>
    public static PushedMessage? Find(AccountWork work, Guid messageId) =>
        work.Transaction.First<string>("SELECT message FROM messages WHERE id = @id AND account_id = @AccountId", new { id = messageId.ToString("N"), work.AccountId }) is { } text
            ? JsonSerializer.Deserialize(text, AccountJson.Default.PushedMessage)
            : null;

    /// <summary>
    /// A repeated confirmation matches no row and changes nothing.
    /// </summary>
    public static void Confirm(AccountWork work, Guid messageId) =>
        work.Transaction.Run("DELETE FROM messages WHERE id = @id AND account_id = @AccountId", new { id = messageId.ToString("N"), work.AccountId });
}
