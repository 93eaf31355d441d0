using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

internal sealed class TutorialCallOutLook : Look<TutorialCallOut>
{
    /// <summary>Over the table and everything on it. Dialogs lie higher.</summary>
    private const int Depth = 950;

    protected override void Fill(TutorialCallOut callOut, SceneObject ground)
    {
        callOut.shade = TableShade.Build(ground, Depth - 1);
        // As far to the side as the screen allows.
        var side = MathF.Min(280f, ((Parts.WholeScreen(ground).X - CallOutDataLook.Size.X) / 2f) - 12f);
        Vector2[] places = [new(side, 126f), new(-side, 126f), new(MathF.Min(92f, side), -216f)];
        callOut.callOuts = [.. places.Select(place =>
        {
            var board = new CallOutDataLook { Depth = Depth }.Build(ground, place);
            board.button.Clicked.Add(callOut.ContinueMsg);
            return board;
        })];
    }
}
