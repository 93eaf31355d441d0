using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

internal sealed class TutorialCallOutLook : Look<TutorialCallOut>
{
    /// <summary>Over the table and everything on it. Dialogs lie higher.</summary>
    private const int Depth = 950;

    /// <summary>The places of the boards, by position.</summary>
    private static readonly Vector2[] Places = [new(280f, 126f), new(-280f, 126f), new(92f, -202f)];

    protected override void Fill(TutorialCallOut callOut, SceneObject ground)
    {
        callOut.shade = TableShade.Build(ground, Depth - 1);
        // As small as the table on narrow screens.
        var boards = Parts.At(ground, "Boards");
        boards.Add<ScaleToFitOnDifferentAspectRatios>();
        callOut.callOuts = [.. Places.Select(place =>
        {
            var board = new CallOutDataLook { Depth = Depth }.Build(boards, place);
            board.button.Clicked.Add(callOut.ContinueMsg);
            return board;
        })];
    }
}
