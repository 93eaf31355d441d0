namespace Faceoff.GameCore.Sound;

public partial class SimpleSoundManager
{
    /// <summary>Which of the player's three switches a sound obeys.</summary>
    public enum SoundType
    {
        Music = 0,
        Sfx = 1,
        Voice = 2,
    }
}
