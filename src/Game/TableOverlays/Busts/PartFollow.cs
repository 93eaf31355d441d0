namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The part of the face with which something on the head moves.</summary>
internal enum PartFollow
{
    Nothing,

    /// <summary>A hat goes up with the brows.</summary>
    Brow,

    /// <summary>A moustache goes up with the cheeks.</summary>
    Cheek,

    /// <summary>A beard goes down with the chin.</summary>
    Jaw,

    /// <summary>The ends of a moustache go with the corners of the mouth.</summary>
    Lip,
}
