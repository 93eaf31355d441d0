/*
 * Sends a store receipt's payload to the server, and passes the answer on to the inherited
 * OnProcessPurchaseResult.
 */
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>Handles purchases from a store whose receipts only the store itself can read.</summary>
public sealed class IosPurchaser : Purchaser
{
    /// <summary>
    /// Code 4 has no entry, so a lookup must allow for a missing key.
    /// </summary>
    protected override IReadOnlyDictionary<int, string> ValidationErrorReports { get; } = new Dictionary<int, string>
    {
        [1] = "No matching virtual good can be found",
        [2] = "The Apple servers failed to verify the receipt",
        [3] = "There was an error connecting to the Apple server",
        [5] = "The transaction_id has been processed before",
    };

    /// <summary>
    /// Only the receipt's "Payload" field is sent. The callback captures the purchase, so that the
    /// answer is handled together with the purchase it belongs to.
    /// </summary>
    protected override void ProcessPurchaseOnThisPlatform(StorePurchase purchase) => HxServerManager.Instance.iapPurchase.IosStore(
        new HxServerData(purchase.Receipt).GetString("Payload"), isSandbox: true, iapData => OnProcessPurchaseResult(purchase, iapData));
}
