using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// A place in a tournament that the player has paid for. Its room keeps it for a while when the line breaks or the game is closed, and the player can
/// reconnect for nothing. Only tournaments write it down; it ends with them, with leaving by the door, or with time.
/// </summary>
/// <param name="Room">The name of the tournament's room, which the lobby doesn't list.</param>
/// <param name="TableNumber">The catalogue's number of its table.</param>
/// <param name="Until">How long the room keeps the place at least.</param>
internal sealed record KeptPlace(string Room, int TableNumber, DateTime Until)
{
    private static readonly TimeSpan TimeToReturn = TimeSpan.FromSeconds(GameConstants.TIME_TO_LIVE_SIT_AND_GO);

    /// <summary>The player's place; none for most.</summary>
    public static KeptPlace? Current
    {
        get => Last is { } place && World.Current.Clock.UtcNow < place.Until ? place : null;
        set
        {
            HxPrefs.Instance.SetString(Key, value is null ? "" : string.Create(GameCulture.Numbers, $"{value.TableNumber}|{value.Until:O}|{value.Room}"));
            HxPrefs.Instance.Save();
        }
    }

    /// <summary>The same, also when its time is up: nobody may have told the player yet.</summary>
    public static KeptPlace? Last =>
        HxPrefs.Instance.GetString(Key).Split('|', 3) is [var table, var time, var room] && int.TryParse(table, GameCulture.Numbers, out var number) &&
        DateTime.TryParseExact(time, "O", GameCulture.Numbers, DateTimeStyles.RoundtripKind, out var until)
            ? new(room, number, until)
            : null;

    public TableData Table => TableData.GetTable(TableNumber);

    /// <summary>Each service has a name of its own for it, as it has a folder.</summary>
    private static string Key =>
        OnlineServices.Instance.Folder is var folder && folder == World.Current.Machine.DataFolder ? "KeptPlace" : "KeptPlace@" + Path.GetFileName(folder);

    public static KeptPlace? At(TableData table) => Current is { } place && place.TableNumber == table.tableNumber ? place : null;

    /// <summary>Counts on the place from now on. A game that is killed can't say when that was: it was soon after what it has noted last.</summary>
    public static void Keep(string room, TableData table)
    {
        // Nobody goes back to the last one any more. If that was the end of the service, the fee is still owed.
        if (Last is { } last && last.Room != room) WayBack.GiveUp(last);
        Current = new(room, table.tableNumber, World.Current.Clock.UtcNow + TimeToReturn);
    }

    /// <summary>There is nothing to come back for.</summary>
    /// <param name="room">Where that is. The place may be in another.</param>
    public static void GiveUp(string room)
    {
        if (Last?.Room == room) Current = null;
    }
}
