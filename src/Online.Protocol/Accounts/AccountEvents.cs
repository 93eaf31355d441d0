namespace Faceoff.Online.Protocol.Accounts;

/// <summary>
/// The names of all events that a <see cref="NamedEvent"/> can carry, with their attributes and what comes back in the reply's "scriptData".
/// Numbers are whole and fit in 32 bits; flags are 1 and 0. An event without a word about the reply gets an empty one.
/// </summary>
public static class AccountEvents
{
    /// <summary>
    /// Saves the profile. Numbers, none below 0: "xp", "level", "icon", "favoriteHero" (255 for none), "FTUE_hasCompletedIntroTutorials",
    /// "FTUE_hasBeenGuidedToFirstGame", "FTUE_hasCompletedDeckTutorial", "lastDay" (on which the player was here). Texts:
    /// "customCardsDeck" and "speechBubbleIndexesActive" (lists of numbers as JSON), "actionCardBack", "seenCards". <see cref="Changed"/> and <see cref="XpGained"/> say what of it is new. Back comes what new levels have brought: the short code of each kind of sack, and how many.
    /// </summary>
    public const string SavePlayer = "player_save";

    /// <summary>
    /// In a saved profile: the names of the members that this game has changed since the last save, with a comma between them (text). Only they count, as
    /// the others may have been changed elsewhere.
    /// </summary>
    public const string Changed = "changed";

    /// <summary>In a saved profile: the XP that have been gained since the last save (number). Those in a reward aren't among them.</summary>
    public const string XpGained = "xpGained";

    /// <summary>
    /// Adds "delta" (number, also below 0) to the chips, for a "reason" (text) that the books remember. If that is more than any table pays, back comes the
    /// "delta" that was booked.
    /// </summary>
    public const string ChangeChips = "currency_chips_modify";

    /// <summary>The same for the gold.</summary>
    public const string ChangeGold = "currency_gold_modify";

    /// <summary>
    /// The "reason" for the chips that the house pays for an advert once an hour. They are refused within 50 minutes of the last ones. Whoever can't pay for
    /// any seat may watch another advert at any time, which has no reason of its own.
    /// </summary>
    public const string HourlyAdvert = "hourly advert";

    /// <summary>
    /// Asks for the "chips" (number) that the player had put into a hand or a tournament in "room" (text) when the service ended. It is refused
    /// to those who were gone before, unless they name the "line" (text) that they have lost there: then they are paid what "chipsByWords" (object) has for
    /// the number of words that the room has passed on from it. So are those who know of fewer "handsPaid" (number) than the table had paid by then. Whoever
    /// knows of more than the service has noted is due "chipsIfUnpaid" (number) in place of "chips". Back comes the "delta" that was booked.
    /// </summary>
    public const string ReturnStake = "currency_chips_returnStake";

    /// <summary>
    /// Opens a sack of "sackRarity" (text: Common, Rare, Epic or Legendary). Back comes "sackData": its "rarity" and its "parcels", each with "type",
    /// "amount", "shortCode" and perhaps "rarity". All of it belongs to the player already.
    /// </summary>
    public const string OpenSack = "ownedSack_redeem";

    /// <summary>The sack has been shown to the end. Back come the balances "chipsCompare" and "goldCompare", and "sacksOwned": short codes and counts.</summary>
    public const string SackShown = "ownedSack_successfullyRedeemed";

    /// <summary>
    /// Reports progress: "achievementBundle" (object) has a member for each goal, by its short code, with "value" (number) and "isProgression" (true:
    /// add the value; false: it is the new state).
    /// </summary>
    public const string Progress = "achievements_bundleList";

    /// <summary>
    /// Claims an earned goal, "achievementId" (text: its short code), and pays all of its reward. Back comes the same as for
    /// <see cref="SackShown"/>, and the cards and heroes among the reward, if any: "grantedGoods", a list of short codes.
    /// "grantedGold" (number) is what the player got in place of cards, who has them all.
    /// </summary>
    public const string Claim = "achievements_claim";

    /// <summary>Makes "missionId" (text: a short code) the player's mission.</summary>
    public const string StartMission = "missions_startMission";

    /// <summary>
    /// Asks for all weekly boards: the best "firstAmount" (number) of each, and the ranks around the player up to "totalAmount" (number) in all. Back
    /// comes for each board, by area and table type, "description_0_0" (ranks and their rewards) and "allData_0_0" with "first" and "data": lists of
    /// "rank", "userId", "userName", "amount" and "country" (two letters; empty if the player's game has named none).
    /// </summary>
    public const string AllLeaderboards = "leaderboards_getAll";

    /// <summary>
    /// Adds "amount" (number, not below 0) to the player's place on a board. Area and table type follow: "leaderboards_wonChips_0_0". "week" (number,
    /// may be left out) tells when it was won: for a minute after midnight the last one still counts.
    /// </summary>
    public const string WonChipsPrefix = "leaderboards_wonChips_";

    /// <summary>Changes the password from "OLD_PASS" to "NEW_PASS" (texts), and ends all other sessions.</summary>
    public const string ChangePassword = "player_password_change";

    /// <summary>Sets the account back to that of a new player.</summary>
    public const string Reset = "player_reset";

    /// <summary>Notes that an advert has been watched. The game pays the reward itself.</summary>
    public const string ClaimAdvert = "claimWatchAdReward";
}
