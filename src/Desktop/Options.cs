/*
 * Turns the words of the command line into one record that Program acts on. Read starts from the
 * defaults and makes a changed copy for each option it knows, so a later option overrides an
 * earlier one of the same name. A value that makes no sense throws a FormatException, which
 * Program shows to the player before it ends with code 2.
 */
using System.Globalization;
using Faceoff.Engine.Device;

namespace Faceoff.Desktop;

/// <summary>The command-line options of the program. Those that are not listed here are for the game, which reads them itself.</summary>
internal sealed record Options
{
    /// <summary>
    /// The defaults in brackets repeat those of Every and For, so change them together. Read passes
    /// over --dev, --table and --lesson; Program looks for --dev itself.
    /// </summary>
    public const string Help = """
        Faceoff Poker

          --size WIDTHxHEIGHT    open the window at this size (768 high, in the shape of the screen)
          --shots FOLDER         write pictures into this folder, then end
          --every SECONDS        time between two pictures (1)
          --for SECONDS          time until the end (10)
          --gallery [NAME]       show the engine's and the game's pieces one by one; the arrow keys turn the pages.
                                 With --shots, write one picture of each, or film the one that is named
          --data FOLDER          keep settings and logins in this folder, for a second game on the same machine
          --dev                  let F2 name what is under the pointer, and write the whole log. For whoever plays
                                 alone on the game's own service, F1 opens the developers' pages
          --table NUMBER         with --dev, go straight to this table of the catalogue. On a service for others,
                                 the player needs the chips for it
          --lesson NAME          with --dev, go straight to the hand that this script stages (Assets/Tutorials)
        """;

    public bool WantsHelp { get; private init; }

    /// <summary>The window's size; null if it depends on the player's screen.</summary>
    public (int Width, int Height)? Size { get; private init; }

    public string? DataFolder { get; private init; }
    public string? ShotsFolder { get; private init; }
    public double Every { get; private init; } = 1;
    public double For { get; private init; } = 10;
    public bool ShowsGallery { get; private init; }
    /// <summary>
    /// Null if no name follows --gallery; with --shots, Program then photographs all pieces instead
    /// of filming one.
    /// </summary>
    public string? GalleryPage { get; private init; }

    /// <exception cref="FormatException">An option's value makes no sense.</exception>
    public static Options Read(ReadOnlySpan<string> words)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            // The loop doesn't skip a value: it comes up again as a word of its own and falls
            // through to the last case. In "--size 1280x720 --help", 1280x720 is first the value
            // of --size, then ignored. "-5" has only one dash, so it counts as a value, which
            // Seconds rejects.
            var value = i + 1 < words.Length && !words[i + 1].StartsWith("--", StringComparison.Ordinal) ? words[i + 1] : null;
            options = words[i] switch
            {
                "--help" => options with { WantsHelp = true },
                "--size" => options.WithSize(value),
                "--data" => options with { DataFolder = value ?? throw new FormatException("--data needs a folder") },
                "--shots" => options with { ShotsFolder = value ?? throw new FormatException("--shots needs a folder") },
                "--every" => options with { Every = Seconds("--every", value) },
                "--for" => options with { For = Seconds("--for", value) },
                "--gallery" => options with { ShowsGallery = true, GalleryPage = value },
                _ => options,
            };
        }

        // Recorded pictures have a default size, so that they are the same on any machine.
        return options.ShotsFolder is null ? options : options with { Size = options.Size ?? (ScreenInfo.DefaultWidth, ScreenInfo.DefaultHeight) };
    }

    /// <summary>
    /// Null, zero, negative numbers, NaN and anything from 1e6 up end in the exception. The
    /// invariant culture makes 0.5 a half in any language.
    /// </summary>
    private static double Seconds(string name, string? value) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out var seconds) && seconds is > 0 and < 1e6
            ? seconds
            : throw new FormatException($"{name} needs a number of seconds");

    private Options WithSize(string? value)
    {
        // A missing value becomes an empty text, which splits into one part and so ends in the
        // exception.
        var parts = (value ?? "").Split('x');
        return parts.Length == 2 && Side(parts[0], out var width) && Side(parts[1], out var height)
            ? this with { Size = (width, height) }
            : throw new FormatException("--size needs a width and a height, such as 1280x720");

        // Takes digits only, without signs or spaces; 200 and 8192 themselves are allowed.
        static bool Side(string text, out int pixels) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out pixels) && pixels is >= 200 and <= 8192;
    }
}
