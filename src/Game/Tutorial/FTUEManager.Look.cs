using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>What tutorials show in front of the game: the dealer's panels, and the pointing hand.</summary>
internal sealed class FTUEManagerLook : Look<FTUEManager>
{
    /// <summary>The depth of the pointing hand, in front of the collection book.</summary>
    private const int HandDepth = 1490;

    private const int GuideDepth = 1480;

    protected override void Fill(FTUEManager manager, SceneObject ground)
    {
        ground.SetLayerOfAll(Layer.UI);
        manager.callOut = new TutorialCallOutLook().Build(ground);
        manager.callOutData = new CallOutDataLook { Depth = GuideDepth }.Build(ground);
        manager.shade = TableShade.Build(Parts.At(ground, "Guide"), FTUEManagerMenuTutorial.ShadeDepth);
        var above = MenuParts.Panel(ground, "Hand", HandDepth);
        // Make the pointing hand smaller on narrow screens, so that it doesn't cover texts.
        above.Add<ScaleToFitOnDifferentAspectRatios>();
        manager.instructionHand = new(Parts.Sprite(above, "hand_unclicked", default));
    }
}
