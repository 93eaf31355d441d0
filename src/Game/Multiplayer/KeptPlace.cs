using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The player's place in a tournament, to which he or she can reconnect without paying again: the room keeps the place for a while if the connection breaks or
/// the game is closed. It is stored in the preferences until the tournament ends, the player leaves it, or the time is up.
/// </summary>
/// <param name="Room">The name of the tournament's room, which the lobby doesn't list.</param>
/// <param name="TableNumber">The table's number in the catalogue of all tables.</param>
/// <param name="Until">The earliest time at which the room gives up the place.</param>
internal sealed record KeptPlace(string Room, int TableNumber, DateTime Until)
{
    private static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(GameConstants.TIME_TO_LIVE_SIT_AND_GO);

    /// <summary>The player's place in a tournament; null if no room keeps one.</summary>
    public static KeptPlace? Current
    {
        get => Last is { } place && World.Current.Clock.UtcNow < place.Until ? place : null;
        set
        {
            HxPrefs.Instance.SetString(Key, value is null ? "" : string.Create(GameCulture.Numbers, $"{value.TableNumber}|{value.Until:O}|{value.Room}"));
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The player's stored place at a tournament's table, even if it is too late to reconnect.</summary>
    public static KeptPlace? Last =>
        HxPrefs.Instance.GetString(Key).Split('|', 3) is [var table, var time, var room] && int.TryParse(table, GameCulture.Numbers, out var number) &&
        DateTime.TryParseExact(time, "O", GameCulture.Numbers, DateTimeStyles.RoundtripKind, out var until)
            ? new(room, number, until)
            : null;

    public TableData Table => TableData.GetTable(TableNumber);

    /// <summary>The name of the preference that stores the place at a tournament's table. Each service has its own preference.</summary>
    private static string Key =>
        OnlineServices.Instance.Folder is var folder && folder == World.Current.Machine.DataFolder ? "KeptPlace" : "KeptPlace@" + Path.GetFileName(folder);

    public static KeptPlace? At(TableData table) => Current is { } place && place.TableNumber == table.tableNumber ? place : null;

    /// <summary>Stores the player's place, and until when the room would keep it. Repeated every few seconds, as the game may be killed.</summary>
    public static void Keep(string room, TableData table)
    {
        // Give up the place in an earlier tournament, to which the player won't return, and claim its fee back.
        if (Last is { } last && last.Room != room) WayBack.GiveUp(last);
        Current = new(room, table.tableNumber, World.Current.Clock.UtcNow + TimeToReturn);
    }

    /// <summary>Deletes the stored place in a tournament that is over for the player.</summary>
    /// <param name="room">The tournament's room; only a place in this room is deleted.</param>
    public static void GiveUp(string room)
    {
        if (Last?.Room == room) Current = null;
    }
}
