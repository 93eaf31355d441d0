namespace Faceoff.GameCore.TableOverlays;

/// <summary>A hero's living portrait. Here: the faces it can make, each with a sound of its character's own.</summary>
public partial class AlignBust
{
    public static readonly string[] animations =
    [
        "angry", "smile", "smile-1", "sad", "dizzy", "happy", "happy-1", "happy-2", "sleeping", "smirking", "surprised", "sweet", "thinking",
        "wink", "unamused",
    ];
}
