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

    /// <summary>The player's place in a tournament, if the room still keeps it; otherwise null.</summary>
    public static KeptPlace? Current
    {
        get => Last is { } place && World.Current.Clock.UtcNow < place.Until ? place : null;
        set
        {
            HxPrefs.Instance.SetString(Key, value is null ? "" : string.Create(GameCulture.Numbers, $"{value.TableNumber}|{value.Until:O}|{value.Room}"));
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The stored place in a tournament, even if the room no longer keeps it: the player may not know that yet.</summary>
    public static KeptPlace? Last =>
        HxPrefs.Instance.GetString(Key).Split('|', 3) is [var table, var time, var room] && int.TryParse(table, GameCulture.Numbers, out var number) &&
        DateTime.TryParseExact(time, "O", GameCulture.Numbers, DateTimeStyles.RoundtripKind, out var until)
            ? new(room, number, until)
            : null;

    public TableData Table => TableData.GetTable(TableNumber);

    /// <summary>The preference in which the place in a tournament is stored. It has another name for each service to which the player connects.</summary>
    private static string Key =>
        OnlineServices.Instance.Folder is var folder && folder == World.Current.Machine.DataFolder ? "KeptPlace" : "KeptPlace@" + Path.GetFileName(folder);

    public static KeptPlace? At(TableData table) => Current is { } place && place.TableNumber == table.tableNumber ? place : null;

    /// <summary>
    /// Stores that the player has this place now, and until when the room would keep it. This is repeated every few seconds, as a killed game can't store the
    /// time of its end.
    /// </summary>
    public static void Keep(string room, TableData table)
    {
        // Give up the place in an earlier tournament, to which the player won't return, and claim its fee back.
        if (Last is { } last && last.Room != room) WayBack.GiveUp(last);
        Current = new(room, table.tableNumber, World.Current.Clock.UtcNow + TimeToReturn);
    }

    /// <summary>Deletes the stored place in a tournament that is over for the player.</summary>
    /// <param name="room">The tournament's room. A place stored for another room is not deleted.</param>
    public static void GiveUp(string room)
    {
        if (Last?.Room == room) Current = null;
    }
}
