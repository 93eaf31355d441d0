namespace Faceoff.GameCore.Sound;

/// <summary>How loud everything is that obeys one of the player's switches.</summary>
public sealed class VolumeData(string name)
{
    public string name = name;
    public float value = 1;
}
