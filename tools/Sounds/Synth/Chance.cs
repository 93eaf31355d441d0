namespace Faceoff.Sounds.Synth;

/// <summary>The small differences between one take and the next. The same name always gives the same take.</summary>
public static class Chance
{
    public static Random Of(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619u;
        return new((int)(hash & int.MaxValue));
    }

    public static double Between(this Random random, double from, double to) => from + (to - from) * random.NextDouble();

    /// <summary>The value, give or take a share of it.</summary>
    public static double About(this Random random, double value, double share = .05) => value * random.Between(1 - share, 1 + share);
}
