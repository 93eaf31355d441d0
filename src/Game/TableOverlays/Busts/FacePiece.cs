namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The pieces of a face that are painted anew whenever the face changes.</summary>
internal enum FacePiece
{
    Mouth,
    Eyes,
    Nose,
    Brows,
}
