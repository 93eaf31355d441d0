using System.Globalization;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Protocol.Rooms;

/// <summary>A human in the room, as this game knows him or her. Bots are not members of the room.</summary>
public sealed class RoomPlayer
{
    /// <summary>The most characters of a name: as many as the game lets players type.</summary>
    private const int LongestName = 20;

    private readonly Dictionary<string, object?> properties = [];

    internal RoomPlayer()
    {
    }

    /// <summary>The player's number in the room, from 1 and never given twice; 0 outside a room.</summary>
    public int ActorNumber { get; internal set; }

    public string NickName { get; internal set => field = NameOf(value); } = "";

    /// <summary>The id of the player's account.</summary>
    public string UserId { get; internal set; } = "";

    /// <summary>Whether the player is disconnected, but still has the place.</summary>
    public bool IsInactive { get; internal set; }

    public bool IsMasterClient { get; internal set; }

    public IReadOnlyDictionary<string, object?> Properties => properties;

    /// <summary>Returns the name as one short line, because a modified client could add lines that look like messages of the game.</summary>
    public static string NameOf(string text)
    {
        var (name, end) = (PlainLine.Of(text), 0);
        while (end < name.Length && end + StringInfo.GetNextTextElementLength(name, end) is var next and <= LongestName) end = next;
        return name[..end];
    }

    internal void Introduce(PlayerInfo info)
    {
        ActorNumber = info.ActorNumber;
        UserId = info.UserId;
        NickName = info.NickName;
        IsInactive = info.IsInactive;
        properties.Clear();
        properties.Change(info.Properties);
    }

    internal void Change(IReadOnlyDictionary<string, object?> changed) => properties.Change(changed);
}
