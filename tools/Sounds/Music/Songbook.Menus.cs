/*
 * Writes four tunes as chains of Band calls and renders each as a stereo pair. Verse moves on past
 * the previous verse and sets the chords, the calls after it add to the score from there, and Play
 * comes last and makes the sound. No rest is passed to Play, so the track is as long as its
 * verses, and what still rings then falls on the first bar. Lead doesn't compare a melody with the
 * chords, so both need the same number of bars. Notes draw from one random generator in the order
 * of the calls, so a moved call changes later ones.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.Sounds.Music.Player;

namespace Faceoff.Sounds.Music;

/// <summary>The tunes of the menus, which go round and round: their last bar leads back to the first.</summary>
internal static partial class Songbook
{
    /// <summary>
    /// Paddlewheel and Saloon play in this room too, so a change here is heard in them as well.
    /// </summary>
    private static readonly Room Porch = new(1.3, 1.2, 3600);

    /// <summary>On the trail in the morning: whistled first, then everybody joins in.</summary>
    private static (Wave Left, Wave Right) Trail(Random random)
    {
        // Two chords in a bar share it evenly: in "C G", beats 0 and 1 get C, and beats 2 and 3
        // get G. The 8 bars become 32 chords, one for each beat.
        const string verse = "G | C G | G | D | G | C | G D | G";
        const string valley = "Em | Em | C | G | Em | Em | A7 | D7";
        const string tune = "D2G2AB3 | c2BAG4 | B2d2ed3 | A6z2 | D2G2AB3 | e2dce4 | d2BGA2F2 | G6z2";
        const string answer = "DGABd3B | cBABG4 | GABdedBd | A4zDEF | G3AB2d2 | e3dc2e2 | dBGBAGFA | G6z2";
        // A sign holds for one note only, so the C sharp of A7 is written out twice in the seventh
        // bar. F needs no sign, because the signature raises it.
        const string shade = "e3de2B2 | G6z2 | c3Bc2e2 | d6z2 | e3de2g2 | fedBe4 | ^c2e2A3^c | d6z2";

        // Four bars of introduction and seven verses of 8 bars make 240 beats, about 138.5
        // seconds. The whistle plays 12 half tones up, so its first D is key 74 instead of 62.
        return new Band(random, 104, 4, "F^")
            .Verse("G | C G | G | D7").Pick(Guitar)
            .Verse(verse).Pick(Guitar).Lead(Whistle, tune, 1)
            .Verse(verse).Pick(Guitar).Walk(Bass).Brush(.2).Lead(Whistle, tune, 1).Hold(Harmonica, 62, .22)
            .Verse(valley).Strum(Guitar).Walk(Bass).Brush().Lead(Harmonica, shade)
            .Verse(verse).Pick(Guitar).Walk(Bass).Brush().Lead(Mandolin, answer, 0, .8).Spoons(.13)
            .Verse(verse).Strum(Guitar).Roll(Banjo, .4).Walk(Bass).Train().Lead(Harmonica, tune, 0, .8).Lead(Whistle, tune, 1, .55)
            .Verse(valley).Strum(Guitar).Walk(Bass).Brush(.25).Lead(Fiddle, shade, 0, .7).Hold(Accordion, 57, .25)
            .Verse(verse).Pick(Guitar).Walk(Bass).Brush(.2).Lead(Whistle, tune, 1, .7).Lead(Mandolin, answer, 0, .4)
            .Play(Porch, Background);
    }

    /// <summary>A slow waltz to sort cards to.</summary>
    private static (Wave Left, Wave Right) Lamplight(Random random)
    {
        const string verse = "C | C | F | C | Am | D7 | G | G7 | C | C7 | F | Fm | C | G7 | C | C";
        const string bridge = "F | G | Em | Am | Dm | G7 | C | C7 | F | G | Em | Am | D7 | D7 | G7 | G7";
        // With three beats, a bar holds 6 eighths. The signs follow the chords: F sharp is the
        // third of D7, B flat the seventh of C7, and A flat the third of Fm. The z6 adds no note
        // and only fills the sixteenth bar.
        const string tune = "E2G2c2 | B3AG2 | A2c2f2 | e4z2 | e2d2c2 | ^F2A2d2 | d3cB2 | G4z2 | E2G2c2 | _B3AG2 | A2c2f2 | f2c2_A2 | G2c2e2 | d3BG2 | c6 | z6";
        const string other = "a3gf2 | g3fd2 | g2e2B2 | c4A2 | d2f2a2 | g2f2B2 | c6 | z2G2_B2 | a3gf2 | b3ag2 | g2e2B2 | c3BA2 | ^F2A2c2 | d3c^F2 | G2B2d2 | f4B2";

        // The second voice in Octaves is the first root of the chord from 5 half tones below the
        // note upwards: for the opening E, key 64, over C, the search starts at 59 and finds 60.
        // Six verses of 16 bars make 288 beats, or 160 seconds.
        return new Band(random, 108, 3)
            .Verse(verse).Pick(Nylon, .6).Lead(Mandolin, tune, 0, .7)
            .Verse(verse).Pick(Nylon).Walk(Bass, .6).Lead(Harmonica, tune, 0, .65)
            .Verse(bridge).Strum(Nylon, .5, .9).Walk(Bass).Brush(.16).Lead(Fiddle, other, 0, .65)
            .Verse(verse).Strum(Parlour, .35, .8).Walk(Bass).Brush(.16).Octaves(Parlour, tune, .6)
            .Verse(bridge).Pick(Nylon).Walk(Bass).Brush(.14).Lead(Whistle, other, 0, .6).Hold(Accordion, 55, .2)
            .Verse(verse).Pick(Nylon).Walk(Bass, .6).Lead(Fiddle, tune, 0, .55).Lead(Mandolin, tune, 1, .35)
            .Play(Porch, Background);
    }

    /// <summary>Somebody counts gold that isn't his, on tiptoe.</summary>
    private static (Wave Left, Wave Right) Sacks(Random random)
    {
        const string verse = "Am | Am | Dm | Am | E7 | Am | F E7 | Am";
        const string boast = "C | G | F | E7 | C | G | F E7 | Am";
        // The seventh bar divides as its chords do: F2AF fills the two beats of F, and E2^G2 the
        // two of E7, whose third is G sharp.
        const string tune = "A2cBA2E2 | AcecA4 | d2fed2A2 | cBA^GA4 | B2^GBe2d2 | c2ecA4 | F2AFE2^G2 | A2A2z4";
        const string other = "e3fg2e2 | d3ed2B2 | c3dc2A2 | B2^G2E2z2 | e3fg2c'2 | b3ag2d2 | a2f2e2^g2 | a6z2";

        return new Band(random, 112, 4)
            .Verse("Am | Am | E7 | Am").Habanera(Bass).Spoons()
            .Verse(verse).Habanera(Bass).Lead(Nylon, tune, 0, .8).Spoons()
            .Verse(verse).Habanera(Bass).Strum(Guitar, .35, .3, 57, false).Lead(Nylon, tune, 0, .8).Lead(Mandolin, tune, 1, .5).Spoons()
                .Brush(.14)
            .Verse(boast).Habanera(Bass).Strum(Guitar, .45, .4, 57, false).Lead(Accordion, other, 0, .7, 5).Spoons().Brush(.2)
            .Verse(verse).Habanera(Bass).Strum(Guitar, .4, .3, 57, false).Lead(Whistle, tune, 1, .6).Spoons().Brush(.14)
            .Verse("Am | Dm | E7 | Am | Dm | Am | F | E7").Habanera(Bass).Pick(Nylon, .6).Hold(Harmonica, 64, .35).Spoons()
            .Verse(boast).Habanera(Bass).Strum(Guitar, .45, .4, 57, false).Lead(Harmonica, other, 0, .7).Spoons().Brush(.2)
            .Verse(verse).Habanera(Bass).Lead(Nylon, tune, 0, .75).Hold(Accordion, 57, .2).Spoons()
            .Play(Porch, Background);
    }

    /// <summary>A rag for the best of the week.</summary>
    private static (Wave Left, Wave Right) Champions(Random random)
    {
        // Chord.Read takes a second character as a sign only if it is # or b. So Bb has root 10,
        // while Bdim has root 11 and the kind "dim".
        const string verse = "F | F | Bb | F | C7 | C7 | F | C7 | F | F7 | Bb | Bdim | F | C7 | F | F";
        const string trio = "Bb | Bb | Eb | Bb | C7 | F7 | Bb | F7 | Bb | Bb7 | Eb | Eb | Eb | Bb | F7 | Bb";
        // The signature lowers B, so bar 12 needs = for the B natural of Bdim. The second string
        // opens with |, which makes Read check that the eighth bar is full.
        const string tune = "Ac2Ac2Ac | f3ec4 | Bd2Bd2Bd | c6z2 | GB2GB2GB | e3dB4 | Ac2Ac2f2 | g3ec4"
            + " | Ac2Ac2Ac | _e3cA4 | Bd2fb2f2 | =Bd2f_a2f2 | cf2ca2f2 | g2e2c2B2 | A2f2f4 | z8";
        // The key lowers only B, so E flat is written out over Eb, while the plain e in the fifth
        // bar is the third of C7.
        const string other = "d6c2 | B2d2f4 | g6_e2 | d6z2 | e6d2 | c2_e2a4 | b4f4 | _e2c2A2z2"
            + " | d6c2 | B2d2_a4 | g6f2 | _e6z2 | g2f2_e2c2 | d2f2d2B2 | c4A4 | B6z2";

        return new Band(random, 176, 4, "B_")
            .Verse(verse).Stride(HonkyTonk).Octaves(HonkyTonk, tune, .8)
            .Verse(verse).Stride(HonkyTonk).Walk(Bass).Brush(.22).Octaves(HonkyTonk, tune, .8).Strum(Banjo, .4, .3, 60, false)
            .Verse(trio).Stride(HonkyTonk, .45).Walk(Bass).Brush(.22).Lead(Harmonica, other, 0, .75)
            .Verse(verse).Walk(Bass).Train(.2).Strum(HonkyTonk, .5, .4, 53, false).Lead(Banjo, tune, 0, .9)
            .Verse(trio).Stride(HonkyTonk, .45).Walk(Bass).Brush(.22).Lead(Fiddle, other, 0, .7).Lead(HonkyTonk, other, 1, .45)
            .Verse(verse).Stride(HonkyTonk).Walk(Bass).Train(.22).Octaves(HonkyTonk, tune, .85).Roll(Banjo, .35)
            .Play(Porch, Background);
    }
}
