using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>Plays a tune verse by verse: <see cref="Verse"/> sets the chords, and what follows plays over them.</summary>
internal sealed partial class Band(Random random, double beatsAMinute, int beats, string signature = "", double swing = 0)
{
    private readonly List<(double At, double Side, double Level, double Distance, Func<Wave> Sound)> score = [];
    private Chord[] chords = [];
    private double start;
    private double next;

    private int Bars => chords.Length / beats;

    /// <summary>Goes on with the next verse.</summary>
    /// <param name="names">Its chords, one or more to a bar: "G | C G | D7 |".</param>
    public Band Verse(string names)
    {
        start = next;
        chords = [.. names.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).SelectMany(Bar)];
        next = start + chords.Length;
        return this;
    }

    /// <summary>Plays a melody over the verse.</summary>
    /// <param name="player">The musician.</param>
    /// <param name="letters">The notes.</param>
    /// <param name="octaves">How far up.</param>
    /// <param name="force">From 0 to 1.</param>
    /// <param name="below">Half tones down to a second voice on the chord; 0 for none.</param>
    public Band Lead(Player player, string letters, int octaves = 0, double force = .75, int below = 0)
    {
        var notes = Melody.Read(letters, signature, beats * 2);
        for (int first = 0, end; first < notes.Count; first = end)
        {
            for (end = first + 1; end < notes.Count && notes[end].Beat - notes[end - 1].End < .01;) end++;
            Phrase(player, notes[first..end], 12 * octaves, force, below);
        }

        return this;
    }

    /// <summary>The melody as a pianist's right hand plays it: with a second voice below and its octave above.</summary>
    public Band Octaves(Player player, string letters, double force) => Lead(player, letters, 0, force, 5).Lead(player, letters, 1, .4);

    /// <summary>A last chord that rings until the street is quiet.</summary>
    public Band Ring(Player player, string chord, int from, int strings, double seconds = 5)
    {
        var keys = Chord.Read(chord).Hand(from, strings);
        for (var i = 0; i < keys.Length; i++) Put(player, next, i * .035, seconds - .5, keys[i], .7, 0);
        return this;
    }

    /// <param name="rest">Seconds of silence before the tune comes round again.</param>
    public (Wave Left, Wave Right) Play(Room room, double loudness, double rest = 0)
    {
        var stage = new Stage(Time(next) + rest, room);
        foreach (var (at, side, level, distance, sound) in score) stage.Put(sound(), at, side, level, distance);
        return stage.Mix(loudness);
    }

    /// <summary>What is played on one breath: it swells to the middle and goes away again, and the last note leaves time for the next breath.</summary>
    private void Phrase(Player player, List<Melody.Note> notes, int up, double force, int below)
    {
        var beatsLong = notes[^1].End - notes[0].Beat;
        for (var i = 0; i < notes.Count; i++)
        {
            var (beat, length, written) = notes[i];
            var key = written + up;
            var tied = i > 0 && Math.Abs(notes[i - 1].Key - written) is > 0 and < 6;
            var swell = .75 + .35 * Math.Sin(Math.PI * (beat + length / 2 - notes[0].Beat) / beatsLong);
            var accent = force * swell * (beat % beats < .01 ? 1.08 : beat % 1 < .01 ? 1 : .9);
            var held = length * (i == notes.Count - 1 ? .6 : .94);
            Note(player, beat, held, key, accent, tied ? notes[i - 1].Key + up : 0);
            if (below > 0) Note(player, beat, held, ChordAt(beat).Above(key - below), accent * .7);
        }
    }

    private IEnumerable<Chord> Bar(string names)
    {
        var bar = names.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Enumerable.Range(0, beats).Select(beat => Chord.Read(bar[beat * bar.Length / beats]));
    }

    private Chord ChordAt(double beat) => chords[Math.Clamp((int)(beat + .01), 0, chords.Length - 1)];

    /// <summary>Plays a note in the current verse, slightly early or late, as musicians do.</summary>
    private void Note(Player player, double beat, double length, int key, double force, int from = 0) =>
        Put(player, start + beat, random.Between(-.006, .006), Time(start + beat + length) - Time(start + beat), key, random.About(force, .07), from);

    private void Put(Player player, double beat, double late, double seconds, int key, double force, int from)
    {
        var chance = new Random(random.Next());
        var slide = from > 0 ? Pitch.Hertz(from) : 0;
        score.Add((Math.Max(0, Time(beat) + late), player.Side, player.Level, player.Distance,
            () => player.Play(chance, Pitch.Hertz(key), seconds, Math.Min(1, force), slide)));
    }

    private void Hit(double beat, double level, double side, Func<Random, Wave> sound)
    {
        var chance = new Random(random.Next());
        score.Add((Math.Max(0, Time(start + beat) + random.Between(-.004, .004)), side, random.About(level, .12), .08, () => sound(chance)));
    }

    /// <summary>The second half of a swung beat comes late.</summary>
    private double Time(double beat)
    {
        var whole = Math.Floor(beat + 1e-9);
        var part = beat - whole;
        var half = .5 + swing;
        return (whole + (part < .5 ? part * 2 * half : half + (part - .5) * 2 * (1 - half))) * 60 / beatsAMinute;
    }
}
