using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

internal sealed class TutorialCallOutLook : Look<TutorialCallOut>
{
    /// <summary>The dealer's panels lie in front of the table, and behind dialogs.</summary>
    private const int Depth = 950;

    /// <summary>The panels' positions, by <see cref="TutorialCallOut.CallOutPosition"/>.</summary>
    private static readonly Vector2[] Places = [new(280f, 126f), new(-280f, 126f), new(92f, -202f)];

    protected override void Fill(TutorialCallOut callOut, SceneObject ground)
    {
        callOut.shade = TableShade.Build(ground, Depth - 1);
        // On narrow screens, shrink the dealer's panels like the table.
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
