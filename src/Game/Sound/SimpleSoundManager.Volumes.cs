namespace Faceoff.GameCore.Sound;

public sealed partial class SimpleSoundManager
{
    public const string sfxMutedKey = "sfx_mute";
    public const string musicMutedKey = "bkg_mute";
    public const string voiceMutedKey = "voice_mute";

    private static readonly string[] Categories = Enum.GetNames<SoundType>();

    /// <summary>The categories of sounds, which the player can switch on and off.</summary>
    public enum SoundType
    {
        Music = 0,
        Sfx = 1,
        Voice = 2,
    }

    /// <summary>The volume of each category of sounds.</summary>
    public VolumeData[]? masterVolumes { get; set; }

    /// <summary>Reads which categories of sounds are switched on: 1 is on, although the keys say "mute".</summary>
    public void Init()
    {
        CreateOrUpdateMasterVolumes();
        SetMasterVolume(SoundType.Sfx, HxPrefs.Instance.GetInt(sfxMutedKey, 1));
        SetMasterVolume(SoundType.Music, HxPrefs.Instance.GetInt(musicMutedKey, 1));
        SetMasterVolume(SoundType.Voice, HxPrefs.Instance.GetInt(voiceMutedKey, 1));
    }

    public void ResetData()
    {
        masterVolumes = null;
        Init();
    }

    /// <summary>Adds the categories that are missing in the stored volumes.</summary>
    public void CreateOrUpdateMasterVolumes()
    {
        if (masterVolumes?.Length >= Categories.Length) return;
        var stored = masterVolumes ?? [];
        masterVolumes = Array.ConvertAll(Categories, name => new VolumeData(name));
        foreach (var old in stored)
        {
            if (GetVolumeIndex(old.name) is >= 0 and var index) masterVolumes[index].value = old.value;
        }
    }

    /// <summary>Changes the volume of a category, also for sounds that are already playing.</summary>
    public void SetMasterVolume(SoundType soundType, float value)
    {
        var index = GetVolumeIndex(soundType);
        if (index < 0) return;
        masterVolumes![index].value = value;
        foreach (var sound in currentPlaying)
        {
            if (sound.soundType == soundType) sound.SetVolume(value);
        }
    }

    public float GetMasterVolume(SoundType volumeType) => GetMasterVolume(Categories[(int)volumeType]);

    public float GetMasterVolume(string volumeType) => GetVolumeIndex(volumeType) is >= 0 and var index ? masterVolumes![index].value : 1;

    public int GetVolumeIndex(SoundType volumeType) => GetVolumeIndex(Categories[(int)volumeType]);

    public int GetVolumeIndex(string volumeType) => Array.FindIndex(masterVolumes ?? [], volume => volume.name == volumeType);
}
