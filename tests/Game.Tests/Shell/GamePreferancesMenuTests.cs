/*
 * Checks how the menu moves between areas, which stakes it offers and which table it picks for
 * them. The constructor builds the menu with its assets and managers and lets it start. Tests then
 * change the area, the chips or the current mission, and read the labels or call
 * FindSuitableTable.
 */
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Tests.Shell;

public class GamePreferancesMenuTests : GameRun
{
    private readonly GamePreferancesMenu menu;

    public GamePreferancesMenuTests()
    {
        GameAssets.AddTo(World.Resources);
        UiRoot.Create();
        var managers = new SceneObject("Managers");
        managers.Add<StateManager>();
        managers.Add<MultiplayerManager>();
        menu = new GamePreferancesMenuLook().Build(new SceneObject("Menus"));
        menu.Object.IsActive = true;
        Play(2);
    }

    [Fact]
    public void The_areas_go_round_in_both_directions_and_the_last_one_is_remembered()
    {
        // Areas run from 0 to 3. One step left from 0 wraps to 3, and the two steps right that
        // follow go through 0 to 1.
        Click("Arrow Left");
        Assert.Equal((3, 3), (menu.currentArea, GamePreferancesMenu.AreaPrefs));
        Assert.Equal(["100k", "300k", "500k"], menu.cashGameButtonsLabels.Select(static label => label.Text));
        Click("Arrow Right");
        Click("Arrow Right");
        Assert.Equal((1, "areas.1.name"), (menu.currentArea, menu.areaTitleLabel.Key));
        // The old and new pictures may both be active during the change. Afterwards only one may
        // be left, exactly in its place.
        Play(60);
        var picture = Assert.Single(menu.areaThumbnailSprites, static picture => picture.Object.IsActive);
        Assert.Equal(("tableThumbnailSaloon", menu.areaPictures.Parent!.Position), (picture.SpriteName, picture.Object.Position));
        var room = Assert.Single(menu.areaBgSprites, static room => room.Object.IsActive);
        Assert.Equal(menu.Object.Position, room.Object.Position);
    }

    [Fact]
    public void Every_buy_in_of_every_area_leads_to_tables_that_take_it()
    {
        // The end test stands at the bottom of the loop, so currentArea is never set to 4, which
        // is no area.
        for (menu.currentArea = 0; ; menu.currentArea++)
        {
            foreach (var (i, amount) in new TableAreaRank([.. TableData.GetAllTableData().Where(table => table.tableArea == menu.currentArea)])
                .GetMinMaxBuyins().buyinAmount.Index())
            {
                // The player has no chips, so this click only chooses the buy-in, and opens no table.
                menu.OnReadyButtonMsg(menu.cashGameButtonsLabels[i].Object.Parent!);
                // The choice can differ from call to call, so one draw would prove little. Each of
                // the 20 tables must accept the chosen amount.
                for (var draw = 0; draw < 20; draw++)
                {
                    var table = menu.FindSuitableTable();
                    Assert.Equal((menu.currentArea, TableType.CashGame), (table.tableArea, table.type));
                    // The limits are stored in big blinds and become chips through the table's
                    // first big blind.
                    Assert.InRange(amount, table.minBuyInBigBlinds * table.bigBlinds[0], table.maxBuyInBigBlinds * table.bigBlinds[0]);
                }
            }

            if (menu.currentArea == 3) break;
        }
    }

    [Fact]
    public void A_mission_leads_to_its_table_until_it_is_accomplished()
    {
        // The table number comes from the end of the mission's name: "onTable3" limits all draws
        // to table 3 until the mission is earned.
        var mission = new MissionData("mission_winGames_10_onTable3", "500Chips", "winGames");
        AchievementsAndMissionsManager.Instance.missions.CurrentMission = mission;
        Assert.Equal([3], Choices());
        mission.isEarned = true;
        Assert.NotEqual([3], Choices());

        int[] Choices() => [.. Enumerable.Range(0, 20).Select(_ => menu.FindSuitableTable().tableNumber).Distinct()];
    }

    [Fact]
    public void Whoever_cannot_pay_for_a_tournament_hears_where_there_is_a_seat()
    {
        World.Localisation.Select("English");
        var told = "";
        // The message is caught as it is posted, so no box is needed. Its textKey already holds
        // the finished sentence.
        NotificationCenter.AddListener(note => told = ((ModalDialogInfo)note.data!).textKey, NotificationType.UI_ShowModalDialog);
        // 1500 chips are too few for table 7 but cover the 1,000 named in the expected answer.
        PlayerData.SyncCurrenciesFromServer(1500, 0);
        var dialog = Interface.Get<SitAndGoTableBuyInDialog>();
        dialog.Show(7);
        dialog.OnOkButtonMsg();
        Assert.Equal("That's more than you have. The Crossroads will seat you for 1,000.", told);
    }

    [Fact]
    public void Stakes_light_up_when_the_chips_for_them_come_in()
    {
        PlayerData.SyncCurrenciesFromServer(1500, 0);
        menu.currentArea = 0;
        // Full opacity marks a stake the player can pay. With 1500 chips that is only the first of
        // the three.
        Assert.Equal([1f, 0.6f, 0.6f], menu.cashGameButtonsLabels.Select(static label => label.Alpha));
        PlayerData.currency.chips!.ForceServerValue(2000);
        // The labels must follow the change of the chips by themselves, as the menu is neither
        // reopened nor moved to another area.
        PlayerData.currency.chips.ModifyVisualValue(2000);
        Assert.Equal([1f, 1f, 0.6f], menu.cashGameButtonsLabels.Select(static label => label.Alpha));
    }

    private void Click(string name) => menu.OnChangeAreaButtonMsg(menu.Object.Descendant(name)!);
}
