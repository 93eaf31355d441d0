/*
 * Unwraps a store receipt and has the server check it. The signature and the signed text go to
 * `GooglePlay`, and the answer goes to `OnProcessPurchaseResult` together with the purchase it
 * belongs to.
 */
using Faceoff.Online.Protocol.Store;

namespace Faceoff.GameCore.Economy;

/// <summary>Handles purchases from a store that signs the text of each receipt, as the service's own test store does.</summary>
public sealed class AndroidPurchaser : Purchaser
{
    protected override IReadOnlyDictionary<int, string> ValidationErrorReports { get; } = new Dictionary<int, string>
    {
        [1] = "No matching virtual good can be found",
        [2] = "The signature does not match the signed data",
        [3] = "There was an error connecting to the google play service",
        [4] = "The google play public key is not configured against the game",
        [5] = "The orderId in the signedData has previously been processed",
    };

    protected override void ProcessPurchaseOnThisPlatform(StorePurchase purchase)
    {
        // The receipt's "Payload" is itself a string of JSON, so it is parsed a second time to
        // reach "signature" and "json".
        var payload = new HxServerData(new HxServerData(purchase.Receipt).GetString("Payload"));
        HxServerManager.Instance.iapPurchase.GooglePlay(
            payload.GetString("signature"), payload.GetString("json"), iapData => OnProcessPurchaseResult(purchase, iapData));
    }
}
