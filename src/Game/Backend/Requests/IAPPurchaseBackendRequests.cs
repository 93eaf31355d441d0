using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.BackendLink.Requests;

/// <summary>Sends the receipts of app stores to the service, which checks them and credits the purchase.</summary>
public sealed class IAPPurchaseBackendRequests : AbstractBackendRequset
{
    public void GooglePlay(string signature, string signedData, Action<HxServerIAPCurrencyPurchaseData>? iapDataCallback) =>
        Validate(new GooglePlayPurchase(signature, signedData), iapDataCallback);

    public void IosStore(string payload, bool isSandbox, Action<HxServerIAPCurrencyPurchaseData>? iapDataCallback) =>
        Validate(new IosPurchase(payload, isSandbox), iapDataCallback);

    private static void Validate(AccountRequest receipt, Action<HxServerIAPCurrencyPurchaseData>? iapDataCallback) => Send(receipt, reply =>
    {
        // Log only the reply, not the receipt: anybody who has a receipt can claim it.
        OnResponseRecieved(reply, "Purchase", null, null);
        iapDataCallback?.Invoke(GenericStoreResponse(reply));
    });

    private static HxServerIAPCurrencyPurchaseData GenericStoreResponse(AccountReply reply)
    {
        if (reply.Errors is { } errors) return new(false, 0, 0, errors.ToJsonString(), new HxServerData(errors).GetString("verificationError"));
        var added = new HxServerData(reply.CurrenciesAdded);
        return new(true, added.GetInt(CurrencyDataGold.Code) ?? 0, added.GetInt(CurrencyDataChips.Code) ?? 0, "", "");
    }
}
