using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Faceoff.Bench.Sound;

/// <summary>Writes down what it understands. It knows nothing of the game, and expects any English.</summary>
internal static class Recogniser
{
    public const int Rate = 16000;

    private const string Program = "pocketsphinx_batch";
    private const string English = "/usr/share/pocketsphinx/model/en-us/";

    /// <param name="clips">Each clip's name and samples, with one channel and the sample rate <see cref="Rate"/>.</param>
    /// <returns>The words of each; none where the recogniser isn't installed.</returns>
    public static Dictionary<string, string>? Hear(IEnumerable<(string Name, float[] Samples)> clips)
    {
        if (!Directory.Exists(English)) return null;
        var folder = Directory.CreateTempSubdirectory("heard").FullName;
        try
        {
            var names = new List<string>();
            foreach (var (name, samples) in clips)
            {
                File.WriteAllBytes(Path.Combine(folder, $"{names.Count}.raw"), Prepare(samples));
                names.Add(name);
            }

            var (list, words) = (Path.Combine(folder, "list"), Path.Combine(folder, "words"));
            File.WriteAllLines(list, names.Select(static (_, number) => $"{number}"));
            Run(
                "-hmm", English + "en-us", "-lm", English + "en-us.lm.bin", "-dict", English + "cmudict-en-us.dict", "-cmn", "batch",
                "-adcin", "yes", "-cepdir", folder, "-cepext", ".raw", "-ctl", list, "-hyp", words, "-logfn", Path.Combine(folder, "log"));
            // Each line ends with the clip's number and a score, in brackets.
            return names.Zip(File.ReadLines(words)).ToDictionary(static pair => pair.First, static pair => pair.Second[..pair.Second.LastIndexOf('(')].Trim());
        }
        catch (Win32Exception)
        {
            return null;
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>As loud as the recogniser likes it, with a moment of silence on both sides.</summary>
    private static byte[] Prepare(float[] samples)
    {
        var gain = .7f * short.MaxValue / samples.Max(Math.Abs);
        var silence = new short[Rate * 3 / 10];
        short[] heard = [.. silence, .. samples.Select(sample => (short)(sample * gain)), .. silence];
        return MemoryMarshal.AsBytes(heard.AsSpan()).ToArray();
    }

    private static void Run(params string[] arguments)
    {
        using var process = Process.Start(Program, arguments);
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{Program} has failed");
    }
}
