namespace Faceoff.GameCore.Sound;

/// <summary>The volume of all sounds that obey one of the player's switches.</summary>
public sealed class VolumeData(string name)
{
    public string name = name;
    public float value = 1;
}
