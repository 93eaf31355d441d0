namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The part of the face with which a hat or beard moves.</summary>
internal enum PartFollow
{
    Nothing,

    /// <summary>The part moves with the brows, as a hat does.</summary>
    Brow,

    /// <summary>The part moves with the cheeks, as a moustache does.</summary>
    Cheek,

    /// <summary>The part moves with the chin, as a beard does.</summary>
    Jaw,

    /// <summary>The part's ends follow the corners of the mouth, as those of a moustache do.</summary>
    Lip,
}
