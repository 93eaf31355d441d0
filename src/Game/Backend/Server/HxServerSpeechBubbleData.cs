namespace Faceoff.GameCore.Backend;

/// <summary>All speech bubbles in the player's language. A bubble is known by its index.</summary>
public sealed class HxServerSpeechBubbleData(HxServerData[] speechBubbleData) : HxServerAbstractSpecificData
{
    public int Count => speechBubbleData.Length;

    public string GetTextAt(int index) => speechBubbleData[index].GetString("text");

    /// <summary>The number of the hero's facial animation for the bubble; null for none.</summary>
    public int? GetAnimationIdAt(int index) => speechBubbleData[index].GetInt("animationID");
}
