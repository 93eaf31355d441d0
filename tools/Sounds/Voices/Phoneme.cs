namespace Faceoff.Sounds.Voices;

/// <summary>One sound of speech: the mouth's shape, the source of the noise, and the length.</summary>
/// <param name="F1">The first resonance of a man's mouth. F2 and F3 are the next two.</param>
/// <param name="Seconds">The length in calm speech.</param>
/// <param name="Voiced">How strongly the vocal cords sound.</param>
/// <param name="Hiss">How strongly air hisses at the teeth, tongue or lips.</param>
/// <param name="HissHertz">The frequency at which the hissing air is loudest.</param>
/// <param name="Closed">Whether the mouth shuts first and then bursts open.</param>
internal sealed record Phoneme(
    double F1, double F2, double F3, double Seconds, double Voiced = 1, double Hiss = 0, double HissHertz = 0, bool Closed = false)
{
    /// <summary>Breath that goes through the whole mouth.</summary>
    public double Breath { get; init; }

    /// <summary>The end of a double vowel, as in "my"; null for other sounds.</summary>
    public Phoneme? Towards { get; init; }

    public bool IsVowel => Voiced >= 1 && !Closed;

    private static readonly Phoneme See = new(280, 2250, 2950, .12);
    private static readonly Phoneme Put = new(430, 1000, 2240, .1);

    private static readonly Dictionary<string, Phoneme> All = new()
    {
        ["IY"] = See,
        ["IH"] = new(400, 1950, 2550, .08),
        ["EH"] = new(550, 1800, 2480, .1),
        ["AE"] = new(670, 1700, 2410, .13),
        ["AA"] = new(740, 1100, 2440, .14),
        ["AO"] = new(580, 860, 2410, .14),
        ["UH"] = Put,
        ["UW"] = new(310, 880, 2240, .12),
        ["AH"] = new(630, 1200, 2390, .09),
        ["ER"] = new(480, 1330, 1680, .13),
        ["EY"] = new(520, 1850, 2500, .15) { Towards = See },
        ["AY"] = new(730, 1150, 2450, .17) { Towards = new(380, 2000, 2600, 0) },
        ["OW"] = new(520, 950, 2350, .15) { Towards = new(330, 800, 2240, 0) },
        ["AW"] = new(740, 1250, 2430, .17) { Towards = Put },
        ["OY"] = new(540, 850, 2400, .18) { Towards = new(380, 1950, 2550, 0) },
        ["W"] = new(300, 640, 2150, .06, .7),
        ["Y"] = new(270, 2150, 2950, .055, .7),
        ["R"] = new(330, 1100, 1450, .065, .75),
        ["L"] = new(340, 1100, 2800, .06, .7),
        ["M"] = new(240, 1000, 2200, .07, .45),
        ["N"] = new(240, 1600, 2600, .06, .45),
        ["NG"] = new(240, 2100, 2700, .08, .45),
        ["F"] = new(300, 1000, 2200, .09, 0, .12, 5500),
        ["V"] = new(280, 1000, 2200, .05, .45, .06, 5500),
        ["TH"] = new(320, 1400, 2500, .08, 0, .1, 6500),
        ["DH"] = new(290, 1400, 2500, .035, .5, .05, 6500),
        ["S"] = new(320, 1700, 2600, .1, 0, .32, 7000),
        ["Z"] = new(280, 1700, 2600, .07, .4, .2, 7000),
        ["SH"] = new(300, 1900, 2500, .1, 0, .4, 3000),
        ["ZH"] = new(280, 1900, 2500, .07, .4, .2, 3000),
        ["HH"] = new(500, 1500, 2500, .06, 0) { Breath = .5 },
        ["P"] = new(280, 800, 2100, .08, 0, .35, 1000, true),
        ["B"] = new(230, 800, 2100, .06, .15, .25, 900, true),
        ["T"] = new(280, 1800, 2700, .075, 0, .5, 4800, true),
        ["D"] = new(230, 1750, 2650, .05, .15, .3, 4200, true),
        ["K"] = new(280, 1950, 2400, .085, 0, .5, 2300, true),
        ["G"] = new(230, 1950, 2300, .06, .15, .3, 2100, true),
        ["CH"] = new(290, 1850, 2500, .13, 0, .5, 3200, true),
        ["JH"] = new(240, 1850, 2500, .09, .2, .35, 3000, true),
        ["."] = new(500, 1500, 2500, .13, 0),
        ["X"] = new(450, 1400, 2300, .09, 0, .25, 1500),
    };

    public static Phoneme Of(string sign) => All[sign];
}
