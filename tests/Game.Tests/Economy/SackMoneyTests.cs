/*
 * Buys two common sacks, opens one, and ends the game at one step after another to see whether
 * gold, chips and sacks still add up. BuyAndOpen runs until the chosen step, where the disk is
 * copied and the line dies. The game then starts from that copy, takes a lost sack if there is
 * one, and AssertSettled compares the sums. A second test covers a sack whose gold was booked but
 * not yet shown.
 */
using Faceoff.GameCore.Tests.Backend;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>Sacks that are bought, opened and shown, with the game ended at every single step.</summary>
public class SackMoneyTests : AccountRun
{
    /// <summary>
    /// AssertSettled reckons with these two numbers, so they have to match the game's common sack.
    /// </summary>
    private const int Price = 40;
    private const int ChipsInside = 1500;

    private static SackManager Sacks => IAPShop.Instance.sackManager;

    private static CurrencyDataGold Gold => PlayerData.currency.gold!;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Killing_the_game_at_any_step_neither_loses_nor_doubles_a_sack_or_what_was_in_it(double delay)
    {
        for (var kill = 0; ; kill++)
        {
            Disk? left = null;
            var steps = 0;
            Machine = new(Path.Combine(DataFolder, "game" + kill));
            StartGame(delay);
            PlayUntil(() => IsLoaded);
            // Set only after loading, so the steps are counted from the purchase onwards.
            Line.OnStep = () =>
            {
                if (steps++ != kill) return;
                left = Machine.Copy(Machine.Folder + "-left");
                Line.IsDead = true;
            };
            BuyAndOpen();
            if (left is null)
            {
                AssertSettled("not killed");
                // Guards the loop itself: if the steps were no longer reported, the first run
                // would end here without having tested any kill.
                Assert.True(kill > 10, "There are more steps than that");
                return;
            }

            Machine = left;
            StartGame(delay);
            PlayUntil(() => IsLoaded, 180);
            if (Sacks.HasLostSack) Take(Sacks.GetLostSack(), Sacks.AutoRedeemLostSack);
            AssertSettled($"killed at step {kill}");
            StartGame(delay);
            PlayUntil(() => IsLoaded, 180);
            // The lost sack was taken before this start, so it must not be offered a second time.
            Assert.False(Sacks.HasLostSack, $"killed at step {kill}: the sack comes again");
            AssertSettled($"killed at step {kill}, after another start");
        }
    }

    [Fact]
    public void Gold_for_cards_that_the_player_had_is_neither_lost_nor_shown_twice_when_the_game_ends_before_the_pack_is_opened()
    {
        StartGame();
        PlayUntil(() => IsLoaded);
        Gold.TryModifyVisualAndServer(80_000);
        PlayUntil(static () => Gold.serverCachedVal > 80_000);
        SackData? opened = null;
        // Buys legendary sacks until one holds more or less than the usual 100 gold. A sack with
        // just 100 is shown and put away before the next is bought, so only the last one is left
        // unshown.
        while (opened is null || opened.AmountOf(ParcelDataBase.Gold) == 100)
        {
            if (opened is not null) Show(opened);
            opened = null;
            Sacks.BuySacks(Sacks.SackProbabilityData[(int)RarityType.Legendary], 1, _ => Sacks.RedeemOwnedSack(RarityType.Legendary, sack => opened = sack));
            PlayUntil(() => opened is not null);
        }

        var shown = Gold.visualVal;
        StartGame();
        PlayUntil(() => IsLoaded);
        // After the restart the service has already booked the gold, while the player still sees
        // the sum without it. Taking the lost sack closes that gap.
        Assert.Equal((shown, shown + opened.AmountOf(ParcelDataBase.Gold)), (Gold.visualVal, Gold.serverCachedVal));
        Take(Sacks.GetLostSack(), Sacks.AutoRedeemLostSack);
        PlayUntil(() => Line.IsIdle);
        Assert.Equal(Gold.serverCachedVal, Gold.visualVal);
    }

    private static void Take(SackData sack, Action<int, int> take) =>
        take(sack.AmountOf(ParcelDataBase.Chips), sack.AmountOf(ParcelDataBase.Gold));

    private static void Show(SackData sack)
    {
        // The values are shown first and the sack is reported as opened afterwards, so until then
        // it still counts as lost.
        Take(sack, static (chips, gold) =>
        {
            Chips.ModifyVisualValue(chips);
            Gold.ModifyVisualValue(gold);
        });
        Sacks.SuccessfullyOpenedSack();
    }

    private void BuyAndOpen()
    {
        var isBought = false;
        Sacks.BuySacks(Sacks.SackProbabilityData[0], 2, purchase => isBought = purchase is not null);
        PlayUntil(() => isBought);
        // The kill may fall into the wait above. The test then goes on from the copied disk, so
        // nothing more is done in this game.
        if (Line.IsDead) return;
        SackData? opened = null;
        Sacks.RedeemOwnedSack(RarityType.Common, sack => opened = sack);
        PlayUntil(() => opened is not null);
        if (Line.IsDead) return;
        Show(opened!);
        PlayUntil(() => Line.IsIdle, 180);
    }

    /// <summary>Each sack that was paid for is either there or has brought its chips, and perhaps a little gold; and the player sees just that.</summary>
    private void AssertSettled(string when)
    {
        PlayUntil(() => Line.IsIdle, 180);
        var opened = (Chips.serverCachedVal - 10000) / ChipsInside;
        // Adds the price of all sacks back to the gold, which must give the 150 of the start.
        // After two purchases and one opening, 70 + 40 * (1 + 1) - 150 is 0, or 15 if the sack
        // also held gold.
        var left = Gold.serverCachedVal + Price * (opened + Sacks.TotalSacksOwnedCount()) - 150;
        Assert.True(left is 0 or 15, $"{when}: {Gold.serverCachedVal} gold, {opened} opened, {Sacks.TotalSacksOwnedCount()} left");
        Assert.True(
            (ChipsAtServer(), Gold.serverCachedVal) == (Chips.visualVal, Gold.visualVal),
            $"{when}: {ChipsAtServer()} chips at the service, {Chips.visualVal} shown, {Gold.serverCachedVal} gold, {Gold.visualVal} shown");
    }
}
