/*
 * Hands a store's proof of purchase and the caller's callback unchanged to the backend's purchase
 * requests, and keeps no state between calls.
 */
using Faceoff.GameCore.BackendLink.Requests;

namespace Faceoff.GameCore.Backend;

/// <summary>Sends the receipts of app stores to the service.</summary>
public sealed class HxServerIAPPurchase
{
    /// <summary>
    /// Looked up anew on each use, so the BackendManager must have its eventHandler before a
    /// receipt is sent.
    /// </summary>
    private static IAPPurchaseBackendRequests Requests => BackendManager.Instance.eventHandler.iapPurchaseBackendRequests;

    public void GooglePlay(string signature, string signedData, Action<HxServerIAPCurrencyPurchaseData>? onResult) =>
        Requests.GooglePlay(signature, signedData, onResult);

    public void IosStore(string receipt, bool isSandbox, Action<HxServerIAPCurrencyPurchaseData>? onResult) =>
        Requests.IosStore(receipt, isSandbox, onResult);
}
