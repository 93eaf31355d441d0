/*
 * Builds one JSON object from the account's row, its belongings, its saved profile and goals, and
 * the game content that is the same for all players. Describe reads everything through the
 * caller's transaction, so the parts fit together. The helpers below it only turn content into
 * JSON, and SpeechBubbles also serves a change of language in AccountRules.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.Online.Accounts;

/// <summary>Writes the account details, from which the game rebuilds everything it knows about the player.</summary>
public sealed class AccountReport(GameContent content, GoalKeeper goals)
{
    /// <summary>
    /// The account must exist, as its row is used without a check for null.
    /// </summary>
    public JsonObject Describe(AccountWork work)
    {
        var account = work.Transaction.First<Row>(
            """
            SELECT user_name AS UserName, display_name AS DisplayName, language AS Language, device_language AS DeviceLanguage, social_id AS SocialId
            FROM accounts WHERE id = @AccountId
            """,
            new { work.AccountId })!;
        // An account without a chosen language reports "undefined", but its speech bubbles follow
        // the device's language.
        var scriptData = new JsonObject
        {
            ["language"] = account.Language == "" ? "undefined" : account.Language,
            ["w"] = GameWeek.Of(work.Now),
            ["serverTicks"] = work.Ticks,
            ["virtualGoodsAllData"] = Map(content.GoodsPrices),
            ["virtualGoodsCurrancyPacks"] = Map(content.Prices.Packs.Select(pack => KeyValuePair.Create(pack.Key, pack.Value.Amount))),
            ["sackProbabilityData"] = SackOdds(),
            ["speechBubbleData"] = SpeechBubbles(account.Language == "" ? account.DeviceLanguage : account.Language),
            ["allAchievements"] = goals.List(work),
        };
        // The key is only there if a sack opening was interrupted.
        if (SackOpener.Interrupted(work) is { } sack) scriptData["openingSack"] = sack;
        // Without a saved profile, playerData is left out altogether rather than sent empty.
        if (Profile.Load(work) is { } playerData)
        {
            goals.Describe(work, playerData);
            playerData["hasPreviouslyConnectedFaceBookAccount"] = account.SocialId is not null;
            scriptData["playerData"] = playerData;
        }

        return new JsonObject
        {
            ["userId"] = work.AccountId,
            ["userName"] = account.UserName,
            ["displayName"] = account.DisplayName,
            ["virtualGoods"] = Map(Belongings.All(work)),
            ["scriptData"] = scriptData,
        };
    }

    /// <summary>
    /// Every language but Italian gets the English text, also an empty or unknown one.
    /// </summary>
    public JsonArray SpeechBubbles(string language) => new([.. content.SpeechBubbles.Select(bubble => new JsonObject
    {
        ["text"] = language == Languages.Italian ? bubble.Italian : bubble.English,
        ["animationID"] = bubble.AnimationId,
    })]);

    private static JsonObject Map(IEnumerable<KeyValuePair<string, int>> numbers) =>
        new(numbers.Select(entry => KeyValuePair.Create<string, JsonNode?>(entry.Key, entry.Value)));

    /// <summary>
    /// The rarity is the key, so no two sacks may share one.
    /// </summary>
    private JsonObject SackOdds() => new(content.Sacks.Select(sack => KeyValuePair.Create<string, JsonNode?>(
        sack.Rarity.ToString(),
        new JsonObject { ["rarity"] = sack.Rarity.ToString(), ["parcels"] = new JsonArray([.. sack.Parcels.Select(Odds)]) })));

    private JsonObject Odds(Parcel parcel)
    {
        var odds = new JsonObject { ["type"] = parcel.Type, ["amount"] = parcel.Amount };
        if (parcel.Rarity is { } rarity) odds["rarity"] = rarity.ToString();
        // Only these three types carry a spare value, looked up by type and rarity.
        if (parcel.Type is Parcel.ActionCard or Parcel.Hero or Parcel.SpeechBubble) odds["spare"] = content.WorthOf(parcel.Type, parcel.Rarity);
        // Sent as text, with a point as the decimal separator whatever the server's culture.
        odds["probability"] = parcel.Probability.ToString(CultureInfo.InvariantCulture);
        return odds;
    }

    private sealed record Row(string? UserName, string DisplayName, string Language, string DeviceLanguage, string? SocialId);
}
