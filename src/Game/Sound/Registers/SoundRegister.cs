namespace Faceoff.GameCore.Sound;

/// <summary>A list of sounds that belong together, such as those of a hero or of an action card.</summary>
public abstract class SoundRegister(IReadOnlyList<RegisteredSound> sounds)
{
    public IReadOnlyList<RegisteredSound> Sounds { get; } = sounds;

    /// <summary>Registers the sounds with the manager, each with the settings that the manager has for it.</summary>
    public abstract void RegisterSounds(SimpleSoundManager simpleSoundManager);

    /// <summary>Creates an empty object for the settings of the register's sounds.</summary>
    public abstract SoundDataEditorFunctions NewSettings();
}
