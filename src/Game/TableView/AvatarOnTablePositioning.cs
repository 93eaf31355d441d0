#pragma warning disable IDE0060 // Signatures first; the looks that need the parameters follow.
namespace Faceoff.GameCore.TableView;

/// <summary>Moves the other players' seats to the sides of the screen.</summary>
public static partial class AvatarOnTablePositioning
{
    public static void RefreshData()
    {
    }

    /// <param name="avatars">The seats by index.</param>
    /// <param name="startAt">The first seat to move.</param>
    /// <param name="endAt">The seat behind the last one to move; -1 for all.</param>
    public static void PlaceAvatarsOnTable(TableAvatar[] avatars, int startAt, int endAt = -1)
    {
    }
}
