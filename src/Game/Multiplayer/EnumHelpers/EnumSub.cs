namespace Faceoff.Utils.EnumHelpers;

/// <summary>All names that rooms and players go by.</summary>
public static class EnumSub
{
    public static readonly PlayerEnumHelper player = new();
    public static readonly RoomEnumHelper room = new();
    public static readonly GameStateReasonEnumHelper gameStateReason = new();
    public static readonly CustomDefinesEnumHelper customDefines = new();
}
