using Faceoff.Engine.Audio;

namespace Faceoff.GameCore.Sound;

/// <summary>Every sound of the game, register by register.</summary>
public static class SoundRegistry
{
    public static readonly IReadOnlyList<SoundRegister> Registers =
    [
        CommonSounds.Register, BeanStewSounds.Register, DreamCatcherSounds.Register, ExplosiveBarrelSounds.Register, TomahawkSounds.Register,
        HopJuiceSounds.Register, GatlingGunSounds.Register, NailedDownSounds.Register, RainOfArrowsSounds.Register, BearTrapSounds.Register,
        BandanaSounds.Register, SpecialDeliverySounds.Register, FortuneTellerSounds.Register, NewSheriffInTownSounds.Register,
        TellSounds.Register, WinchesterSounds.Register, PokerFaceSounds.Register, .. HeroesSounds.Registers, .. TableSounds.Registers,
    ];

    /// <summary>Every clip that must exist, as a path among the assets, without its ending.</summary>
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
}
