namespace Faceoff.GameCore.TableOverlays;

/// <summary>Lets the heroes at the table speak.</summary>
public static partial class SpeechBubbleManager
{
    /// <summary>What a bubble says; nothing as long as the account has not told.</summary>
    public static string GetString(int speechbubbleID) =>
        speechbubbleID < NumAvailable ? World.Current.Localisation.Get("speechBubble." + speechbubbleID.ToString(GameCulture.Numbers)) : "";

    /// <summary>The face that goes with a bubble; empty for none.</summary>
    public static string GetAnimationName(int speechbubbleID)
    {
        var animation = speechbubbleID < NumAvailable ? Data[speechbubbleID].animationID : speechbubbleID;
        return animation is >= 0 and var index && index < AlignBust.animations.Length ? AlignBust.animations[index] : "";
    }

    public static void TriggerBubble(int avatarID, int speechbubbleID)
    {
        var avatars = GameController.Instance.avatars;
        if (avatarID >= 0 && avatarID < avatars.Count) avatars[avatarID].ShowSpeechBubbleWithAnimation(speechbubbleID);
    }
}
