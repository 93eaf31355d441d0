using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.Scenes;

public sealed class GalleryTests : GameRun
{
    /// <summary>Whoever leafs through the gallery sees every piece of the game work, and none complains when the next one takes its place.</summary>
    [Fact]
    public void One_exhibit_follows_the_other_without_an_error()
    {
        World.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(World.Resources);
        foreach (var exhibit in Exhibit.All)
        {
            exhibit.Open(World);
            Play(frames: 30, 0.05);
            Assert.True(Lines.TrueForAll(static line => line.Level is not (LogLevel.Error or LogLevel.Exception)), exhibit.Name);
        }
    }
}
