/*
 * Checks how preferences are kept on disk: what survives a restart, what happens to damaged files
 * and failed saves, and how secrets and log-ins are kept apart by service. A typical test sets
 * values through Prefs, calls Save, and calls StartAgain so that the next read must come from the
 * file and not from memory. Some tests write, lock or block the files themselves to bring about a
 * failure. What is set but not saved is gone after StartAgain, so the order of these calls
 * matters.
 */
using System.Text.Json;
using Faceoff.Online.Protocol;

namespace Faceoff.GameCore.Tests.Backend;

public class HxPrefsTests : GameRun
{
    /// <summary>
    /// Asks for the instance at each use, because a reference kept in a field could outlive the run
    /// that StartAgain ends.
    /// </summary>
    private static HxPrefs Prefs => HxPrefs.Instance;

    [Fact]
    public void Values_come_back_in_the_next_run_and_convert_like_texts()
    {
        // The stored 0 differs from the default of 1 used below, so reading 0 proves that the
        // value was found. The key bkg_mute is not stored and gives the default.
        Prefs.SetInt("sfx_mute", 0);
        Prefs.SetString("twelve", "12");
        Prefs.SetString("name", "Jo \"Aces\" Müller");
        Prefs.SetFloat("half", 0.5f);
        Prefs.Save();
        Prefs.SetInt("unsaved", 1);

        StartAgain();
        Assert.Equal((0, 1), (Prefs.GetInt("sfx_mute", 1), Prefs.GetInt("bkg_mute", 1)));
        // A text that holds a number converts, so "12" gives 12. A name doesn't, and gives the
        // default of 7.
        Assert.Equal((12, 7), (Prefs.GetInt("twelve"), Prefs.GetInt("name", 7)));
        // Conversion doesn't work the other way: a stored number read as a text gives the default.
        Assert.Equal(("Jo \"Aces\" Müller", "none"), (Prefs.GetString("name"), Prefs.GetString("sfx_mute", "none")));
        Assert.Equal(0.5f, Prefs.GetFloat("half"));
        Assert.False(Prefs.HasKey("unsaved"));

        Prefs.DeleteAll();
        // DeleteAll writes the file by itself, with no Save after it.
        Assert.Equal("{}", File.ReadAllText(HxPrefs.GetFilePath()));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"sfx_mute\":0")]
    [InlineData("[1]")]
    [InlineData("{\"sfx_mute\":0,\"sfx_mute\":0}")]
    public void A_damaged_file_is_put_aside(string content)
    {
        Directory.CreateDirectory(DataFolder);
        File.WriteAllText(HxPrefs.GetFilePath(), content);
        // Two of the contents hold a 0 for this key. Getting 1 shows that nothing is taken from a
        // file that is cut off or names a key twice.
        Assert.Equal(1, Prefs.GetInt("sfx_mute", 1));
        Prefs.Save();
        // An empty file has nothing worth keeping, so no copy is expected for it.
        Assert.Equal(content.Length > 0, File.Exists(HxPrefs.GetFilePath() + ".damaged"));
    }

    [Fact]
    public void A_file_that_nobody_may_read_is_put_aside_too()
    {
        if (OperatingSystem.IsWindows()) throw Xunit.Sdk.SkipException.ForSkip("Windows moves no file that is open");
        Directory.CreateDirectory(DataFolder);
        // The stream shares the file with nobody and is open just during this read. It is closed
        // again before Save needs the path.
        using (new FileStream(HxPrefs.GetFilePath(), FileMode.Create, FileAccess.Write, FileShare.None)) Assert.Equal(1, Prefs.GetInt("sfx_mute", 1));
        Prefs.Save();
        Assert.True(File.Exists(HxPrefs.GetFilePath() + ".damaged"));
        Assert.Equal("{}", File.ReadAllText(HxPrefs.GetFilePath()));
    }

    [Fact]
    public async Task The_file_is_whole_at_every_moment()
    {
        // A long text stretches each write, which gives the reader a real chance to meet a
        // half-written file.
        Prefs.SetString("long", new string('x', 200_000));
        Prefs.Save();
        using var saving = new CancellationTokenSource();
        var reader = Task.Run(() =>
        {
            var reads = 0;
            // Parse throws on a text that is cut off. The exception ends the task and comes out
            // where the reader is awaited.
            for (; !saving.IsCancellationRequested; reads++) JsonDocument.Parse(File.ReadAllText(Path.Combine(DataFolder, "prefs.gd"))).Dispose();
            return reads;
        }, TestContext.Current.CancellationToken);
        for (var i = 0; i < 200; i++)
        {
            // The number must change each time, since a save without changes writes nothing.
            Prefs.SetInt("saves", i);
            Prefs.Save();
        }

        await saving.CancelAsync();
        // Zero reads would mean that the reader never ran beside the saves, and the test would
        // have shown nothing.
        Assert.NotEqual(0, await reader);
    }

    [Fact]
    public void What_has_not_changed_is_not_written_again()
    {
        Prefs.SetInt("level", 3);
        Prefs.Save();
        StartAgain();
        // The old time serves as a mark: any write to the file replaces it with the present time.
        File.SetLastWriteTimeUtc(HxPrefs.GetFilePath(), DateTime.UnixEpoch);
        Prefs.SetInt("level", 3);
        Prefs.Save();
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(HxPrefs.GetFilePath()));
        Prefs.SetInt("level", 4);
        Prefs.Save();
        Assert.NotEqual(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(HxPrefs.GetFilePath()));
    }

    [Fact]
    public void A_save_that_fails_is_reported_once_and_made_good_as_soon_as_there_is_room()
    {
        Prefs.SetInt("level", 3);
        Prefs.Save();
        // A folder with this name makes saving fail until it is deleted below. Two saves fail, but
        // one error is expected.
        Directory.CreateDirectory(HxPrefs.GetFilePath() + ".new");
        Prefs.SetInt("level", 4);
        Prefs.Save();
        Prefs.Save();
        Assert.Single(TakeLines(LogLevel.Error));
        Directory.Delete(HxPrefs.GetFilePath() + ".new");
        // Save is not called again. Playing on must be enough to get the 4 into the file.
        Play(frames: 5, seconds: 1);
        StartAgain();
        Assert.Equal(4, Prefs.GetInt("level"));
    }

    [Fact]
    public void The_password_is_never_in_the_clear()
    {
        Prefs.SetPassword("sïx shooter");
        Prefs.Save();
        // Looks for the plain ASCII part, which would be visible even if the file held the ï in an
        // escaped form.
        Assert.DoesNotContain("shooter", File.ReadAllText(HxPrefs.GetFilePath()), StringComparison.Ordinal);
        StartAgain();
        Assert.Equal("sïx shooter", Prefs.GetPassword());

        // Without these two files the stored password can't be read any more. It then counts as
        // empty, and nothing is thrown.
        foreach (var name in (string[])["settings.json", "keys.json"]) File.Delete(Path.Combine(DataFolder, name));
        StartAgain();
        Assert.Equal("", Prefs.GetPassword());
    }

    /// <summary>
    /// The second text lacks its closing quote, so it isn't valid JSON.
    /// </summary>
    [Theory]
    [InlineData("{\"serviceAddress\": \"http://127.0.0.1:5080\"}")]
    [InlineData("{\"serviceAddress\": \"http://127.0.0.1:5080}")]
    public void Whoever_writes_the_settings_anew_loses_nothing_else(string settings)
    {
        _ = new SecureIntValue("chips", 996);
        // Earlier versions stored the secrets only in settings.json.
        File.Delete(Path.Combine(DataFolder, "keys.json"));
        StartAgain();
        // The 0 is the start value for a number that isn't stored yet. Getting 996 shows that the
        // stored one was found and could be read.
        Assert.Equal(996, new SecureIntValue("chips", 0).Value);

        // This removes whatever settings.json held. The number stays readable only if the start
        // before has put the secrets elsewhere.
        File.WriteAllText(Path.Combine(DataFolder, "settings.json"), settings);
        StartAgain();
        Assert.Equal(996, new SecureIntValue("chips", 0).Value);
    }

    [Fact]
    public void Scrambled_numbers_come_back_and_read_0_once_deleted()
    {
        var level = new SecureIntValue("level", 1);
        Assert.Equal(1, level.Value);
        foreach (var number in new[] { -5, 0, int.MaxValue, int.MinValue })
        {
            level.Value = number;
            Assert.Equal(number, new SecureIntValue("level", 1).Value);
        }

        Prefs.DeleteAll();
        // After deletion the existing object gives neither its start value of 1 nor the last
        // number written.
        Assert.Equal(0, level.Value);
    }

    /// <summary>The other service may be on the internet or on the player's own machine.</summary>
    [Theory]
    [InlineData("https://poker.example.org:5443")]
    [InlineData("http://127.0.0.1:5080")]
    public void Each_service_learns_of_its_own_log_in_only_and_what_is_stored_stays_readable(string away)
    {
        Prefs.TurnTo(ServiceFolder.Home);
        Prefs.SetString(HxPrefs.usernameKey, "ann");
        Prefs.SetPassword("secret word");
        Prefs.TurnTo(new(away));
        // A pass phrase set while the player is at the other service must not spoil the password
        // stored for the first one.
        MachineSettings.Instance.SetString("passPhrase", "of another service");
        Assert.Equal((false, ""), (Prefs.HasKey(HxPrefs.usernameKey), Prefs.GetPassword()));
        Prefs.SetString(HxPrefs.usernameKey, "bob");

        StartAgain();
        Prefs.TurnTo(ServiceFolder.Home);
        Assert.Equal(("ann", "secret word"), (Prefs.GetString(HxPrefs.usernameKey), Prefs.GetPassword()));
    }

    /// <summary>Port 0 stands for the service inside the game. If the last service is unknown, the old files belong to the one that is used now.</summary>
    [Theory]
    [InlineData("https://friend.example", "https://friend.example:5443", true)]
    [InlineData("https://friend.example", "http://localhost:0", false)]
    [InlineData("http://localhost:0", "https://friend.example", false)]
    [InlineData("http://127.0.0.1:5080", "http://127.0.0.1:5080", true)]
    [InlineData(null, "https://friend.example", true)]
    public void What_an_earlier_version_has_left_is_for_the_service_where_the_player_was_last(string? last, string now, bool isForThisOne)
    {
        if (last is not null) Prefs.TurnTo(new(last));
        StartAgain();
        // The result is DataFolder itself if the old files belong to this service, and another
        // folder otherwise. A different port on the same host still counts as the same service, as
        // the first case shows.
        var folder = ServiceFolder.In(DataFolder, new(now), Prefs.ServiceBefore(new(now)));
        Assert.Equal((isForThisOne, DataFolder), (folder == DataFolder, ServiceFolder.In(DataFolder, new(last ?? now))));
        // Asked again without the service before, it must give the same folder, so the first
        // decision has to be remembered.
        Assert.Equal(folder, ServiceFolder.In(DataFolder, new(now)));
    }

    [Fact]
    public void Encryption_is_the_same_each_time_and_keeps_to_ascii()
    {
        Assert.Equal(HxEncryption.Encrypt("Alpha"), HxEncryption.Encrypt("Alpha"));
        // Both lengths fit Base64 over whole blocks of 16 bytes with padding: 16 bytes become 24
        // characters, and a text of 16 fills a second block, so 32 bytes become 44.
        Assert.Equal(24, HxEncryption.Encrypt("").Length);
        Assert.Equal(44, HxEncryption.Encrypt(new string('x', 16)).Length);
        Assert.Equal("", HxEncryption.Decrypt(HxEncryption.Encrypt("")));
        Assert.Equal("M?ller", HxEncryption.Decrypt(HxEncryption.Encrypt("Müller")));
    }
}
