namespace Faceoff.GameCore.Sound;

/// <summary>The sounds of one kind, in the order in which they are registered.</summary>
public abstract class SoundRegister(IReadOnlyList<RegisteredSound> sounds)
{
    public IReadOnlyList<RegisteredSound> Sounds { get; } = sounds;

    /// <summary>Registers the sounds with the manager, each with the settings that the manager has for it.</summary>
    public abstract void RegisterSounds(SimpleSoundManager simpleSoundManager);

    /// <summary>Creates an empty settings table for these sounds.</summary>
    public abstract SoundDataEditorFunctions NewSettings();
}
