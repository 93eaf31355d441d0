using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Economy;

/// <summary>Opens sacks. What is inside belongs to the player at once; a record of the opening stays until the game has shown the sack.</summary>
public sealed class SackOpener(GameContent content, GoodsPicker picker, PackOpener packs, Random random)
{
    public JsonObject Redeem(AccountWork work, string rarityName)
    {
        if (!Enum.TryParse<Rarity>(rarityName, out var rarity) || rarity.ToString() != rarityName)
            throw new RefusedException(AccountErrors.Unknown, "There is no such sack.");

        // If a sack of this rarity was opened, but not shown, the answer was lost: send the same sack again.
        var lost = work.Transaction.First<string>(
            "DELETE FROM sack_openings WHERE account_id = @AccountId AND rarity = @rarityName RETURNING sack", new { work.AccountId, rarityName });
        var sack = lost ?? Take(work, rarity);
        work.Transaction.Run(
            """
            INSERT INTO sack_openings (account_id, opening, rarity, sack)
            SELECT @AccountId, COALESCE(MAX(opening), 0) + 1, @rarityName, @sack FROM sack_openings WHERE account_id = @AccountId
            """,
            new { work.AccountId, rarityName, sack });
        return new JsonObject { ["sackData"] = JsonNode.Parse(sack) };
    }

    /// <summary>Deletes the record of the last opened sack, which the game has now shown. Returns the player's balances and numbers of sacks.</summary>
    public static JsonObject Confirm(AccountWork work)
    {
        work.Transaction.Run(
            """
            DELETE FROM sack_openings WHERE account_id = @AccountId
            AND opening = (SELECT MAX(opening) FROM sack_openings WHERE account_id = @AccountId)
            """,
            new { work.AccountId });
        return Books.Of(work);
    }

    /// <summary>Returns the last sack that was opened, but not fully shown; null for none.</summary>
    public static JsonNode? Interrupted(AccountWork work) =>
        work.Transaction.First<string>("SELECT sack FROM sack_openings WHERE account_id = @AccountId ORDER BY opening DESC", new { work.AccountId }) is { } sack
            ? JsonNode.Parse(sack)
            : null;

    /// <summary>Deletes the records of all opened sacks but the last, the only one that the game can show again after a restart.</summary>
    public static void CloseOlder(Transaction transaction, string accountId) =>
        transaction.Run(
            """
            DELETE FROM sack_openings WHERE account_id = @accountId
            AND opening < (SELECT MAX(opening) FROM sack_openings WHERE account_id = @accountId)
            """,
            new { accountId });

    private string Take(AccountWork work, Rarity rarity)
    {
        if (Belongings.Count(work, Goods.Sack(rarity)) < 1) throw new RefusedException(AccountErrors.State, "The player owns no such sack.");
        Belongings.Add(work, Goods.Sack(rarity), -1);
        return Draw(work, content.Sacks[(int)rarity]).ToJsonString();
    }

    private JsonObject Draw(AccountWork work, Sack sack)
    {
        var (parcels, gold) = (new JsonArray(), 0);
        foreach (var parcel in sack.Parcels.Where(parcel => random.NextDouble() < parcel.Probability))
        {
            if (parcel.Type == Parcel.Gold) gold += parcel.Amount;
            else if (Fill(work, parcel, sack.Rarity) is { } filled) parcels.Add((JsonNode)filled);
            else gold += content.WorthOf(parcel.Type, parcel.Rarity);
        }

        if (gold > 0) parcels.Add((JsonNode)Fill(work, new Parcel(Parcel.Gold, gold, Probability: 1), sack.Rarity)!);
        return new JsonObject { ["rarity"] = sack.Rarity.ToString(), ["parcels"] = parcels };
    }

    /// <summary>Gives the player an item from a sack, and describes it; null if the player already owns all items of its type.</summary>
    private JsonObject? Fill(AccountWork work, Parcel parcel, Rarity sack)
    {
        if (parcel.IsCurrency) Wallet.Change(work, parcel.Type, parcel.Amount, $"{sack} sack");
        var shortCode = parcel.Type switch
        {
            Parcel.Chips or Parcel.Gold => $"currency_{parcel.Type}",
            Parcel.CardPack => Goods.CardPack(parcel.Rarity!.Value),
            _ => picker.Give(work, parcel.Type, parcel.Rarity),
        };
        if (shortCode is null) return null;

        var filled = new JsonObject { ["type"] = parcel.Type, ["amount"] = parcel.Amount };
        if (parcel.Rarity is { } rarity) filled["rarity"] = rarity.ToString();
        filled["shortCode"] = shortCode;
        if (parcel.Type == Parcel.CardPack) filled["cards"] = packs.Open(work, parcel.Rarity!.Value);
        return filled;
    }
}
