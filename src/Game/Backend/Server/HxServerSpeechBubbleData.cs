namespace Faceoff.GameCore.Backend;

/// <summary>The speech bubbles there are, in the player's language. The place of one is its index.</summary>
public sealed class HxServerSpeechBubbleData(HxServerData[] speechBubbleData) : HxServerAbstractSpecificData
{
    public int Count => speechBubbleData.Length;

    public string GetTextAt(int index) => speechBubbleData[index].GetString("text");

    /// <summary>The face that goes with the bubble, if there is one.</summary>
    public int? GetAnimationIdAt(int index) => speechBubbleData[index].GetInt("animationID");
}
