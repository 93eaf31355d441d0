namespace Faceoff.Utils.EnumHelpers;

/// <summary>The tables of names that are used for the properties of rooms and players, and for other fixed keys.</summary>
public static class EnumSub
{
    public static readonly PlayerEnumHelper player = new();
    public static readonly RoomEnumHelper room = new();
    public static readonly GameStateReasonEnumHelper gameStateReason = new();
    public static readonly CustomDefinesEnumHelper customDefines = new();
}
