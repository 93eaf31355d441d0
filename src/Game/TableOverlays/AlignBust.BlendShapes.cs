/*
 * Names the face weights that the rest of AlignBust passes to its animator. A blink drives both
 * eye_closed weights together, OpenMouth turns 0 to 1 into 0 to 100, and Smile sets a resting 50.
 */
namespace Faceoff.GameCore.TableOverlays;

public sealed partial class AlignBust
{
    /// <summary>The weights that shape a face, each from 0 to 100.</summary>
    public enum BlendShapes
    {
        R_eye_closed = 0,
        L_eye_closed = 1,
        eye_focusing = 2,
        eyes_wide_open = 3,
        eye_squeeze = 4,
        Eyebrows_sad = 5,
        eyebrows_lowered = 6,
        eyebrows_Angry = 7,
        R_eyebrow_up = 8,
        L_eyebrow_up = 9,
        smile = 10,
        smile_teeth = 11,
        mouth_sad = 12,
        mouth_smirk = 13,
        mouth_O = 14,
        Mouth_open = 15,
        mouth_small_o = 16,
        mouth_LeftGrin = 17,
        mouth_RightGrin = 18,
        mouth_pout = 19,
    }
}
