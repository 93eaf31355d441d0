namespace Faceoff.GameCore.Backend;

/// <content>How players get on.</content>
public sealed partial class AnalyticsManager
{
    public void LevelUp(int level) => HxDebug.LogSF("level_up {0}", level);

    public void ChangedHero(Hero hero) => HxDebug.LogSF("changed_hero {0}", hero);

    /// <summary>The player has bought something with gold.</summary>
    public void ItemAcquired(string context, int price, string item, int goldLeft, string kind) =>
        HxDebug.LogSF("item_acquired {0} {1} for {2} in {3}, {4} left", kind, item, price, context, goldLeft);

    /// <summary>The player has used up something that was bought with gold.</summary>
    public void ItemSpent(string context, int price, string item, int goldLeft, string kind) =>
        HxDebug.LogSF("item_spent {0} {1} worth {2} in {3}, {4} left", kind, item, price, context, goldLeft);

    /// <summary>A purchase for money has ended, well or not.</summary>
    public void IAPTransaction(string context, float price, string item, string itemType, string currency, string transactionId) =>
        HxDebug.LogSF("iap_transaction {0} {1} {2} for {3} {4}, {5}", context, itemType, item, price, currency, transactionId);

    public void ChangedIcon(int icon) => HxDebug.LogSF("changed_icon {0}", icon);

    public void SwindlerDeckEdited() => HxDebug.Log("swindler_deck_edited");

    public void AchievementUnlocked(string achievementId) => HxDebug.LogSF("achievement_unlocked {0}", achievementId);

    public void MissionUnlocked(string missionID) => HxDebug.LogSF("mission_unlocked {0}", missionID);
}
