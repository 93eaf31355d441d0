namespace Faceoff.GameCore.TableOverlays;

/// <summary>Lets the heroes at the table speak.</summary>
public static partial class SpeechBubbleManager
{
    public static void TriggerBubble(int avatarID, int speechbubbleID)
    {
        var avatars = GameController.Instance.avatars;
        if (avatarID >= 0 && avatarID < avatars.Count) avatars[avatarID].speechBubbleID = speechbubbleID;
    }
}
