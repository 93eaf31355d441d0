using System.Globalization;

namespace Faceoff.GameCore.Sound;

/// <summary>
/// The settings of a group of sounds, such as those of a hero, with one entry for each sound. If the number of entries is wrong, <see cref="Init()"/> adds
/// missing entries and removes unknown ones.
/// </summary>
public abstract class SoundDataEditorFunctions
{
    public SoundData[] soundData = [];

    /// <summary>The names of sounds with settings in this class. If the class has an enum <c>SoundType</c>, the enum must have the same order.</summary>
    public abstract string[] soundTypesStr { get; }

    /// <summary>The names of all sounds that need settings.</summary>
    protected virtual string[] AllNames => soundTypesStr;

    public static string[] AddPrefix(string[] strings, string prefix) => Array.ConvertAll(strings, text => prefix + text);

    public static string[] AddSuffix(string[] strings, string suffix) => Array.ConvertAll(strings, text => text + suffix);

    public void ResetData() => ResetData(soundTypesStr);

    /// <summary>Replaces all sound settings by the default settings for the sounds with these names.</summary>
    public void ResetData(string[] soundTypesStr) => soundData = DefaultsFor(soundTypesStr);

    /// <summary>Renames the sounds in the settings, if there are as many as in <see cref="AllNames"/>: the first gets the first name, and so on.</summary>
    public void NamesUpdate() => Init(AllNames, true);

    public void Init() => Init(AllNames, false);

    public void Init(string[] soundTypesStr, bool updateNames)
    {
        if (soundData.Length != soundTypesStr.Length)
        {
            var stored = soundData;
            ResetData(soundTypesStr);
            foreach (var entry in stored)
            {
                var index = Array.IndexOf(soundTypesStr, entry.name);
                if (index >= 0) soundData[index] = new(entry);
            }
        }
        else if (updateNames)
        {
            for (var i = 0; i < soundData.Length; i++) soundData[i].NameOverride(soundTypesStr[i]);
        }
    }

    public SoundData? GetSoundData(string soundType)
    {
        var index = GetSoundDataIndex(soundType);
        return index < 0 ? null : soundData[index];
    }

    /// <param name="soundType">A value of the enum <c>SoundType</c> in the class of these settings.</param>
    public SoundData? GetSoundData(Enum soundType) => GetRegistered(soundTypesStr[Convert.ToInt32(soundType, CultureInfo.InvariantCulture)]);

    /// <summary>Returns the settings of a sound; null if there are none. The sound is then not registered.</summary>
    public virtual SoundData? GetRegistered(string soundType) => GetSoundData(soundType);

    public int GetSoundDataIndex(string soundType)
    {
        HxDebug.Assert(soundData.Length > 0, "Sound Data has not been setup yet.");
        return Array.FindIndex(soundData, entry => entry.name == soundType);
    }

    public string GetSoundDataNameAtIndex(int index) => soundData[index].name;

    public void SetFloatProperty(string propName, string soundType, float value) => GetSoundData(soundType)?.SetFloatProperty(propName, value);

    public void SetBoolProperty(string propName, string soundType, bool value) => GetSoundData(soundType)?.SetBoolProperty(propName, value);

    public float GetFloatProperty(string propName, string soundType) => GetSoundData(soundType)?.GetFloatProperty(propName) ?? 1;

    public bool GetBoolProperty(string propName, string soundType) => GetSoundData(soundType)?.GetBoolProperty(propName) ?? false;

    /// <summary>
    /// Returns the sounds' names in the order of <typeparamref name="TSoundType"/>: for a member CARD_DEAL, the value of the register's constant CARD_DEAL.
    /// </summary>
    protected static string[] NamesOf<TSoundType>(Type register)
        where TSoundType : struct, Enum =>
        Array.ConvertAll(Enum.GetNames<TSoundType>(), constant => (string)register.GetField(constant)!.GetRawConstantValue()!);

    private static SoundData[] DefaultsFor(string[] names) =>
        Array.ConvertAll(names, name => new SoundData(name, SimpleSoundManager.SoundType.Sfx));
}
