namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// The names of all events that a <see cref="NamedEvent"/> can carry, with their attributes and the "scriptData" of the reply.
/// Numbers are whole and fit in 32 bits; flags are 1 and 0. Where no reply is mentioned, it is empty.
/// </summary>
public static class AccountEvents
{
    /// <summary>
    /// Saves the profile. Numbers, none below 0: "xp", "level", "icon", "favoriteHero" (255 for none), "FTUE_hasCompletedIntroTutorials",
    /// "FTUE_hasBeenGuidedToFirstGame", "FTUE_hasCompletedDeckTutorial", "lastDay" (on which the player was here). Texts:
    /// "customCardsDeck" and "speechBubbleIndexesActive" (lists of numbers as JSON), "actionCardBack", "seenCards". Two more attributes:
    /// <see cref="Changed"/> and <see cref="XpGained"/>. The reply has the sacks that the player gets for new levels: short codes and counts.
    /// </summary>
    public const string SavePlayer = "player_save";

    /// <summary>
    /// In a saved profile: the names of the values that this game has changed since the last save, separated by commas (text). Only these values are saved, as
    /// a game on another machine may have changed the others.
    /// </summary>
    public const string Changed = "changed";

    /// <summary>In a saved profile: the XP gained since the last save, without those from rewards (number).</summary>
    public const string XpGained = "xpGained";

    /// <summary>
    /// Adds "delta" (number, also below 0) to the chips, and stores the "reason" (text) in the ledger. If "delta" is above the most that a table can pay, only
    /// this limit is booked, and the reply has it as "delta".
    /// </summary>
    public const string ChangeChips = "currency_chips_modify";

    /// <summary>Adds to the gold, like <see cref="ChangeChips"/> to the chips.</summary>
    public const string ChangeGold = "currency_gold_modify";

    /// <summary>
    /// The "reason" for the chips that the player gets for an advert once an hour. The service refuses them if the last ones are less than 50 minutes old.
    /// </summary>
    public const string HourlyAdvert = "hourly advert";

    /// <summary>
    /// Asks for the chips that a player had in the room "room" (text) when the connection "line" (text) was lost. The reply has the amount as "delta". The
    /// request has an amount for each case, as only the service knows what has happened since. "chipsByWords" (object): the table has gone on. For example,
    /// {"0": 200, "12": 0} means 200 chips, but none if the player's 12th message, which announced a bet, has arrived. "chips" (number): the service has
    /// stopped. "chipsIfUnpaid" (number): the service has stopped before it stored that the last pot was paid. It has then stored fewer paid pots than the
    /// player's game knows of: "handsPaid" (number).
    /// </summary>
    public const string ReturnStake = "currency_chips_returnStake";

    /// <summary>
    /// Opens a sack of "sackRarity" (text: Common, Rare, Epic or Legendary), and gives the player all that is in it. The reply has "sackData": its "rarity" and
    /// its "parcels", each with "type", "amount", "shortCode" and perhaps "rarity".
    /// </summary>
    public const string OpenSack = "ownedSack_redeem";

    /// <summary>
    /// Tells the service that the player has seen all that was in the opened sack. The reply has the balances "chipsCompare" and "goldCompare", and
    /// "sacksOwned" (object): the short code of each kind of sack, and how many the player has.
    /// </summary>
    public const string SackShown = "ownedSack_successfullyRedeemed";

    /// <summary>
    /// Reports progress: "achievementBundle" (object) has a member for each goal, by its short code, with "value" (number) and "isProgression" (true:
    /// add the value; false: it is the new state).
    /// </summary>
    public const string Progress = "achievements_bundleList";

    /// <summary>
    /// Claims the reward of an earned goal, "achievementId" (text: its short code). The reply is like that to <see cref="SackShown"/>. In addition,
    /// "grantedGoods" (list of short codes) names the cards and heroes in the reward, and "grantedGold" (number) is the gold that a player who already has all
    /// cards gets instead.
    /// </summary>
    public const string Claim = "achievements_claim";

    /// <summary>Makes "missionId" (text: a short code) the player's mission.</summary>
    public const string StartMission = "missions_startMission";

    /// <summary>
    /// Asks for all weekly leaderboards. "firstAmount" (number) is how many of the best players to list. "totalAmount" (number) is how many to list in all,
    /// with those around the player's own rank. The reply has two values for each leaderboard, such as "description_0_0" (ranks and their rewards) and
    /// "allData_0_0": the two numbers are the area and the table type. In "allData_0_0", "first" lists the best players, and "data" those around the player,
    /// each with "rank", "userId", "userName", "amount" and "country" (two letters; empty if the player's game has named none).
    /// </summary>
    public const string AllLeaderboards = "leaderboards_getAll";

    /// <summary>
    /// Adds "amount" (number, not below 0) to the player's total on a weekly leaderboard. The leaderboard's area and table type are appended to this name:
    /// "leaderboards_wonChips_0_0". "week" (number, optional) is the week in which the chips were won. If that week ended less than a minute ago, the chips
    /// still count for it.
    /// </summary>
    public const string WonChipsPrefix = "leaderboards_wonChips_";

    /// <summary>Changes the password from "OLD_PASS" to "NEW_PASS" (texts), and ends all other sessions.</summary>
    public const string ChangePassword = "player_password_change";

    /// <summary>Sets the account back to that of a new player.</summary>
    public const string Reset = "player_reset";

    /// <summary>Notes that an advert has been watched. The game claims the reward with other requests.</summary>
    public const string ClaimAdvert = "claimWatchAdReward";
}
