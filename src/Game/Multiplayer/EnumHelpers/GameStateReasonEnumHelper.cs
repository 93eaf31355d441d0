namespace Faceoff.Utils.EnumHelpers;

/// <summary>The reasons for which a client waits for the master client's table state.</summary>
public sealed class GameStateReasonEnumHelper
{
    public readonly EnumSubElement DebugButton = new(0, "Debug Button");
    public readonly EnumSubElement NewTurn = new(1, "New Turn");
    public readonly EnumSubElement ToManyEventsQueued = new(2, "To many events queued");
    public readonly EnumSubElement MyActionRefused = new(3, "My action refused");
    public readonly EnumSubElement HandFailed = new(4, "Hand failed");
}
