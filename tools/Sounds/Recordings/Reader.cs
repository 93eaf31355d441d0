namespace Faceoff.Sounds.Recordings;

/// <summary>A free voice that reads out whatever it is given.</summary>
/// <param name="Mouth">How small the mouth is: 1 for a man, more for a smaller mouth.</param>
/// <param name="Program">What speaks.</param>
/// <param name="Arguments">The command-line arguments that come before the output file.</param>
internal sealed record Reader(double Mouth, string Program, params string[] Arguments)
{
    public static readonly Reader Rms = new(1, "flite", "-voice", "rms", "-o");
    public static readonly Reader Awb = new(1, "flite", "-voice", "awb", "-o");
    public static readonly Reader Kal = new(1, "flite", "-voice", "kal16", "-o");
    public static readonly Reader Slt = new(1.17, "text2wave", "-eval", "(voice_cmu_us_slt_arctic_hts)", "-o");
}
