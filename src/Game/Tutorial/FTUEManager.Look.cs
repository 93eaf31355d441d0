using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>What lessons lay over the game: the dealer's boards, and the hand above them.</summary>
internal sealed class FTUEManagerLook : Look<FTUEManager>
{
    /// <summary>Over the collection book, where a lesson leads as well.</summary>
    private const int HandDepth = 1490;

    private const int GuideDepth = 1480;

    protected override void Fill(FTUEManager manager, SceneObject ground)
    {
        ground.SetLayerOfAll(Layer.UI);
        manager.callOut = new TutorialCallOutLook().Build(ground);
        manager.callOutData = new CallOutDataLook { Depth = GuideDepth }.Build(ground);
        manager.shade = TableShade.Build(Parts.At(ground, "Guide"), FTUEManagerMenuTutorial.ShadeDepth);
        var above = MenuParts.Panel(ground, "Hand", HandDepth);
        // The hand shrinks with what it points at, or it would cover texts there.
        above.Add<ScaleToFitOnDifferentAspectRatios>();
        manager.instructionHand = new(Parts.Sprite(above, "hand_unclicked", default));
    }
}
