using Faceoff.Desktop;
using Faceoff.Engine.Drawing;
using Raylib_cs;

namespace Faceoff.Bench.WholeGame;

/// <summary>
/// Finds stale parts of the screen, by comparing it with the same frame painted as a whole. The game itself only repaints what has changed.
/// </summary>
internal sealed class KeptPicture(GameWindow window)
{
    private int count, worst;

    /// <summary>Looks at the frame that has just been drawn.</summary>
    public void Check(DrawList frame)
    {
        var kept = Raylib.LoadImageFromScreen();
        window.Changes.Forget();
        window.Draw(frame);
        var whole = Raylib.LoadImageFromScreen();
        var before = PixelsOf(kept);
        var now = PixelsOf(whole);
        for (var i = 0; i < now.Length; i++) worst = Math.Max(worst, Math.Abs(now[i] - before[i]));
        count++;
        Raylib.UnloadImage(kept);
        Raylib.UnloadImage(whole);
    }

    public override string ToString() => $"{count} pictures were painted anew: no pixel was off by more than {worst} of 255";

    private static unsafe ReadOnlySpan<byte> PixelsOf(Image image) => new(image.Data, image.Width * image.Height * 4);
}
