namespace Faceoff.GameCore.Backend;

/// <content>Events about the player's progress and purchases.</content>
public sealed partial class AnalyticsManager
{
    public void ScreenVisit(string screenName)
    {
        HxDEBUG_lastRecordedScreenVisit = screenName;
        RecordEvent(EventCode.screen_visit, ("screenName", screenName));
    }

    public void LevelUp(int level) => RecordEvent(EventCode.level_up, ("index", level));

    public void AchievementUnlocked(string achievementId) => RecordEvent(EventCode.achievement_unlocked, ("achievementId", achievementId));

    public void MissionUnlocked(string missionID) => RecordEvent(EventCode.mission_unlocked, ("missionId", missionID));

    public void ChangedHero(Hero hero) => RecordEvent(EventCode.changed_hero, ("hero", hero.ToString()));

    public void ChangedIcon(int icon) => RecordEvent(EventCode.changed_icon, ("iconId", icon));

    public void SwindlerDeckEdited() => RecordEvent(EventCode.swindler_deck_edited);

    /// <summary>Records that the player has connected the account to a social network.</summary>
    public void UserSignup(string authorizationNetwork) => RecordEvent(EventCode.user_signup, ("authorizationNetwork", authorizationNetwork));

    /// <summary>Records that the player has bought something with gold.</summary>
    public void ItemAcquired(string context, int price, string item, int goldLeft, string kind) =>
        RecordTrade(EventCode.item_acquired, context, price, item, goldLeft, kind);

    /// <summary>Records that the player has used up something that was bought with gold.</summary>
    public void ItemSpent(string context, int price, string item, int goldLeft, string kind) =>
        RecordTrade(EventCode.item_spent, context, price, item, goldLeft, kind);

    /// <summary>Records the end of a purchase for money, successful or not.</summary>
    public void IAPTransaction(string context, float price, string item, string itemType, string currency, string transactionId) => RecordEvent(
        EventCode.iap_transaction, ("transactionContext", context), ("price", price), ("itemId", item), ("itemType", itemType), ("level", currency),
        ("transactionId", transactionId));

    /// <summary>Records a trade with gold. In the records, gold counts as a soft currency, although players can pay money for it.</summary>
    private void RecordTrade(EventCode code, string context, float price, string item, float goldLeft, string kind) => RecordEvent(
        code, ("currencyType", "Soft"), ("transactionContext", context), ("amount", price), ("itemId", item), ("balance", goldLeft), ("itemType", kind),
        ("level", ""), ("transactionId", ""));
}
