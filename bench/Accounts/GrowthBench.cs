/*
 * Starts an account service in this process on a temporary database, and prints the middle and the
 * longest wait for several kinds of requests. Run builds the service, lets Fill write the accounts
 * straight into the database, and only then starts it, so the data is there before the first
 * connection. Two players connect over the network; one is measured while the other sometimes adds
 * load. MovedClock is the service's source of time, so Run can jump from Wednesday to Sunday and
 * Monday while requests go on. Tell turns each list of waits into one printed row.
 */
using System.Diagnostics;
using Faceoff.Online.Hosting;
using Faceoff.Online.Protocol.Accounts;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;

namespace Faceoff.Bench.Accounts;

/// <summary>Measures how long players wait for an account service with many accounts, also when the weekly leaderboards end.</summary>
internal static class GrowthBench
{
    public static async Task Run(int accounts)
    {
        var folder = Directory.CreateTempSubdirectory("faceoff-bench").FullName;
        var settings = new OnlineSettings { Address = "http://127.0.0.1:0", DataFolder = folder };
        // A Wednesday.
        var clock = new MovedClock(new DateTimeOffset(2026, 3, 4, 12, 0, 0, TimeSpan.Zero));
        // The service must be gone before its folder is deleted, hence the inner block. Port 0
        // lets the system pick a free port, so the address is known only after the start.
        await using (var service = OnlineService.Build(settings, builder => builder.Services.AddSingleton<TimeProvider>(clock)))
        {
            // Fill creates no permanent tables, so it can run only after Build has returned.
            Fill(Path.Combine(folder, "accounts.db"), accounts, clock.GetUtcNow());
            await service.StartAsync();
            var address = new Uri(service.Urls.First());
            await using var player = await BenchPlayer.Connect(address);
            await using var other = await BenchPlayer.Connect(address);
            // Ask throws if a request is refused, so the account needs enough gold for purchases
            // that go on for five seconds.
            await player.Ask(new NamedEvent(AccountEvents.ChangeGold).Set("delta", 1_000_000).Set("reason", "bench"));
            await player.Ask(new NamedEvent(AccountEvents.WonChipsPrefix + "0_0").Set("amount", 500_000));
            var some = TimeSpan.FromSeconds(5);

            Console.WriteLine($"{accounts:N0} accounts            middle      most");
            Tell("change of balance", await player.AskFor(some, BenchPlayer.Chips, 10));
            Tell("account details", await player.AskFor(some, static () => new AccountDetails(), 10));
            Tell("leaderboards", await player.AskFor(some, Boards, 10));
            // Not awaited here, so that the leaderboards are read over the second connection
            // during the purchases. It must end before the sign-ins, which use that connection
            // too.
            var looking = other.AskFor(some, Boards);
            Tell("purchase meanwhile", await player.AskFor(some, static () => new BuyVirtualGoods("sack_common", "gold", 1), 10));
            await looking;
            var device = Guid.NewGuid().ToString();
            Tell("signing in", await other.AskFor(some, () => new DeviceAuthentication { DeviceId = device }, 10));
            await Wait("a minute");
            clock.MoveTo(new DateTimeOffset(2026, 3, 8, 12, 0, 0, TimeSpan.Zero));
            await Wait("Sunday");
            clock.MoveTo(new DateTimeOffset(2026, 3, 9, 12, 0, 0, TimeSpan.Zero));
            await Wait("Monday");
            using var self = Process.GetCurrentProcess();
            Console.WriteLine($"memory, load included: {self.WorkingSet64 >> 20} MB");
            await service.StopAsync();

            // The time is real, not the moved clock's. The longest wait shows a single stall,
            // which the middle of so many requests would hide.
            async Task Wait(string when) => Tell($"balance, {when}", await player.AskFor(TimeSpan.FromSeconds(100), BenchPlayer.Chips, 10));
        }

        Directory.Delete(folder, recursive: true);
    }

    private static NamedEvent Boards() => new NamedEvent(AccountEvents.AllLeaderboards).Set("firstAmount", 10).Set("totalAmount", 50);

    private static void Tell(string what, List<TimeSpan> delays)
    {
        // Sorts the caller's list, which must not be empty. With an even count the middle is the
        // upper one: of 4 waits, the third.
        delays.Sort();
        Console.WriteLine($"{what,-22}{delays[delays.Count / 2].TotalMilliseconds,9:0.0} ms{delays[^1].TotalMilliseconds,9:0} ms");
    }

    /// <summary>Creates accounts, each with a session, two balances, a place on a leaderboard, and ten stored answers.</summary>
    private static void Fill(string file, int accounts, DateTimeOffset now)
    {
        using var connection = new SqliteConnection($"Data Source={file}");
        connection.Open();
        using var command = connection.CreateCommand();
        // Zero means no time limit, as filling a large database can outlast the default one.
        command.CommandTimeout = 0;
        // One transaction spares a commit for each row, and synchronous has to be set before it
        // begins. The count starts with a row of its own, so even 0 accounts gives one. Each id is
        // n as 32 hexadecimal digits: account 255 ends in ff after 30 zeros. Amounts run from 1 to
        // 1,000,000, spread over areas 0 to 3. The last insert pairs each account with the numbers
        // 1 to 10; its odd-looking braces put a plain {} into the interpolated text.
        command.CommandText =
            $"""
            PRAGMA synchronous = OFF;
            BEGIN;
            CREATE TEMP TABLE numbers AS WITH RECURSIVE count(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM count WHERE n < {accounts}) SELECT n, printf('%032x', n) AS id FROM count;
            INSERT INTO accounts (id, display_name, created_at) SELECT id, 'Player ' || n, 0 FROM numbers;
            INSERT INTO balances (account_id, currency, amount) SELECT id, 'chips', 10000 FROM numbers UNION ALL SELECT id, 'gold', 150 FROM numbers;
            INSERT INTO sessions (token_hash, account_id, valid_until) SELECT 'token ' || id, id, {now.AddDays(30).ToUnixTimeMilliseconds()} FROM numbers;
            INSERT INTO week_totals (week, area, table_type, account_id, amount, reached_at)
                SELECT {GameWeek.Of(now)}, n % 4, 0, id, 1 + abs(random()) % 1000000, {now.ToUnixTimeMilliseconds()} FROM numbers;
            WITH RECURSIVE ten(m) AS (SELECT 1 UNION ALL SELECT m + 1 FROM ten WHERE m < 10)
                INSERT INTO last_answers (account_id, device, number, request_id, reply) SELECT id, '', m, printf('%032x', m), '' || '{"{}"}' FROM numbers, ten;
            COMMIT;
            """;
        command.ExecuteNonQuery();
        // Write the accounts to the disk now, so that the disk isn't busy with them during the measurements.
        command.CommandText = "PRAGMA synchronous = FULL; PRAGMA wal_checkpoint(TRUNCATE)";
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// Keeps a distance from the real time instead of a fixed moment, so the clock runs on at
    /// normal speed after each jump.
    /// </summary>
    private sealed class MovedClock(DateTimeOffset now) : TimeProvider
    {
        private TimeSpan ahead = now - DateTimeOffset.UtcNow;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow + ahead;

        public void MoveTo(DateTimeOffset moment) => ahead = moment - DateTimeOffset.UtcNow;
    }
}
