using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>A musician of the band: an instrument and its place on the stage.</summary>
/// <param name="Play">Makes a note from a random generator, pitch, seconds, force, and the pitch from which the note slides in.</param>
/// <param name="Side">From left (-1) to right (1).</param>
/// <param name="Level">How loud the instrument is.</param>
/// <param name="Distance">How strongly the room echoes the instrument.</param>
internal sealed record Player(Func<Random, double, double, double, double, Wave> Play, double Side, double Level, double Distance)
{
    public static readonly Player Guitar = Of(Plucked.Guitar, -.7, .8, .14);
    public static readonly Player Nylon = Of(Plucked.Nylon, -.6, .9, .16);
    public static readonly Player Banjo = Of(Plucked.Banjo, .9, .5, .14);
    public static readonly Player Mandolin = Of(Plucked.Mandolin, .8, .55, .18);
    public static readonly Player Bass = Of(Plucked.Bass, .1, .62, .05);
    public static readonly Player HonkyTonk = Of(Piano.HonkyTonk, .4, 1, .16);
    public static readonly Player Parlour = Of(Piano.Parlour, -.3, 1, .2);
    public static readonly Player Harmonica = Of(Sustained.Harmonica, .5, .42, .3);
    public static readonly Player Accordion = Of(Sustained.Accordion, -.8, .42, .25);
    public static readonly Player Fiddle = Of(Sustained.Fiddle, .7, .34, .35);
    public static readonly Player Whistle = Of(Sustained.Whistle, .2, .45, .4);

    private static Player Of(Plucked strings, double side, double level, double distance) =>
        new((random, hertz, seconds, force, _) => strings.Play(random, hertz, seconds, force), side, level, distance);

    private static Player Of(Piano piano, double side, double level, double distance) =>
        new((random, hertz, seconds, force, _) => piano.Play(random, hertz, seconds, force), side, level, distance);

    private static Player Of(Sustained breath, double side, double level, double distance) => new(breath.Play, side, level, distance);
}
