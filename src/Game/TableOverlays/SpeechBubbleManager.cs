namespace Faceoff.GameCore.TableOverlays;

/// <summary>Lets the heroes at the table speak.</summary>
public static partial class SpeechBubbleManager
{
    /// <summary>Returns a bubble's text; empty until the account is loaded.</summary>
    public static string GetString(int speechbubbleID) =>
        speechbubbleID < NumAvailable ? World.Current.Localisation.Get("speechBubble." + speechbubbleID.ToString(GameCulture.Numbers)) : "";

    /// <summary>Returns the name of a bubble's facial animation; empty if there is none.</summary>
    public static string GetAnimationName(int speechbubbleID)
    {
        var animation = speechbubbleID < NumAvailable ? Data[speechbubbleID].animationID : speechbubbleID;
        return animation is >= 0 and var index && index < AlignBust.animations.Length ? AlignBust.animations[index] : "";
    }

    /// <summary>Lets a hero say something. In a room, it must be the local player's hero.</summary>
    public static void TriggerBubble(int avatarID, int speechbubbleID)
    {
        var avatars = GameController.Instance.avatars;
        if (avatarID < 0 || avatarID >= avatars.Count) return;
        avatars[avatarID].ShowSpeechBubbleWithAnimation(speechbubbleID);
        if (MultiplayerManager.Instance.IsPlayingMultiplayer) MultiplayerManager.Instance.SendSpeechBubble((byte)speechbubbleID);
    }

    /// <summary>Lets a hero say something, only on this client.</summary>
    /// <param name="avatarID">The hero's seat.</param>
    /// <param name="text">What to say.</param>
    /// <param name="animationName">The facial animation to play; empty for none.</param>
    public static void TriggerBubbleLocalCustom(int avatarID, string text, string animationName) =>
        GameController.Instance.avatars[avatarID].ShowSpeechBubbleWithAnimation(text, animationName);
}
