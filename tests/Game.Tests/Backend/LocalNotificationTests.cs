/*
 * Checks which reminders are pending while the game is paused, and that a new start clears them.
 * Bell plays the device: it numbers and keeps what the game schedules. StartWithReminders gives
 * the same Bell to each new run, so reminders outlive a restart as they would on a device.
 */
using Faceoff.Engine.Device;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>Reminders on a device that has them, and on one that hasn't.</summary>
public class LocalNotificationTests : GameRun
{
    private readonly Bell bell = new();

    [Fact]
    public void Reminders_are_there_while_the_game_is_away_and_only_those_that_the_player_wants()
    {
        var manager = StartWithReminders();
        Assert.True(manager.CanRemind);
        Assert.Empty(bell.Pending);

        BackendManager.Instance.timeBasedEventHandler.nextHeroesTime = new(2030, 1, 7);
        // Pausing twice in a row must not leave the reminders there twice.
        for (var i = 0; i < 2; i++)
        {
            manager.ApplicationPause(true);
            Assert.Equal(3, bell.Pending.Count);
        }

        // The game keeps this time in UTC, but the device gets it in local time.
        Assert.Contains(new DateTime(2030, 1, 7, 0, 0, 0, DateTimeKind.Utc).ToLocalTime(), bell.Pending.Values);
        var others = bell.Pending.Values.Where(static time => time.Year < 2030).Order().ToList();
        // Counted from noon on 30 December, these are one day and three days later.
        Assert.Equal([new(2026, 12, 31), new(2027, 1, 2)], others.Select(static time => time.Date));
        Assert.All(others, static time => Assert.InRange(time.Hour, 9, 19));
        Assert.Contains("reminder.tip14", bell.Said);

        // Starting the game again must cancel the reminders of the last run.
        manager = StartWithReminders();
        Assert.True(manager.CanRemind);
        Assert.Empty(bell.Pending);
        (SettingsDialogSectionNotifications.IsNewHeroesNotificationOn, SettingsDialogSectionNotifications.IsDailyTipsNotificationOn) = (false, false);
        manager.ApplicationPause(true);
        Assert.Single(bell.Pending);
        SettingsDialogSectionNotifications.IsMiscellaneousNotificationOn = false;
        manager.ApplicationPause(true);
        Assert.Empty(bell.Pending);
    }

    [Fact]
    public void A_machine_without_reminders_says_so_and_lets_the_game_go_on()
    {
        LocalNotificationsManager.Instance.ApplicationPause(true);
        Assert.False(LocalNotificationsManager.Instance.CanRemind);
    }

    private LocalNotificationsManager StartWithReminders()
    {
        StartAgain(new Machine { DataFolder = DataFolder, Reminders = bell });
        // Noon is set in local time, so the dates and hours above hold in whatever time zone the
        // test runs.
        World.Clock.UtcNow = new DateTime(2026, 12, 30, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();
        return LocalNotificationsManager.Instance;
    }

    private sealed class Bell : IReminders
    {
        private int last;

        public Dictionary<int, DateTime> Pending { get; } = [];

        public List<string> Said { get; } = [];

        public int Schedule(string title, string message, string sound, DateTime time)
        {
            Said.Add(message);
            Pending.Add(++last, time);
            return last;
        }

        /// <summary>
        /// Cancelling an id that is unknown or already cancelled fails the test.
        /// </summary>
        public void Cancel(int id) => Assert.True(Pending.Remove(id));
    }
}
