namespace Faceoff.Online.Rooms;

/// <summary>The settings of the rooms.</summary>
/// <param name="AnyoneMayLead">Lets members make themselves master client, from the debug page. For private services only.</param>
public sealed record RoomSettings(Func<bool> AnyoneMayLead);
