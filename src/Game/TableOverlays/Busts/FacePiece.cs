namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What is painted anew whenever the face changes.</summary>
internal enum FacePiece
{
    Mouth,
    Eyes,
    Nose,
    Brows,
}
