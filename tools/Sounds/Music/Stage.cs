using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>Builds a long track from sounds, each with its time, side and distance. The track's end leads into its beginning.</summary>
internal sealed class Stage(double seconds, Room room)
{
    private const double Tail = 3;

    private readonly Wave left = new(seconds + Tail);
    private readonly Wave right = new(seconds + Tail);
    private readonly Wave far = new(seconds + Tail);

    /// <param name="sound">The sound to add.</param>
    /// <param name="at">When the sound begins.</param>
    /// <param name="side">From left (-1) to right (1).</param>
    /// <param name="gain">How loud the sound is.</param>
    /// <param name="distance">How strongly the room echoes the sound.</param>
    public void Put(Wave sound, double at, double side = 0, double gain = 1, double distance = .2)
    {
        var (sin, cos) = Math.SinCos((side + 1) * Math.PI / 4);
        left.Add(sound, at, gain * cos);
        right.Add(sound, at, gain * sin);
        far.Add(sound, at, gain * distance);
    }

    public (Wave Left, Wave Right) Mix(double loudness)
    {
        var (farLeft, farRight) = room.Answer(far, 0);
        var mix = (Left: left.Add(farLeft).HighPass(35).Wrap(seconds), Right: right.Add(farRight).HighPass(35).Wrap(seconds));
        Finish.Long(mix.Left, mix.Right, loudness);
        return mix;
    }
}
