using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What the moving part of a face depends on, beside the weights: the turn of the head, and the gaze.</summary>
internal readonly record struct FacePose(float Yaw, float Pitch, Vector2 Gaze, float Pupil);
