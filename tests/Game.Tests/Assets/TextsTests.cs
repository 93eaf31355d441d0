/*
 * Compares the English and Italian text files, which lie beside the test program, and checks the
 * order of their keys. Read merges all files of one language and fails if a key comes twice, also
 * across files.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Faceoff.GameCore.Tests.Assets;

public partial class TextsTests
{
    private static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Assets", "Texts");

    [Fact]
    public void Every_text_is_there_in_both_languages_with_the_same_gaps()
    {
        var (english, italian) = (Read("English"), Read("Italian"));
        Assert.Equal(english.Keys.Order(StringComparer.Ordinal), italian.Keys.Order(StringComparer.Ordinal));
        Assert.All(english, text => Assert.Equal(Gaps(text.Value), Gaps(italian[text.Key])));
    }

    [Fact]
    public void Keys_are_sorted_so_that_additions_seldom_meet()
    {
        foreach (var file in Directory.EnumerateFiles(Folder, "*.json", SearchOption.AllDirectories))
        {
            // Takes the keys from the raw lines, in the order in which they are written. A key
            // counts only if nothing but spaces stands before it on its line.
            var keys = KeyOfLine().Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value).ToList();
            Assert.Equal(keys.Order(StringComparer.Ordinal), keys);
        }
    }

    internal static Dictionary<string, string> Read(string language)
    {
        var all = new Dictionary<string, string>();
        var form = new JsonSerializerOptions { AllowTrailingCommas = true };
        foreach (var file in Directory.EnumerateFiles(Path.Combine(Folder, language)))
        {
            foreach (var (key, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file), form)!)
            {
                Assert.True(all.TryAdd(key, text), $"{key} is in two files");
            }
        }

        return all;
    }

    /// <summary>
    /// Sorted, because a translation may change the order: "{0} of {1}" matches "{1}: {0}". Repeats
    /// and formats count, so "{0:N0}" doesn't match "{0}".
    /// </summary>
    private static IEnumerable<string> Gaps(string text) => Gap().Matches(text).Select(static match => match.Value).Order(StringComparer.Ordinal);

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Gap();

    [GeneratedRegex("^ *\"([^\"]+)\":", RegexOptions.Multiline)]
    private static partial Regex KeyOfLine();
}
