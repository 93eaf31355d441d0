namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The part of the face that something on the head follows when the face moves.</summary>
internal enum PartFollow
{
    Nothing,

    /// <summary>Follows the brows, as a hat does.</summary>
    Brow,

    /// <summary>Follows the cheeks, as a moustache does.</summary>
    Cheek,

    /// <summary>Follows the chin, as a beard does.</summary>
    Jaw,

    /// <summary>The part's ends follow the corners of the mouth, as those of a moustache do.</summary>
    Lip,
}
