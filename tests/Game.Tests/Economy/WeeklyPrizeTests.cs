using Faceoff.GameCore.Tests.Backend;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Tests.Economy;

/// <summary>The prizes of the weekly leaderboards. The player gets each prize once, even if the game is killed meanwhile.</summary>
public class WeeklyPrizeTests : AccountRun
{
    private static readonly DateTimeOffset FirstMonday = new(2026, 3, 9, 0, 2, 0, TimeSpan.Zero);

    [Fact]
    public void A_prize_waits_for_the_main_menu_and_is_there_once_whenever_the_game_is_killed()
    {
        var killed = true;
        for (var kill = 0; killed; kill++)
        {
            var monday = FirstMonday.AddDays(7 * kill);
            Clock.Now = monday.AddDays(-2);
            Machine = new(Path.Combine(DataFolder, "game" + kill));
            Messages.Clear();
            Load();
            OnlineServices.Instance.Accounts.Send(new NamedEvent("leaderboards_wonChips_0_0") { Durable = true }.Set("amount", 5000));
            PlayUntil(() => Line.IsIdle);

            // The week ends while the player is at a table.
            Clock.Now = monday;
            TurnWeek();
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.Play);
            killed = false;
            var steps = 0;
            Line.OnStep = () =>
            {
                if (steps++ != kill) return;
                Machine = Machine.Copy(Machine.Folder + "-left");
                Line.IsDead = killed = true;
            };
            HearFromServer();
            Assert.Empty(Messages);
            StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
            if (!killed) TakePrize();

            Messages.Clear();
            Load();
            HearFromServer();
            // If the game was killed before the player took the prize, the server offers it again.
            if (Messages.Count > 0) TakePrize();
            Load();
            Assert.Equal((kill, 170), (kill, PlayerData.currency.gold!.visualVal));
            TakeLines(LogLevel.Error);
        }
    }

    [Theory]
    [InlineData(14.5, "English", "less than 15 hours.")]
    [InlineData(0.5, "English", "less than an hour.")]
    [InlineData(1.5, "Italian", "meno di 2 ore.")]
    [InlineData(0.5, "Italian", "meno di un'ora.")]
    public void On_the_last_day_the_player_is_told_how_long_the_week_still_lasts(double hours, string language, string told)
    {
        Clock.Now = FirstMonday.AddHours(-hours);
        Load();
        World.Current.Localisation.Select(language);
        OnlineServices.Instance.Accounts.Send(new NamedEvent("leaderboards_wonChips_0_0") { Durable = true }.Set("amount", 5000));
        HearFromServer();
        Assert.Contains(told, Assert.Single(Messages).textKey, StringComparison.Ordinal);
    }

    /// <summary>Sends a request, as the server's messages come with its answer.</summary>
    private void HearFromServer()
    {
        PlayerData.XpIncriment(5, saveNow: true);
        PlayFor(2);
    }

    private void TakePrize()
    {
        PlayUntil(() => Messages.Count > 0);
        if (Line.IsDead) return;
        Assert.Equal("The Crossroads, cash games: you ended the week in 1st place. That pays 20 gold.", Assert.Single(Messages).textKey);
        // The player can also close the message without its only button. Both ways have to bring the prize.
        Assert.Null(Messages[0].cancelButtonTextKey);
        (Clock.Now.Day % 2 == 0 ? Messages[0].onOk : Messages[0].onCancel)!();
        PlayFor(2);
    }

    private void Load()
    {
        StartGame();
        PlayUntil(() => IsLoaded);
        LeaderboardsManager.Instance.Init();
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
    }
}
