using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Tests.Ui;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests;

/// <summary>
/// Opens a page of the developers' gallery, for tests that click and watch there. To see what moves, name a folder in the environment variable
/// FACEOFF_PICTURES: each film becomes an image file there, with many frames side by side.
/// </summary>
public abstract class ExhibitRun : GameRun
{
    private const int FramesAcross = 6;

    private static readonly string? Pictures = Environment.GetEnvironmentVariable("FACEOFF_PICTURES");

    protected ExhibitRun(Exhibit exhibit)
    {
        if (Pictures is null) World.Machine.Screen.PixelScale = 0f;
        else World.Resources.Studio.CacheFolder = Path.Combine(Path.GetTempPath(), "faceoff-art");
        World.Resources.Studio.Waits = Pictures is not null;
        GameAssets.AddTo(World.Resources);
        Finger = new(World);
        exhibit.Open(World);
        Play(3);
    }

    /// <summary>The test's pointer. Its positions are in interface units, from the middle of the screen.</summary>
    protected Finger Finger { get; }

    /// <summary>Returns an object's position on the screen, in the units of <see cref="Finger"/>.</summary>
    protected static Vector2 PlaceOf(SceneObject target) => new Vector2(target.Position.X, target.Position.Y) / UiRoot.Scale;

    /// <summary>Records one in so many frames until the result is disposed of. Does nothing unless FACEOFF_PICTURES is set.</summary>
    protected IDisposable Film(string name, int every = 4) => Pictures is null ? new MemoryStream() : new Camera(World, Path.Combine(Pictures, name + ".png"), every);

    private sealed class Camera : IDisposable
    {
        private readonly SoftwareRenderer renderer;
        private readonly List<Surface> frames = [];
        private readonly string path;
        private bool isOver;

        public Camera(World world, string path, int every)
        {
            this.path = path;
            var screen = world.Machine.Screen;
            renderer = new(screen.Width, screen.Height);
            var frame = 0;
            world.At(FramePhase.Gui, () =>
            {
                if (isOver || frame++ % every != 0) return;
                renderer.Render(world.Picture);
                var copy = new Surface(screen.Width, screen.Height);
                copy.Paste(renderer.Frame, 0, 0);
                frames.Add(copy);
            });
        }

        public void Dispose()
        {
            isOver = true;
            if (frames.Count == 0) return;
            var (width, height) = (frames[0].Width / 4, frames[0].Height / 4);
            var sheet = new Surface(width * FramesAcross, height * ((frames.Count + FramesAcross - 1) / FramesAcross));
            sheet.Paint(canvas =>
            {
                foreach (var (i, frame) in frames.Index())
                {
                    using var picture = SkiaSharp.SKImage.FromEncodedData(frame.Encode());
                    var corner = new SkiaSharp.SKPoint(i % FramesAcross * width, i / FramesAcross * height);
                    canvas.DrawImage(picture, SkiaSharp.SKRect.Create(corner, new(width - 4, height - 4)), new SkiaSharp.SKSamplingOptions(SkiaSharp.SKFilterMode.Linear, SkiaSharp.SKMipmapMode.Linear));
                }
            });
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, sheet.Encode());
        }
    }
}
