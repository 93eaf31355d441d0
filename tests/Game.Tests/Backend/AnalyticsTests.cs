/*
 * Checks the notes that the analytics manager writes to a file in the data folder, one JSON object
 * per line. One test plays a short hand and reads back what was noted, and the other starts with
 * an overfull file.
 */
using System.Text.Json.Nodes;

namespace Faceoff.GameCore.Tests.Backend;

/// <summary>What the game notes of its player, and where.</summary>
public class AnalyticsTests : TableSceneRun
{
    private static AnalyticsManager Analytics => AnalyticsManager.Instance;

    private string NotesFile => Path.Combine(DataFolder, "events.jsonl");

    [Fact]
    public void A_table_is_noted_with_what_the_player_and_nobody_else_has_spent_there()
    {
        StateManager.Instance.CurrentState = StateManager.State.Play;
        Seat(TestTable.CashGame(), [1000, 1000], static _ => { });
        // A leftover from before. LevelStart has to clear it, or the note would say 507.
        Analytics.ChipsSpentOnTable = 7;
        Analytics.LevelStart();
        // 90 steps make the 1.50 seconds expected below, at 60 steps a second.
        Play(90);
        var (player, other) = (Game.playerList![0], Game.playerList[1]);
        player.Bet(100, logAction: false);
        other.RaiseTo(300, logAction: false);
        // Raises to 500 in total, including the 100 already bet, so 500 is spent and not 600.
        player.RaiseTo(500, logAction: false);
        Analytics.LevelQuit();

        var notes = File.ReadLines(NotesFile).Select(static line => JsonNode.Parse(line)!).ToArray();
        Assert.Equal(["level_start", "level_quit"], notes.Select(static note => note["event"]!.ToString()));
        var quit = $$"""{"name":"CashGame","duration":"1.50 sec","chips spent":500,"won sit & go":false,"build":"{{VersionChecker.LocalBundleVersion}}"}""";
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(quit), notes[1]["data"]), notes[1].ToJsonString());
    }

    [Fact]
    public void The_notes_do_not_fill_the_disk()
    {
        Directory.CreateDirectory(DataFolder);
        // Just over a million bytes. The next note has to move this file to ".old" and begin a new
        // one, which then holds only the two notes.
        File.WriteAllText(NotesFile, new string('\n', 1_000_001));
        Analytics.TimeOut();
        Analytics.TimeOut();
        Assert.Equal(2, File.ReadLines(NotesFile).Count());
        Assert.True(File.Exists(NotesFile + ".old"));
    }
}
