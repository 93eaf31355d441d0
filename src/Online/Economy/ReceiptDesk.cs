/*
 * Checks a signed store receipt and adds the pack's chips or gold to the player's balance. Both
 * public entry points end in the three-argument Credit, which verifies the signature, looks up the
 * pack, records the order and only then changes the wallet. Each refusal carries a code in
 * VerificationError that tells the cases apart.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>Credits what players bought in the store, once for each order.</summary>
public sealed class ReceiptDesk(GameContent content, StoreKey key)
{
    private const string UnknownProduct = "1";
    private const string BadSignature = "2";
    private const string AlreadyCredited = "5";

    /// <summary>Credits a receipt that contains both the signed text and the signature.</summary>
    public JsonObject Credit(AccountWork work, string receipt)
    {
        var parts = Parse(receipt, ReceiptJson.Default.SignedReceipt);
        return Credit(work, parts.Json, parts.Signature);
    }

    public JsonObject Credit(AccountWork work, string signedData, string signature)
    {
        if (!key.Signed(signedData, signature)) throw Refused(BadSignature, "The signature does not belong to this receipt.");
        // Parsed only after the check, from the very string that was signed, so the ids are the
        // ones the signature covers.
        var (orderId, productId) = Parse(signedData, ReceiptJson.Default.StoreOrder);
        if (!content.Prices.Packs.TryGetValue(productId, out var pack)) throw Refused(UnknownProduct, "The store sells no such pack.");

        // The insert doubles as the test for repeats: the conflict is on the order id alone, so an
        // order credited to one account yields 0 rows for any other account too.
        var isNew = work.Transaction.Run(
            """
            INSERT INTO receipts (order_id, account_id, product_id, credited_at) VALUES (@orderId, @AccountId, @productId, @Ticks)
            ON CONFLICT (order_id) DO NOTHING
            """,
            new { orderId, work.AccountId, productId, work.Ticks });
        if (isNew == 0) throw Refused(AlreadyCredited, "This order has been credited already.");

        var currency = Prices.CurrencyOf(productId);
        Wallet.Change(work, currency, pack.Amount, $"order {orderId}");
        return new JsonObject { ["currenciesAdded"] = new JsonObject { [currency] = pack.Amount } };
    }

    /// <summary>
    /// JSON that is malformed, lacks a value or is a bare "null" ends in the same refusal as a
    /// wrong signature.
    /// </summary>
    private static T Parse<T>(string text, JsonTypeInfo<T> type)
    {
        try
        {
            return JsonSerializer.Deserialize(text, type) ?? throw new JsonException();
        }
        catch (JsonException)
        {
            throw Refused(BadSignature, "This is no receipt.");
        }
    }

    private static RefusedException Refused(string verificationError, string message) =>
        new(AccountErrors.Unknown, message) { VerificationError = verificationError };
}
