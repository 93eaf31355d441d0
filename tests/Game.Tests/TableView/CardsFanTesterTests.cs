using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>The gallery's table at which developers push cards about.</summary>
public sealed class CardsFanTesterTests : GameRun
{
    /// <summary>Five cards lie on the board and two in the hand; each button moves the board's last card, or none.</summary>
    [Theory]
    [InlineData("Add card", 0, 6, 2)]
    [InlineData("Delete card", 1, 4, 2)]
    [InlineData("Move card to pos", 2, 4, 2)]
    [InlineData("Move card to other fan", 3, 4, 3)]
    [InlineData("Expand", 5, 5, 2)]
    [InlineData("Spin", 7, 5, 2)]
    public void Each_button_does_what_it_says(string button, int row, int onBoard, int inHand)
    {
        GameAssets.AddTo(World.Resources);
        Exhibit.All.First(static exhibit => exhibit.Name == "TableFans").Open(World);
        Play(frames: 30, 0.1);
        var tester = World.Find<CardsFanTester>()!;
        var pointer = World.Machine.Pointer;
        pointer.MoveTo(new(60f, World.Machine.Screen.Height - 60f - (46f * row)));
        Play(frames: 1);
        pointer.Press();
        Play(frames: 1);
        pointer.Release();
        Play(frames: 50, 0.1);
        Assert.Equal((button, onBoard, inHand, button == "Expand"), (button, tester.fan1.Count, tester.fan2.Count, tester.fan1.IsExpanded));
    }
}
