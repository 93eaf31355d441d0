using Faceoff.Engine.Text;

namespace Faceoff.Engine.Tests;

/// <summary>The game's font Sundown Slab, for tests that show text.</summary>
internal static class Letters
{
    public static readonly string File = Path.Combine(AppContext.BaseDirectory, "SundownSlab.ttf");
    public static readonly Font Font = new(File);
}
