namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The pieces of a face that are painted anew whenever it changes.</summary>
internal enum FacePiece
{
    Mouth,
    Eyes,
    Nose,
    Brows,
}
