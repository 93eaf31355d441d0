namespace Faceoff.GameCore.TableOverlays;

/// <summary>Makes the speech bubbles that the player taps at the table and finds among prizes.</summary>
public static class SpeechBubbleFactory
{
    public const string PrefabPath = "Prefabs/SpeechBubble";

    /// <summary>How many speech bubbles are created in advance: as many as a player can choose for the table.</summary>
    private const int BubblesInPool = 8;

    public static SpeechBubble Create(int bubbleIndex, SceneObject parent)
    {
        var bubble = (SpeechBubble)Pool.Get(World.Current.Resources.Template(PrefabPath)!, BubblesInPool).Spawn(parent);
        bubble.Object.LocalScale = System.Numerics.Vector3.One;
        bubble.Initialise(bubbleIndex);
        return bubble;
    }
}
