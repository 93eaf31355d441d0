using Faceoff.Engine.Text;

namespace Faceoff.Engine.Tests;

/// <summary>The game's wood type, for tests in which something is written.</summary>
internal static class Letters
{
    public static readonly string File = Path.Combine(AppContext.BaseDirectory, "SundownSlab.ttf");
    public static readonly Font Font = new(File);
}
