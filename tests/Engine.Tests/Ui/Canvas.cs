using System.Numerics;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>Asks a picture what it shows at a point, without drawing it.</summary>
internal static class Canvas
{
    /// <summary>Returns the tint of the topmost triangle that the interface draws at this world point; null if there is none.</summary>
    public static Color32? TintAt(World world, float x, float y)
    {
        var picture = world.Picture;
        var pass = picture.Passes[^1];
        Color32? found = null;
        foreach (var call in picture.Calls.Slice(pass.FirstCall, pass.CallCount))
        {
            for (var i = call.FirstIndex; i < call.FirstIndex + call.IndexCount; i += 3)
            {
                if (Covers(picture, i, new(x, y))) found = picture.Vertices[picture.Indices[i]].Tint;
            }
        }

        return found;
    }

    private static bool Covers(DrawList picture, int first, Vector2 point)
    {
        var (a, b, c) = (Corner(first), Corner(first + 1), Corner(first + 2));
        var (ab, bc, ca) = (Side(a, b), Side(b, c), Side(c, a));
        return (ab >= 0f && bc >= 0f && ca >= 0f) || (ab <= 0f && bc <= 0f && ca <= 0f);

        Vector2 Corner(int index)
        {
            var position = picture.Vertices[picture.Indices[index]].Position;
            return new(position.X, position.Y);
        }

        float Side(Vector2 from, Vector2 to) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
    }
}
