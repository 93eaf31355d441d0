using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>The turn of the head and the gaze for which a face is painted.</summary>
internal readonly record struct FacePose(float Yaw, float Pitch, Vector2 Gaze, float Pupil);
