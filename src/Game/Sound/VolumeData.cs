namespace Faceoff.GameCore.Sound;

/// <summary>The volume of one category of sounds.</summary>
public sealed class VolumeData(string name)
{
    public string name = name;
    public float value = 1;
}
