/*
 * Fills the shared player data, goals and shop with sample values, then opens the collection book
 * at one tab. The pages differ only in their tab and, for missions, in the player's level. Show
 * must prepare all the data before it gets the book, because the book displays what the singletons
 * hold at that time. AddGoals is kept apart so that other exhibits can use the same goals.
 */
using System.Text.Json.Nodes;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the collection book, with an incomplete deck and some rewards to claim.</summary>
public sealed class Book(CardsViewerDialog.Viewing tab) : ShellExhibit
{
    /// <summary>
    /// The start of the short code decides whether a goal is a mission or an achievement, and its
    /// second part becomes the name. Face goes into the description, and Progress is set on the
    /// finished goal.
    /// </summary>
    private static readonly (string ShortCode, string Face, int Progress)[] Goals =
    [
        ("achievement_winHand_10_flush", "Rare", 7), ("achievement_winGames_250", "Common", 182), ("achievement_bustPlayers_25", "Common", 25),
        ("achievement_winChips_500000", "Epic", 318_400), ("achievement_ownHeroes_8", "Rare", 5), ("achievement_login_7", "Common", 7),
        ("achievement_winSitAndGo_20", "Legendary", 12), ("achievement_spendGold_500", "Epic", 340), ("achievement_getXp_1000", "Common", 20),
        ("mission_winGames_5_onTable1", "Common", 5), ("mission_winGames_10_onTable6", "Common", 6), ("mission_bustPlayers_5_onTable11", "Common", 0),
        ("mission_winGames_3_onTable16", "Common", 0), ("mission_bustPlayers_3_onTable1", "Common", 3), ("mission_winChips_20000_onTable6", "Common", 0),
        ("mission_getXp_500_onTable11", "Common", 0), ("mission_winChips_250000_onTable16", "Common", 0), ("mission_getXp_1000_onTable1", "Common", 640),
    ];

    public Book()
        : this(CardsViewerDialog.Viewing.ActionCards)
    {
    }

    public override string Name => tab == CardsViewerDialog.Viewing.ActionCards ? nameof(Book) : nameof(Book) + tab;

    public override float BestMoment => 1.5f;

    protected override IEnumerable<Exhibit> Pages =>
    [
        this, new Book(CardsViewerDialog.Viewing.Achievements), new Book(CardsViewerDialog.Viewing.Missions), new Book(CardsViewerDialog.Viewing.Lore),
        new Book(CardsViewerDialog.Viewing.ActionCardsBack),
    ];

    protected override void Show(UiRoot root)
    {
        PlayerData.FTUE_HasCompletedDeckTutorial = true;
        // The missions page gets a player of level 12, the others one of level 6.
        PlayerData.SyncProgressFromServer(0, tab == CardsViewerDialog.Viewing.Missions ? 12 : 6);
        PlayerData.customCardsDeck.Clear();
        // One card fewer than the minimum keeps the deck incomplete.
        PlayerData.customCardsDeck.AddRange(PlayerData.UnlockedCards.Take(GameConstants.MINIMUM_ACTION_CARDS_IN_CUSTOM_DECK - 1));
        // The left side is evaluated first, so the goals are already there when GetDataAt looks up
        // the mission at index 1.
        AddGoals().CurrentMission = AchievementsAndMissionsManager.Instance.missions.GetDataAt(1);
        // Each hero's short code gets the same amount, 250. The enum's values include Hero.MAX, so
        // that gets an entry too.
        IAPShop.Instance.purchaser.GetVirtualGoodsFromBackend(
            Enum.GetValues<Hero>().ToDictionary(static hero => HxServerVirtualGoods.ShortCode(HxServerVirtualGoods.HeroPrefix, hero), static _ => 250));
        PlayerData.boughtHeroes.Add((int)Hero.Cowgirl);
        // Build the banner for the collection book's messages.
        Interface.Get<NotificationBanner>();
        var book = Interface.Get<CardsViewerDialog>();
        book.OnShowMsg();
        if (tab != CardsViewerDialog.Viewing.ActionCards) book.SwitchView(tab);
    }

    /// <summary>Adds achievements and missions, some of them partly completed.</summary>
    internal static MissionsHelper AddGoals()
    {
        var (achievements, missions) = (AchievementsAndMissionsManager.Instance.achievements, AchievementsAndMissionsManager.Instance.missions);
        // The lists belong to a singleton and outlive the exhibit; without clearing them, goals
        // from an earlier page would remain.
        achievements.Clear();
        missions.Clear();
        foreach (var (shortCode, face, progress) in Goals)
        {
            var isMission = shortCode.StartsWith(missions.name, StringComparison.Ordinal);
            // Imitates the server's data: "achievement_winHand_10_flush" gets the name "goal
            // winHand" and the description "Rare|1Sack-Rare_25Gold". A short code without an
            // underscore would throw here.
            var entry = new ServerAchievement(new(new JsonObject
            {
                ["shortCode"] = shortCode, ["name"] = "goal " + shortCode.Split('_')[1], ["description"] = face + "|1Sack-Rare_25Gold",
            }));
            if (isMission) missions.AddToDataFromServer(entry);
            else achievements.AddToDataFromServer(entry);
            // The goal can be looked up only after its entry has been added. Just two goals count
            // as claimed; others, such as "achievement_bustPlayers_25" at 25, stay unclaimed.
            AchievementData goal = isMission ? missions.GetData(shortCode)! : achievements.GetData(shortCode)!;
            (goal.progress, goal.isClaimed) = (progress, shortCode is "achievement_login_7" or "mission_winGames_5_onTable1");
        }

        return missions;
    }
}
