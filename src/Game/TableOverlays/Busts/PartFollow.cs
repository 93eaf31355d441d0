namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What takes a part of the head along when it moves.</summary>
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
