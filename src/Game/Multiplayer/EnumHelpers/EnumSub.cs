namespace Faceoff.Utils.EnumHelpers;

/// <summary>The lists of fixed names: for the properties of rooms and players, the reasons for a resync, and developers' switches.</summary>
public static class EnumSub
{
    public static readonly PlayerEnumHelper player = new();
    public static readonly RoomEnumHelper room = new();
    public static readonly GameStateReasonEnumHelper gameStateReason = new();
    public static readonly CustomDefinesEnumHelper customDefines = new();
}
