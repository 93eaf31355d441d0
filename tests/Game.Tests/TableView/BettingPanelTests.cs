using System.Globalization;
using Faceoff.GameCore.Tests.GameFlow;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>The local player plays with nothing but the buttons.</summary>
public sealed class BettingPanelTests : HandRun
{
    private (int Before, int After)? stack;

    private PokerActionsPanel Panel => Game.pokerActionsPanel;

    /// <summary>Whatever is on offer is allowed, and takes exactly the chips that its button names.</summary>
    [Theory]
    [InlineData(CashTable, 3)]
    [InlineData(SitAndGoTable, 2)]
    public void Each_button_costs_what_it_says(string table, int seats)
    {
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        var random = new Random(seats);
        var missing = new HashSet<string> { "check", "call", "short call", "BET", "RAISE", "all-in" };
        LocalMove = player =>
        {
            if (!player.isWaitingForTurn || !Panel.IsShowing) return;
            var most = player.ChipStack + player.amountAddedToPotThisBettingRound;
            var owed = player.AmountOwed;
            switch (random.Next(Panel.betOrRaiseButton.Object.IsActiveInHierarchy ? 8 : 4))
            {
                case 0:
                    Panel.OnFoldClickMsg();
                    break;
                case < 4:
                    var cost = Cost(Panel.callOrCheckLabel.Text);
                    missing.Remove(owed == 0 ? "check" : cost < owed ? "short call" : "call");
                    Assert.Equal(owed > 0, cost > 0);
                    if (cost > 0) stack = (player.ChipStack, player.ChipStack - cost);
                    Panel.OnCallOrCheckClickMsg();
                    break;
                default:
                    var least = Cost(Panel.betOrRaiseCostLabel.Text);
                    Panel.OnBetOrRaiseClickMsg();
                    if (Panel.bettingOptions.IsActive)
                    {
                        Choose(random.Next(5), random);
                        var amount = Cost(Panel.amountToBetOrRaiseLabel.Text);
                        Assert.InRange(amount, least, most);
                        missing.Remove(Panel.confirmLabel.Text);
                        stack = (player.ChipStack, most - amount);
                        Panel.OnConfirmBetOrRaiseButtonMsg();
                    }
                    else
                    {
                        missing.Remove("all-in");
                        Assert.Equal(0, player.ChipStack);
                    }

                    break;
            }
        };
        for (var tables = 0; missing.Count > 0; tables++)
        {
            Assert.True(tables < 100, $"Never on offer: {string.Join(", ", missing)}");
            Open(table, [.. Enumerable.Range(0, seats).Select(_ => random.Next(150, 2500))]);
            var last = Game.NumMatches + 10;
            PlayUntil(() => missing.Count == 0 || Game.NumMatches >= last || Table.Count(static player => !player.isBusted) < 2, within: 6000);
        }
    }

    /// <summary>A move counts once the table has approved it.</summary>
    protected override void Step()
    {
        base.Step();
        if (stack is not var (before, after) || Game.LocalPlayer.ChipStack == before) return;
        Assert.Equal(after, Game.LocalPlayer.ChipStack);
        stack = null;
    }

    private static int Cost(string text) =>
        int.Parse("0" + string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);

    private void Choose(int way, Random random)
    {
        if (way == 0) Panel.OnBettingOption1ClickedMsg();
        if (way == 1) Panel.OnBettingOption2ClickedMsg();
        if (way == 2) Panel.OnBettingOption3ClickedMsg();
        if (way == 3) Panel.OnAllInClickMsg();
        if (way == 4) Panel.betSlider.Value = random.NextSingle();
    }
}
