/*
 * Takes an account request through one transaction and returns the reply as JSON text. Answer
 * first lets Prepare do the slow password work and build a step, then opens the transaction, looks
 * for an earlier answer, and runs the step through Apply, which turns refusals into error replies.
 * Dispatch picks the handler by the request's type, and Run does the same for named events by
 * their key. Tell adds the balances last. Handlers only work inside the given transaction and
 * never commit: that is left to Answer.
 */
using System.Text.Json.Nodes;
using Faceoff.Online.Content;
using Faceoff.Online.Economy;
using Faceoff.Online.Protocol;
using Faceoff.Online.Protocol.Accounts;
using Faceoff.Online.Storage;

namespace Faceoff.Online.Accounts;

/// <summary>
/// Answers the requests of signed-in players. Stores the changes and the answer in one transaction: if a request comes again, the game gets the same answer,
/// and nothing changes.
/// </summary>
public sealed class AccountRules(
    Database database, TimeProvider clock, GameContent content, AccountReport report, SignInDesk signIn, Profile profile,
    GoodsShop shop, ReceiptDesk receipts, SackOpener sacks, GoalKeeper goals, LeaderboardKeeper leaderboards, WeekChange weeks, HouseLimits limits, House house,
    ISocialNetwork socialNetwork)
{
    /// <summary>The most characters of a reason for changed chips or gold.</summary>
    private const int LongestReason = 100;

    /// <summary>
    /// Counts for the device's system and its push id separately, in characters.
    /// </summary>
    private const int LongestTarget = 500;
    private const int MostTargets = 10;

    /// <summary>
    /// Returns the reply as JSON text. Database errors and refusals with the code Busy leave as
    /// exceptions before the commit, so no answer is stored and the game can send the same request
    /// again.
    /// </summary>
    public string Answer(string accountId, AccountRequest request, Session? session = null)
    {
        // Must come before the transaction opens, or a slow password check would hold it open.
        var step = Prepare(accountId, request, session);
        var isQuestion = OnlyAsks(request);
        // A question gets a transaction that is never committed, and its answer isn't stored. A
        // request listed in OnlyAsks must therefore not write anything.
        using var transaction = isQuestion ? database.Look() : database.Begin(accountId);
        var work = new AccountWork(transaction, accountId, request.Id, clock.GetUtcNow()) { Session = session };
        if (isQuestion) return Tell(work, Apply(work, step));

        var answers = new LastAnswers(work);
        // A repeated request stops here without running its step. Only the balances are read anew,
        // so they may differ from those in the first reply.
        if (answers.Find() is { } earlier) return Tell(work, JsonNode.Parse(earlier)!.AsObject());
        var reply = Apply(work, step);
        // Stored before Tell adds the balances, so that a repeated answer doesn't bring back old
        // ones. Refusals are stored as well: the same request gets the same refusal.
        answers.Add(reply.ToJsonString());
        // Tell reads the balances through the transaction, so it has to run before the commit.
        var text = Tell(work, reply);
        transaction.Commit();
        return text;
    }

    /// <summary>Whether the request changes nothing.</summary>
    public static bool OnlyAsks(AccountRequest request) =>
        request is AccountDetails or AchievementList or LeaderboardList or LeaderboardData or NamedEvent { EventKey: AccountEvents.AllLeaderboards };

    /// <summary>Whether a password has to be checked, which takes long.</summary>
    public static bool ChecksPassword(AccountRequest request) => request is NamedEvent { EventKey: AccountEvents.ChangePassword };

    /// <summary>Returns the function that answers the request in the transaction. Checks passwords before the transaction, as this takes long.</summary>
    private Func<AccountWork, JsonObject> Prepare(string accountId, AccountRequest request, Session? session)
    {
        // Nothing runs yet: the work waits until Answer calls the step within the transaction.
        if (!ChecksPassword(request)) return work => Dispatch(work, request);
        try
        {
            var attributes = new EventAttributes(((NamedEvent)request).Attributes);
            // Checks the passwords now and returns the function that stores the new one later.
            var replace = signIn.PrepareChange(accountId, attributes.Text("OLD_PASS"), attributes.Text("NEW_PASS"), session?.Device ?? "");
            return work =>
            {
                replace(work);
                return [];
            };
        }
        catch (RefusedException refusal)
        {
            // The refusal is kept for the step instead of thrown here. If a password change
            // succeeded but its reply got lost, the repeated request may fail this check, as the
            // old password no longer fits; Answer then finds the stored success and never runs
            // this step.
            return _ => throw refusal;
        }
    }

    /// <summary>Adds the current balances to every answer: other machines of the player may have changed them.</summary>
    private static string Tell(AccountWork work, JsonObject reply)
    {
        reply["currencies"] = new JsonObject(Wallet.Balances(work).Select(static balance => KeyValuePair.Create<string, JsonNode?>(balance.Key, balance.Value)));
        return reply.ToJsonString();
    }

    /// <exception cref="RefusedException">The service can't answer the request yet. The game has to send the request again.</exception>
    private static JsonObject Apply(AccountWork work, Func<AccountWork, JsonObject> step)
    {
        // Marks the point to which a refusal takes the transaction back. The transaction itself
        // stays usable, so that Answer can still store the error reply and commit it.
        work.Transaction.Mark();
        try
        {
            return step(work);
        }
        catch (RefusedException refusal) when (refusal.Code != AccountErrors.Busy)
        {
            // Undoes what the step had already written. For example, a request with a valid name
            // and an unknown language updates the name first; the refusal of the language then
            // takes the name back, too.
            work.Transaction.TakeBack();
            return new JsonObject { ["errors"] = refusal.Errors };
        }
    }

    /// <summary>
    /// A new kind of request needs a case here, and an entry in OnlyAsks if it only reads;
    /// otherwise it is refused as unknown, or treated as a change.
    /// </summary>
    private JsonObject Dispatch(AccountWork work, AccountRequest request)
    {
        switch (request)
        {
            case AccountDetails:
                return report.Describe(work);
            case ChangeUserDetails change:
                return Change(work, change);
            case BuyVirtualGoods order:
                return shop.Buy(work, order);
            case GooglePlayPurchase purchase:
                return receipts.Credit(work, purchase.SignedData, purchase.Signature);
            case IosPurchase purchase:
                return receipts.Credit(work, purchase.Receipt);
            case SocialConnect connect:
                return Connect(work, connect.AccessToken);
            case PushRegistration target:
                Register(work, target);
                return [];
            // Has to stand before the general case for MessageReceived, which would match these
            // requests as well.
            case MessageReceived { TakesReward: true } answer:
                return new JsonObject { ["scriptData"] = weeks.TakeReward(work, answer.MessageId) };
            case MessageReceived received:
                Outbox.Confirm(work, received.MessageId);
                return [];
            case AchievementList:
                return new JsonObject { ["achievements"] = goals.List(work) };
            case LeaderboardList:
                return new JsonObject { ["scriptData"] = new JsonObject { ["leaderboards"] = leaderboards.List() } };
            case LeaderboardData board:
                return new JsonObject { ["scriptData"] = leaderboards.One(work, board) };
            case NamedEvent named:
                var scriptData = Run(work, named.EventKey, new EventAttributes(named.Attributes));
                // An event without results gets a reply without scriptData.
                return scriptData.Count == 0 ? [] : new JsonObject { ["scriptData"] = scriptData };
            default:
                throw new RefusedException(AccountErrors.Unknown, "There is no such request.");
        }
    }

    /// <summary>
    /// Returns the content of scriptData; an empty object means that there is nothing to tell.
    /// </summary>
    private JsonObject Run(AccountWork work, string eventKey, EventAttributes attributes)
    {
        switch (eventKey)
        {
            case AccountEvents.SavePlayer:
                return profile.Save(work, attributes);
            case AccountEvents.ChangeChips:
                return Change(work, Wallet.Chips, attributes);
            case AccountEvents.ChangeGold:
                return Change(work, Wallet.Gold, attributes);
            case AccountEvents.ReturnStake:
                return new JsonObject { ["delta"] = house.ReturnStake(work, new(attributes)) };
            case AccountEvents.OpenSack:
                return sacks.Redeem(work, attributes.Text("sackRarity"));
            case AccountEvents.SackShown:
                return SackOpener.Confirm(work);
            case AccountEvents.Progress:
                goals.Progress(work, attributes.Object("achievementBundle"));
                return [];
            case AccountEvents.Claim:
                return goals.Claim(work, attributes.Text("achievementId"));
            case AccountEvents.StartMission:
                goals.StartMission(work, attributes.Text("missionId"));
                return [];
            case AccountEvents.AllLeaderboards:
                return leaderboards.All(work, attributes.Number("firstAmount", least: 0), attributes.Number("totalAmount", least: 0));
            case AccountEvents.Reset:
                Reset(work);
                return [];
            case AccountEvents.ClaimAdvert:
                // Nothing to do: the game claims the reward with other requests.
                return [];
            // The rest of the key after the prefix varies, so the whole key goes to the
            // leaderboards. The week is optional and passed on as null if missing.
            case var post when post.StartsWith(AccountEvents.WonChipsPrefix, StringComparison.Ordinal):
                leaderboards.Post(work, post, attributes.Number("amount", least: 0), attributes.Has("week") ? attributes.Number("week") : null);
                return [];
            default:
                throw new RefusedException(AccountErrors.Unknown, "There is no such event.");
        }
    }

    /// <summary>
    /// Changes chips or gold by the amount that the house limits allow. If the game asks for 500
    /// and 200 are payable, the wallet changes by 200 and the reply holds a delta of 200; if all is
    /// payable, the reply is empty.
    /// </summary>
    private JsonObject Change(AccountWork work, string currency, EventAttributes attributes)
    {
        var asked = attributes.Number("delta");
        var delta = limits.Payable(currency, asked);
        var reason = PlainLine.Of(attributes.Text("reason", LongestReason));
        // Noted whatever the amount, even if the limits leave nothing to pay.
        if (reason == AccountEvents.HourlyAdvert) HourlyAdvert.Note(work);
        Wallet.Change(work, currency, delta, reason);
        return delta == asked ? [] : new JsonObject { ["delta"] = delta };
    }

    /// <summary>
    /// A value that is null stays as it is, so a request can change the name, the language or both.
    /// </summary>
    private JsonObject Change(AccountWork work, ChangeUserDetails change)
    {
        if (change.DisplayName is { } displayName)
        {
            if (!SignInDesk.IsName(displayName)) throw new RefusedException(AccountErrors.Unknown, "The name is too long, or not one line.");
            work.Transaction.Run("UPDATE accounts SET display_name = @displayName WHERE id = @AccountId", new { work.AccountId, displayName });
        }

        // Only a new language has something to send back: the speech bubbles in that language.
        if (change.Language is not { } language) return [];
        if (!Languages.Known(language)) throw new RefusedException(AccountErrors.Unknown, "The game does not speak this language.");
        work.Transaction.Run("UPDATE accounts SET language = @language WHERE id = @AccountId", new { work.AccountId, language });
        return new JsonObject { ["scriptData"] = new JsonObject { ["speechBubbleData"] = report.SpeechBubbles(language) } };
    }

    /// <summary>
    /// Ties a social log-in to this account. One log-in belongs to one account at most, while
    /// connecting the same one again is harmless and a different one replaces the former.
    /// </summary>
    private JsonObject Connect(AccountWork work, string accessToken)
    {
        var socialId = socialNetwork.Find(accessToken) ?? throw new RefusedException(AccountErrors.Credentials, "The social network does not know this log-in.");
        var owner = work.Transaction.First<string>("SELECT id FROM accounts WHERE social_id = @socialId", new { socialId });
        if (owner is not null && owner != work.AccountId) throw new RefusedException(AccountErrors.Taken, "This log-in belongs to another account.");
        work.Transaction.Run("UPDATE accounts SET social_id = @socialId WHERE id = @AccountId", new { work.AccountId, socialId });
        return new JsonObject { ["userId"] = work.AccountId };
    }

    /// <summary>
    /// Stores a device for push notifications. If the account has too many devices, first deletes them all: each registers again when the game starts there.
    /// </summary>
    private static void Register(AccountWork work, PushRegistration target)
    {
        if (target.DeviceOs.Length > LongestTarget || target.PushId.Length > LongestTarget) throw new RefusedException(AccountErrors.Unknown, "This is no device.");
        // Runs before the insert, so the new device survives. With nine devices stored, nothing is
        // deleted and the new one is the tenth; with ten, all go and only the new one remains.
        work.Transaction.Run(
            "DELETE FROM notification_targets WHERE account_id = @AccountId AND (SELECT COUNT(*) FROM notification_targets WHERE account_id = @AccountId) >= @MostTargets",
            new { work.AccountId, MostTargets });
        work.Transaction.Run(
            "INSERT INTO notification_targets (account_id, device_os, push_id) VALUES (@AccountId, @DeviceOs, @PushId) ON CONFLICT DO NOTHING",
            new { work.AccountId, target.DeviceOs, target.PushId });
    }

    /// <summary>
    /// Puts the player's progress back to the start, but keeps the user name and the social log-in,
    /// so that the player can still sign in to the same account.
    /// </summary>
    private void Reset(AccountWork work)
    {
        // Table names can't be SQL parameters, so they are put into the text; they come only from
        // this fixed list.
        foreach (var table in (string[])["goods", "goals", "sack_openings", "week_totals", "messages"])
            work.Transaction.Run($"DELETE FROM {table} WHERE account_id = @AccountId", new { work.AccountId });
        work.Transaction.Run(
            "UPDATE accounts SET profile = NULL, rewarded_level = 1, current_mission = '', display_name = '', language = '' WHERE id = @AccountId",
            new { work.AccountId });
        // The wallet takes differences, not totals: with 1500 chips and a start value of 1000, the
        // change is -500. The house limits don't apply here.
        Wallet.Change(work, Wallet.Chips, content.NewAccount.StartChips - Wallet.Balance(work, Wallet.Chips), "account reset");
        Wallet.Change(work, Wallet.Gold, content.NewAccount.StartGold - Wallet.Balance(work, Wallet.Gold), "account reset");
    }
}
