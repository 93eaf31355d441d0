using Faceoff.Engine.Text;

namespace Faceoff.Engine.Tests.Ui;

/// <summary>The game's wood type, for tests in which something is written.</summary>
internal static class Letters
{
    public static readonly Font Font = new(Path.Combine(AppContext.BaseDirectory, "Fonts", "SundownSlab.ttf"));
}
