using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>Where a long track is put together: everything has its time, its side and its distance. The track runs in a circle.</summary>
internal sealed class Stage(double seconds, Room room)
{
    private const double Tail = 3;

    private readonly Wave left = new(seconds + Tail);
    private readonly Wave right = new(seconds + Tail);
    private readonly Wave far = new(seconds + Tail);

    /// <param name="sound">What is heard.</param>
    /// <param name="at">When.</param>
    /// <param name="side">From -1, left, to 1, right.</param>
    /// <param name="gain">How loud.</param>
    /// <param name="distance">How much the room has of it.</param>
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
