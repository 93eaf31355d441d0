using Faceoff.Engine.Drawing;

namespace Faceoff.GameCore.Foundation;

public static class TextureExtensions
{
    /// <summary>Whether a downloaded picture is the tiny placeholder for a failed download.</summary>
    public static bool IsBogus(this Surface t) => t is { Width: 8, Height: 8 };
}
