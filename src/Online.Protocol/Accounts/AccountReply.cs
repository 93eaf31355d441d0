using System.Text.Json;
using System.Text.Json.Nodes;

namespace Faceoff.Online.Protocol.Accounts;

/// <summary>The service's answer to one <see cref="AccountRequest"/>.</summary>
public sealed class AccountReply
{
    private const string TokenKey = "authToken";

    // A reply in which a name has more characters than this is invalid.
    private const int LongestName = 200;

    /// <exception cref="JsonException">The text is no valid reply, or something in it is too long.</exception>
    public AccountReply(string text)
    {
        if (text.Length > WireProtocol.LongestReply) throw new JsonException("The reply is too long.");
        Text = text;
        Data = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("A reply is a JSON object.");
        if (Math.Max(UserName.Length, DisplayName.Length) > LongestName) throw new JsonException("The name is too long.");
    }

    /// <summary>The whole reply as JSON text. After a sign-in it holds the session token: log <see cref="LogText"/> instead.</summary>
    public string Text { get; }

    /// <summary>The reply as text for the log, without the session token.</summary>
    public string LogText
    {
        get
        {
            if (!Data.ContainsKey(TokenKey)) return Text;
            var copy = Data.DeepClone().AsObject();
            copy.Remove(TokenKey);
            return copy.ToJsonString();
        }
    }

    public JsonObject Data { get; }

    public bool HasErrors => Errors is not null;

    public JsonObject? Errors => Data["errors"] as JsonObject;

    /// <summary>One of <see cref="AccountErrors"/>, empty without errors.</summary>
    public string ErrorCode => Errors?["error"]?.GetValue<string>() ?? "";

    /// <summary>The data that belong to one kind of event or request; null if there are none.</summary>
    public JsonObject? ScriptData => Data["scriptData"] as JsonObject;

    /// <summary>After a sign-in or social connect: the account's id.</summary>
    public string UserId => Data["userId"]?.GetValue<string>() ?? "";

    /// <summary>After a sign-in: the session token, which also opens the room service.</summary>
    public string AuthToken => Data[TokenKey]?.GetValue<string>() ?? "";

    /// <summary>Only in the reply to <see cref="AccountDetails"/>: the name to log in with; empty if the service sends none.</summary>
    public string UserName => Data["userName"]?.GetValue<string>() ?? "";

    /// <summary>Only in the reply to <see cref="AccountDetails"/>: the player's name; empty until chosen.</summary>
    public string DisplayName => Data["displayName"]?.GetValue<string>() ?? "";

    /// <summary>
    /// The balances after the request, under "chips" and "gold". Every answer to a signed-in player has them; older services only send them with the
    /// account details.
    /// </summary>
    public JsonObject Currencies => Member("currencies");

    /// <summary>Only in the reply to <see cref="AccountDetails"/>: how many the player owns of each item, by the item's short code.</summary>
    public JsonObject VirtualGoods => Member("virtualGoods");

    /// <summary>After a purchase: the bought items, each with "shortCode" and "quantity".</summary>
    public JsonArray BoughtItems => Data["boughtItems"] as JsonArray ?? [];

    /// <summary>After a purchase: the currency paid with.</summary>
    public string CurrencyShortCode => Data["currencyShortCode"]?.GetValue<string>() ?? "";

    /// <summary>After a purchase: the amount paid.</summary>
    public long CurrencyConsumed => Data["currencyConsumed"]?.GetValue<long>() ?? 0;

    /// <summary>After a store receipt: the amounts credited, under "chips" and "gold"; what was not credited is absent.</summary>
    public JsonObject CurrenciesAdded => Member("currenciesAdded");

    /// <summary>After a request for the achievements: every goal, with "shortCode", "name", "description" and "earned".</summary>
    public JsonArray Achievements => Data["achievements"] as JsonArray ?? [];

    public static AccountReply Failure(string code, string message) =>
        new(new JsonObject { ["errors"] = new JsonObject { ["error"] = code, ["message"] = message } }.ToJsonString());

    private JsonObject Member(string name) => Data[name] as JsonObject ?? [];
}
