/*
 * Connects three stored settings to their switches and to the volumes of the sound manager. A
 * click inverts the stored setting, and OnStart reapplies it; both go through Set, which updates
 * setting, switch and volume together.
 */
namespace Faceoff.GameCore.Shell;

/// <summary>The switches for sound effects, music and voices.</summary>
public sealed class SettingsDialogSectionSound : SettingsDialogSectionBase
{
    public SettingsToggle SFXToggle { get; set; } = null!;

    public SettingsToggle musicToggle { get; set; } = null!;

    public SettingsToggle voiceToggle { get; set; } = null!;

    /// <summary>
    /// Despite the key's name, a stored 1 means audible, as does a missing entry. The first click
    /// therefore passes false, which sets the volume to 0.
    /// </summary>
    public void OnToggleSFX() => SetSFXButton(!IsOn(SimpleSoundManager.sfxMutedKey));

    public void OnToggleMusic() => SetMusicButton(!IsOn(SimpleSoundManager.musicMutedKey));

    public void OnToggleVoice() => SetVoiceButton(!IsOn(SimpleSoundManager.voiceMutedKey));

    public void SetSFXButton(bool value) => Set(SFXToggle, SimpleSoundManager.sfxMutedKey, SimpleSoundManager.SoundType.Sfx, value);

    public void SetMusicButton(bool value) => Set(musicToggle, SimpleSoundManager.musicMutedKey, SimpleSoundManager.SoundType.Music, value);

    public void SetVoiceButton(bool value) => Set(voiceToggle, SimpleSoundManager.voiceMutedKey, SimpleSoundManager.SoundType.Voice, value);

    public override void OnStart()
    {
        // Use the setters even though the settings don't change, since they also pass the stored
        // choice to the sound manager.
        SetSFXButton(IsOn(SimpleSoundManager.sfxMutedKey));
        SetMusicButton(IsOn(SimpleSoundManager.musicMutedKey));
        SetVoiceButton(IsOn(SimpleSoundManager.voiceMutedKey));
    }

    private void Set(SettingsToggle toggle, string key, SimpleSoundManager.SoundType track, bool value)
    {
        settings.SetTogglePref(toggle, value, key);
        SetTrack(track, value);
    }

    /// <summary>
    /// Without a sound manager, only the volume is skipped.
    /// </summary>
    private static void SetTrack(SimpleSoundManager.SoundType track, bool value) =>
        SimpleSoundManager.InstanceIfAny?.SetMasterVolume(track, value ? 1f : 0f);
}
