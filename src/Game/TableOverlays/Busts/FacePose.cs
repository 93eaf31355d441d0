using System.Numerics;

namespace Faceoff.GameCore.TableOverlays.Busts;

/// <summary>What the living part of a face depends on, beside the weights.</summary>
internal readonly record struct FacePose(float Yaw, float Pitch, Vector2 Gaze, float Pupil);
