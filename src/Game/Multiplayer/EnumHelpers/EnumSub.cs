namespace Faceoff.Utils.EnumHelpers;

/// <summary>Lists of fixed names, such as those of room properties.</summary>
public static class EnumSub
{
    public static readonly PlayerEnumHelper player = new();
    public static readonly RoomEnumHelper room = new();
    public static readonly GameStateReasonEnumHelper gameStateReason = new();
    public static readonly CustomDefinesEnumHelper customDefines = new();
}
