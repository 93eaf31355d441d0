namespace Faceoff.GameCore.Sound;

/// <summary>A list of related sounds, such as those of a hero, with the type of their settings.</summary>
public class SoundRegister<TSettings>(IReadOnlyList<RegisteredSound> sounds) : SoundRegister(sounds)
    where TSettings : SoundDataEditorFunctions, new()
{
    public override void RegisterSounds(SimpleSoundManager simpleSoundManager)
    {
        if (simpleSoundManager.GetSoundData<TSettings>() is not { } settings) return;
        foreach (var sound in Sounds)
        {
            if (settings.GetRegistered(sound.Name) is not { } soundData) continue;
            if (sound.Variants is { } numbers) simpleSoundManager.AddSound(sound.Path, numbers.Min, numbers.Max, soundData);
            else simpleSoundManager.AddSound(SoundRegistry.GetClip(sound.Path), soundData);
        }
    }

    public override SoundDataEditorFunctions NewSettings() => new TSettings();
}
