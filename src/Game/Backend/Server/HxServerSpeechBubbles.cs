/*
 * Passes on the bubble data first, then the active bubbles with their limit; LoadSpeechBubbleData
 * can also be called alone for the data.
 */
namespace Faceoff.GameCore.Backend;

/// <summary>Passes the speech bubbles from the account on to the <see cref="SpeechBubbleManager"/>.</summary>
public sealed class HxServerSpeechBubbles
{
    /// <summary>
    /// A null list of active bubbles counts as empty. Only a null limit gets the default: 0 is
    /// passed on as 0.
    /// </summary>
    public void Init(IEnumerable<string>? jsonBubbleDataArray, List<int>? activeBubbles, int? maxActiveData)
    {
        if (maxActiveData is null) HxDebug.LogSF("Default value: MaxActive -> {0}", GameConstants.SPEECH_BUBBLES_DEFAULT_MAX_ACTIVE);
        LoadSpeechBubbleData(jsonBubbleDataArray);
        SpeechBubbleManager.LoadActiveSpeechBubbles(activeBubbles ?? [], maxActiveData ?? GameConstants.SPEECH_BUBBLES_DEFAULT_MAX_ACTIVE);
    }

    public void LoadSpeechBubbleData(IEnumerable<string>? jsonBubbleDataArray)
    {
        HxDebug.Assert(jsonBubbleDataArray is not null, "Json Bubble Data is NULL!");
        // The order of these records matters: a bubble's index is its position in the array.
        SpeechBubbleManager.LoadSpeechBubbleData(new(HxServerAbstractSpecificData.JsonToHxServerData(jsonBubbleDataArray)));
    }
}
