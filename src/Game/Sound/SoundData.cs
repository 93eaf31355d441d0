/*
 * Holds the values a sound starts with and copies them between objects. SoundControl derives from
 * this class, so a registered sound and its clones each carry their own set, which SoundControl
 * applies to the audio object. The settings tables find an entry by its name and change single
 * values through the methods that take a property name.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>The settings of a sound: its name, its category, and how it starts.</summary>
public class SoundData
{
    public string name;
    public SimpleSoundManager.SoundType _soundType;
    public float initVolume = 1;
    public bool initLoop;
    public float initPitch = 1;
    public float initReverb = 1;

    public SoundData(string name, SimpleSoundManager.SoundType soundType)
    {
        this.name = name;
        _soundType = soundType;
    }

    public SoundData(SoundData soundData)
    {
        name = soundData.name;
        InjectSoundData(soundData);
    }

    public SimpleSoundManager.SoundType soundType => _soundType;

    public string Name
    {
        get => name;
        set => name = value;
    }

    /// <summary>
    /// Copies the name too, so the target is afterwards found under the source's name. The copy
    /// constructor relies on this method: a setting left out here would fall back to its initial
    /// value in a cloned sound.
    /// </summary>
    public void InjectSoundData(SoundData soundData)
    {
        name = soundData.name;
        _soundType = soundData._soundType;
        initVolume = soundData.initVolume;
        initLoop = soundData.initLoop;
        initPitch = soundData.initPitch;
        initReverb = soundData.initReverb;
    }

    public SoundData ExtractSoundData() => new(this);

    public void NameOverride(string name) => this.name = name;

    /// <summary>
    /// The accepted strings are the field names, through nameof, so renaming a field also changes
    /// what callers must pass. An unknown name logs an error and changes nothing.
    /// </summary>
    public void SetFloatProperty(string propName, float value)
    {
        switch (propName)
        {
            case nameof(initVolume): initVolume = value; break;
            case nameof(initPitch): initPitch = value; break;
            case nameof(initReverb): initReverb = value; break;
            default: ReportUnknown(propName); break;
        }
    }

    public float GetFloatProperty(string propName)
    {
        switch (propName)
        {
            case nameof(initVolume): return initVolume;
            case nameof(initPitch): return initPitch;
            case nameof(initReverb): return initReverb;
            default: ReportUnknown(propName); return 1;
        }
    }

    public void SetBoolProperty(string propName, bool value)
    {
        if (propName == nameof(initLoop)) initLoop = value;
        else ReportUnknown(propName);
    }

    public bool GetBoolProperty(string propName)
    {
        if (propName == nameof(initLoop)) return initLoop;
        ReportUnknown(propName);
        return false;
    }

    private static void ReportUnknown(string propName) => HxDebug.LogError("SoundData: Property Could not be found! " + propName);
}
