using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>All sounds, in one list (register) for each hero, action card and table area, and a common one.</summary>
public static class SoundRegistry
{
    public static readonly IReadOnlyList<SoundRegister> Registers =
        [CommonSounds.Register, .. OfActionCards(), .. HeroesSounds.Registers, .. TableSounds.Registers];

    /// <summary>The paths of all clips that must exist, without the file ending.</summary>
    public static IEnumerable<string> ClipPaths => Registers.SelectMany(register => register.Sounds).SelectMany(sound => sound.ClipPaths);

    /// <summary>Makes every sound known to the manager, once, before the first is played.</summary>
    public static void RegisterSounds(SimpleSoundManager simpleSoundManager)
    {
        foreach (var register in Registers) register.RegisterSounds(simpleSoundManager);
    }

    public static AudioClip GetClip(string path)
    {
        var clip = World.Current.Audio.Clip(path);
        HxDebug.Assert(clip is not null, "Could not find audio clip at: " + path);
        return clip;
    }

    /// <summary>Finds each action card's sounds in the class with the card's name and "Sounds".</summary>
    private static IEnumerable<SoundRegister> OfActionCards() =>
        from kind in Enum.GetNames<CardType>()
        orderby kind
        select typeof(CardType).Assembly.GetType($"{typeof(CardType).Namespace}.{kind}Sounds")?.GetField("Register")?.GetValue(null) into register
        where register is not null
        select (SoundRegister)register;
}
