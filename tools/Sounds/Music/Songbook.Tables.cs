/*
 * Writes four tunes that come to an end: an introduction, verses, a closing chord from Ring, and
 * then Play. Ring puts its chord on the beat after the last verse and doesn't move that point, so
 * it has to follow the last Verse call. Play adds Rest to the length of the track, which gives the
 * chord time to ring before the tune starts again. Read checks a bar only when it meets a |, and
 * the last bar of a melody has none behind it, so count that one by hand.
 */
using Faceoff.Sounds.Synth;
using static Faceoff.Sounds.Music.Player;

namespace Faceoff.Sounds.Music;

/// <summary>The tunes of the tables. They are played once and leave the table to itself for a while, so each comes to an end.</summary>
internal static partial class Songbook
{
    /// <summary>
    /// Ring holds its notes half a second less than its seconds, so the default of 5 gives 4.5, the
    /// same as this rest. The strings start .035 seconds apart, so a fifth one is .14 late and runs
    /// slightly past the end, where Stage wraps it round to the beginning. A shorter rest would lay
    /// more of the chord under the first bar.
    /// </summary>
    private const double Rest = 4.5;

    private static readonly Room Prairie = new(1.9, 1.7, 2600);
    private static readonly Room Hall = new(1.7, 1.5, 4200);

    /// <summary>By the fire, when the horses are asleep.</summary>
    private static (Wave Left, Wave Right) Campfire(Random random)
    {
        const string verse = "D | D | G | D | Bm | G | A7 | A7 | D | D7 | G | Gm | D | A7 | D | D";
        const string sky = "G | D | A | Bm | G | D | Em | A7";
        // Two bars leave the key together with their chords: =c undoes the signature's C sharp to
        // give the seventh of D7, and _B is the third of Gm.
        const string tune = "F4A2d2 | d4c2z2 | B4G2B2 | A6z2 | B4d2f2 | e4d2z2 | c4e2c2 | A6z2 | F4A2d2 | =c4A2z2 | B4d2g2 | _B4d2z2 | f4d2A2 | G2e2c2A2 | d8 | z8";
        const string stars = "b4a2g2 | f4d2z2 | e4c2e2 | d4B2z2 | G2B2d2g2 | f4A2z2 | e4g2e2 | c4A2z2";

        // The 44 bars last 132 seconds, and the track with its rest 136.5. Ring finds the lowest
        // keys of D from 50 upwards, one for each string: 50, 54, 57, 62 and 66.
        return new Band(random, 80, 4, "F^C^")
            .Verse("D | G | D | A7").Pick(Guitar, .6)
            .Verse(verse).Pick(Guitar).Lead(Harmonica, tune, 0, .65)
            .Verse(sky).Pick(Guitar).Walk(Bass, .6).Lead(Whistle, stars, 0, .6).Hold(Harmonica, 57, .18)
            .Verse(verse).Pick(Guitar).Walk(Bass, .6).Lead(Fiddle, tune, 0, .6).Lead(Mandolin, tune, 1, .35)
            .Ring(Guitar, "D", 50, 5)
            .Play(Prairie, Background, Rest);
    }

    /// <summary>A waltz under chandeliers, for people who never look at their cards twice.</summary>
    private static (Wave Left, Wave Right) Chandelier(Random random)
    {
        const string verse = "G | G | Am | D7 | Am7 | D7 | G | G | G | G7 | C | Cm | G | D7 | G | G";
        const string parlour = "Em | B7 | Em | E7 | Am | D7 | G | D7 | Em | B7 | C | G | Am | Cm | D7 | D7";
        const string tune = "B4d2 | B2^A2B2 | c4e2 | F2A2c2 | e4g2 | f2e2c2 | B2d2g2 | d6 | B4d2 | =f4d2 | e4g2 | _e4g2 | d2g2b2 | a2f2d2 | g6 | z6";
        // The key raises only F, so the third of B7 is written ^d. In c'3 the octave mark has to
        // stand before the length: Read looks for marks first and digits second, and would take a
        // mark after the digit for a new letter.
        const string other = "e3fg2 | f2^d2B2 | g3ab2 | b2^g2e2 | c'3ba2 | a2f2d2 | b3ag2 | d2e2f2 | e3fg2 | b2^d2f2 | g2e2c2 | d4B2 | c2e2a2 | g2_e2c2 | d6 | A4c2";

        // G6 has four notes, so the six strings of the last chord go through them once and begin
        // again: 43, 47, 50, 52, 55 and 59.
        return new Band(random, 126, 3, "F^")
            .Verse("G | Cm | G | D7").Strum(Parlour, .5, .8)
            .Verse(verse).Strum(Parlour, .45, .8).Octaves(Parlour, tune, .65)
            .Verse(verse).Strum(Parlour, .45, .8).Walk(Bass, .6).Lead(Fiddle, tune, 0, .65)
            .Verse(parlour).Strum(Parlour, .4, .8).Walk(Bass, .6).Brush(.1).Lead(Fiddle, other, 0, .65).Hold(Accordion, 55, .16)
            .Verse(verse).Strum(Parlour, .4, .8).Walk(Bass, .6).Lead(Fiddle, tune, 0, .6).Octaves(Parlour, tune, .5)
            .Ring(Parlour, "G6", 43, 6)
            .Play(Hall, Background, Rest);
    }

    /// <summary>Full steam ahead, and the banjo leads.</summary>
    private static (Wave Left, Wave Right) Paddlewheel(Random random)
    {
        // In F#dim, # moves the root from 5 to 6, and the rest of the name picks the kind. That
        // gives 6, 9, 0 and 3, which include the E flat, C and A of the tune's twelfth bar.
        const string verse = "C | C | F | C | C | A7 | D7 | G7 | C | C7 | F | F#dim | C A7 | D7 G7 | C | C";
        const string bend = "Am | E7 | Am | E7 | C | G7 | C | G7";
        // In bar 14, ^f falls on the D7 half and =f on the G7 half. Here a plain f would read the
        // same, since there is no signature and a sign isn't carried over to the next note.
        const string tune = "EG2cG2E2 | G4E4 | Ac2fc2A2 | G6z2 | EG2ce2c2 | ^c2e2a4 | ^f2a2^f2d2 | g4zGAB"
            + " | ce2cG2E2 | _B4G2E2 | Ac2fa2f2 | _e2c2A4 | g2e2^c2e2 | d2^f2=f2B2 | c4e2g2 | c'4z4";
        const string other = "A2cea4 | ^g2b^ge4 | a2ecA4 | B2^G2E4 | c2egc'4 | b2gfd4 | c2e2g2e2 | d2B2G4";

        return new Band(random, 172, 4)
            .Verse("C | C | G7 | C").Roll(Banjo, .6).Train(.15)
            .Verse(verse).Walk(Bass).Strum(Guitar, .45, .35).Train(.2).Lead(Banjo, tune, 0, .95)
            .Verse(verse).Walk(Bass).Strum(Guitar, .45, .35).Train(.2).Lead(Accordion, tune, 0, .7, 5).Roll(Banjo, .35)
            .Verse(bend).Walk(Bass).Stride(HonkyTonk, .45).Brush(.22).Lead(Fiddle, other, 0, .7)
            .Verse(bend).Walk(Bass).Stride(HonkyTonk, .45).Brush(.22).Lead(Harmonica, other, 0, .7).Spoons()
            .Verse(verse).Walk(Bass).Strum(Guitar, .45, .35).Train(.22).Lead(Mandolin, tune, 0, .8).Lead(Accordion, tune, 0, .45)
                .Roll(Banjo, .35)
            .Ring(Guitar, "C", 48, 5)
            .Play(Porch, Background, Rest);
    }

    /// <summary>The pianist has heard every joke in the room and answers with his left hand.</summary>
    private static (Wave Left, Wave Right) Saloon(Random random)
    {
        // Both melodies have twelve bars to match. The closing D7 leads back to the G that opens
        // the next round, and after the last round Ring's G6 takes the place of that G.
        const string blues = "G | G | G | G7 | C | C | G | E7 | A7 | D7 | G | D7";
        const string tune = "GBdedBG2 | zBded4 | GBdedBG2 | =f4d2B2 | cegagec2 | zegag4 | GBdedBG2 | ^g2e2B4 | A^cege2^c2 | f2d2c2A2 | B2d2g2e2 | d4z4";
        const string boast = "g3ab2g2 | e2d2B2z2 | g3ab2d'2 | b2a2=f2z2 | e3gc'2g2 | _b2g2e2z2 | d3eg2b2 | ^g2b2e2z2 | a2g2e2^c2 | d2f2a2c'2 | b2g2d2B2 | A2F2D2z2";

        // A swing of .13 moves the middle of a beat from .5 to .63, so at 138 beats a minute an
        // eighth between two beats starts .274 seconds after the first instead of .217. The
        // melodies are still written in even eighths.
        return new Band(random, 138, 4, "F^", .13)
            .Verse("G | C | D7 | D7").Stride(HonkyTonk)
            .Verse(blues).Stride(HonkyTonk).Octaves(HonkyTonk, tune, .8)
            .Verse(blues).Stride(HonkyTonk).Walk(Bass).Brush(.24).Lead(HonkyTonk, boast, 0, .85, 8)
            .Verse(blues).Stride(HonkyTonk, .45).Walk(Bass).Brush(.24).Lead(Harmonica, boast, 0, .75)
            .Verse(blues).Strum(Guitar, .45, .35).Walk(Bass).Train(.2).Lead(Mandolin, tune, 0, .85).Spoons()
            .Verse(blues).Stride(HonkyTonk).Walk(Bass).Brush(.26).Octaves(HonkyTonk, tune, .85).Lead(Fiddle, tune, 0, .45)
            .Ring(HonkyTonk, "G6", 43, 6)
            .Play(Porch, Background, Rest);
    }
}
