using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>The accompaniment to a tune, made from the verse's chords.</summary>
internal sealed partial class Band
{
    /// <summary>Plays a bass line: the chords' roots and fifths, and notes that lead to the next chord.</summary>
    public Band Walk(Player player, double force = .75)
    {
        for (var beat = 0; beat < chords.Length; beat++)
        {
            var now = ChordAt(beat);
            var inBar = beat % beats;
            var changes = beat == 0 || ChordAt(beat - 1) != now;
            if (inBar == 0 || changes) Note(player, beat, beats == 3 ? 1.8 : 1.4, now.Above(31), force);
            else if (beats == 4 && inBar == 2) Note(player, beat, 1.3, now.Above(28, 2), force * .9);
            else if (inBar == beats - 1 && beat + 1 < chords.Length && ChordAt(beat + 1).Root != now.Root)
            {
                // Lead up to the next chord's root by a half tone, or at times by a whole tone, if this fits the current chord.
                var next = ChordAt(beat + 1).Above(31);
                Note(player, beat, .8, next - (beat / beats % 2 == 0 && now.Has(next - 2) ? 2 : 1), force * .7);
            }
        }

        return this;
    }

    /// <summary>Picks the chords like a guitarist: a bass note on each beat, and higher notes in between.</summary>
    public Band Pick(Player player, double force = .55)
    {
        for (var beat = 0; beat < chords.Length; beat++)
        {
            var chord = ChordAt(beat);
            var hand = chord.Hand(57, 4);
            var inBar = beat % beats;
            Note(player, beat, 1.6, inBar % 2 == 0 ? chord.Above(40) : chord.Above(47, inBar == 1 ? 2 : 1), force * (inBar == 0 ? 1.1 : .85));
            if (inBar == 0) Note(player, beat, 1.2, hand[3], force * .8);
            Note(player, beat + .5, 1.2, hand[(beat * 2 + beat / beats) % 3 + (inBar == 1 ? 1 : 0)], force * .8);
        }

        return this;
    }

    /// <summary>Plays a bass note and a chord by turns, or a bass note and two chords in a waltz.</summary>
    public Band Strum(Player player, double force = .5, double length = .9, int from = 55, bool bass = true)
    {
        for (var beat = 0; beat < chords.Length; beat++)
        {
            var chord = ChordAt(beat);
            var inBar = beat % beats;
            if (beats == 3 ? inBar == 0 : inBar % 2 == 0)
            {
                if (bass) Note(player, beat, .9, chord.Above(40, beats == 3 || inBar == 0 ? 0 : 2), force * 1.1);
                continue;
            }

            var hand = chord.Hand(from, 4);
            for (var i = 0; i < hand.Length; i++) Note(player, beat + i * .02, length, hand[i], force * .75);
        }

        return this;
    }

    /// <summary>Plays a saloon pianist's left hand: low octaves and higher chords by turns.</summary>
    public Band Stride(Player player, double force = .55)
    {
        for (var beat = 0; beat < chords.Length; beat++)
        {
            var chord = ChordAt(beat);
            var inBar = beat % beats;
            if (beats == 3 ? inBar == 0 : inBar % 2 == 0)
            {
                var low = chord.Above(33, beats == 3 || inBar == 0 ? 0 : 2);
                Note(player, beat, .8, low, force);
                Note(player, beat, .8, low + 12, force * .8);
            }
            else
            {
                foreach (var key in chord.Hand(52, 3)) Note(player, beat, .45, key, force * .7);
            }
        }

        return this;
    }

    /// <summary>Plays the chords note by note in eighths, as on a banjo. Every other bar has another pattern.</summary>
    public Band Roll(Player player, double force = .5, int from = 59)
    {
        int[][] rolls = [[0, 1, 3, 0, 1, 3, 0, 2], [2, 1, 3, 2, 1, 3, 0, 3]];
        for (var eighth = 0; eighth < chords.Length * 2; eighth++)
        {
            var hand = ChordAt(eighth / 2d).Hand(from, 4);
            var roll = rolls[eighth / (beats * 2) % 2];
            Note(player, eighth / 2d, .8, hand[roll[eighth % (beats * 2) % roll.Length]], force * (eighth % 4 == 0 ? 1.15 : .85));
        }

        return this;
    }

    /// <summary>Plays long notes that move little from chord to chord.</summary>
    public Band Hold(Player player, int near, double force = .4, int voices = 2)
    {
        for (var beat = 0; beat < chords.Length;)
        {
            var chord = ChordAt(beat);
            var end = beat + 1;
            while (end < chords.Length && ChordAt(end) == chord && end % (beats * 2) != 0) end++;
            foreach (var key in chord.Hand(near, voices)) Note(player, beat, end - beat - .1, key, force);
            beat = end;
        }

        return this;
    }

    /// <summary>Plays the bass of a habanera: a long note, a short one, and two even ones.</summary>
    public Band Habanera(Player player, double force = .65)
    {
        (double, double, int, int)[] pattern = [(0, 1.3, 0, 33), (1.5, .45, 2, 40), (2, .9, 0, 45), (3, .9, 2, 40)];
        for (var bar = 0; bar < Bars; bar++)
        {
            foreach (var (at, length, step, key) in pattern)
            {
                Note(player, bar * beats + at, length, ChordAt(bar * beats + at).Above(key, step), force * (at == 0 ? 1.1 : .85));
            }
        }

        return this;
    }

    /// <summary>Plays a drum with wire brushes: one sweeps, the other taps the off-beats.</summary>
    public Band Brush(double level = .3)
    {
        for (var beat = 0; beat < chords.Length; beat++)
        {
            var off = beats == 3 ? beat % 3 != 0 : beat % 2 == 1;
            var length = 60 / beatsAMinute;
            Hit(beat, level * (off ? .5 : .75), -.2, chance => Wave.Noise(length, chance).BandPass(3800, .6).Shape(Envelope.Swell(length, .45)));
            if (off) Hit(beat, level * 1.5, .1, chance => Wave.Noise(.12, chance).Shape(Envelope.Strike(.001, .017)).BandPass(2600, .5));
            else Hit(beat, level * 1.3, 0, static chance => Struck.Drum(chance, 88, .035, .3));
        }

        return this;
    }

    /// <summary>Plays quick light drum strokes, like a train, with a stronger one on each off-beat.</summary>
    public Band Train(double level = .25)
    {
        for (var quarter = 0; quarter < chords.Length * 2; quarter++)
        {
            var push = quarter % 4 == 2;
            Hit(quarter / 2d, level * (push ? 1.6 : quarter % 2 == 0 ? .8 : .6), .1,
                chance => Wave.Noise(.09, chance).Shape(Envelope.Strike(.001, push ? .016 : .009)).BandPass(push ? 2300 : 3300, .5));
            if (quarter % 4 == 0) Hit(quarter / 2d, level * 1.7, 0, static chance => Struck.Drum(chance, 82, .035, .3));
        }

        return this;
    }

    /// <summary>Plays wooden spoons.</summary>
    public Band Spoons(double level = .2)
    {
        for (var bar = 0; bar < Bars; bar++)
        {
            foreach (var at in beats == 3 ? (double[])[1, 2] : [1, 1.5, 3])
            {
                Hit(bar * beats + at, level, .5, static chance => Struck.Wood(chance, chance.About(1250), .009, .6));
            }
        }

        return this;
    }
}
