using Faceoff.GameCore.Cards;
using Faceoff.GameCore.Sound;
using Faceoff.Sounds.Effects;
using Faceoff.Sounds.Music;
using Faceoff.Sounds.Places;
using Faceoff.Sounds.Synth;
using Faceoff.Sounds.Voices;

namespace Faceoff.Sounds;

/// <summary>Makes the clips of all kinds.</summary>
internal static class Clips
{
    public const string Voices = "Sounds/effects/Heroes/";
    private const string Background = "Sounds/background/";

    private static readonly char[] Digits = [.. "0123456789"];

    /// <summary>The effects that repeat until they are stopped, so their ends must lead into their beginnings.</summary>
    private static readonly HashSet<string> Loops =
    [
        CommonSounds.ALMOST_TIME_UP, CommonSounds.HAND_EXTENSION, CommonSounds.HERO_POWER_ACTIVE, GatlingGunSounds.GATLING_SHOOT,
        ExplosiveBarrelSounds.FUSE, BeanStewSounds.BOILING_POT,
    ];

    /// <summary>
    /// The gain of effects that are stronger than the rest: those that the whole table waits for, and short knocks. After the gain,
    /// <see cref="Finish.Short"/> flattens the peaks, so that many knocks at once don't clip.
    /// </summary>
    private static readonly Dictionary<string, double> Strengths = new()
    {
        [CommonSounds.GUN_SHOT] = 2.6, [CommonSounds.FACEOFF] = 1.4, [CommonSounds.ALL_IN] = 1.4, [CommonSounds.WON_FACEOFF] = 1.4,
        [CommonSounds.LOST_FACEOFF] = 1.4, [CommonSounds.CARD_FLIP] = 3, [CommonSounds.ACTION_CARD_DESELECT] = 2,
        [CommonSounds.BUTTON_CLICK] = 1.8, [CommonSounds.BUTTON_CLOSE] = 1.8, [CommonSounds.CARD_DEAL] = 1.6,
        [CommonSounds.CHECK_CALL_KNOCK] = 2.4, [CommonSounds.CHIPS_CALL] = 2.4, [CommonSounds.CHIPS_THROWN] = 1.6, [CommonSounds.PUNCH] = 2,
        [CommonSounds.SLAM_ON_HERO] = 2, [CommonSounds.JAILED] = 1.6, [CommonSounds.GALLOP] = 1.6, [CommonSounds.CHIPS_POT_ADD] = 1.6,
        [CommonSounds.CHIPS_POT_COLLAPSE] = 1.6, [CommonSounds.CHIPS_COLLECT] = 1.6,
    };

    /// <summary>Whether the clip is music or ambience, not an effect or a voice.</summary>
    public static bool IsLong(string path) => path.StartsWith(Background, StringComparison.Ordinal);

    /// <summary>Returns the file's extension. Only long tracks are compressed.</summary>
    public static string EndingOf(string path) => IsLong(path) ? ".ogg" : ".wav";

    /// <summary>Returns the source folders with the code for the clip.</summary>
    public static string[] MakersOf(string path) =>
        path.StartsWith(Background + "Ambience_", StringComparison.Ordinal) ? ["Synth", "Effects", "Voices", "Music", "Places"]
        : IsLong(path) ? ["Synth", "Music"]
        : ["Synth", "Effects", "Voices"];

    public static void Make(string path, string file)
    {
        var random = Chance.Of(path);
        if (IsLong(path))
        {
            var name = path[Background.Length..];
            var (left, right) = Songbook.Play(name, random) ?? Ambience.Make(name, random) ?? throw Unknown(path);
            OggFile.Write(file, left, right);
        }
        else if (path.StartsWith(Voices, StringComparison.Ordinal))
        {
            var voice = VoiceClips.Make(path[Voices.Length..], random) ?? throw Unknown(path);
            WavFile.Write(file, Finish.Short(voice.LowPass(WavFile.HalfTop, .54).LowPass(WavFile.HalfTop, 1.3)), true);
        }
        else
        {
            var name = Path.GetFileName(path);
            var sound = name.TrimEnd(Digits);
            var effect = Effect(name, random) ?? Effect(sound, random) ?? throw Unknown(path);
            WavFile.Write(file, Loops.Contains(name) ? Finish.Loop(effect) : Finish.Short(effect, Strengths.GetValueOrDefault(sound, 1)), false);
        }
    }

    private static Wave? Effect(string name, Random random) =>
        Cards.Make(name, random) ?? Chips.Make(name, random) ?? Guns.Make(name, random) ?? Interface.Make(name, random) ?? Stings.Make(name, random)
        ?? ActionCards.Make(name, random);

    private static InvalidOperationException Unknown(string path) => new($"Nobody knows how to make the clip {path}");
}
