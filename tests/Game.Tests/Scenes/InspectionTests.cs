/*
 * Builds the game scene with a copy of each prefab below one inactive root, then searches that
 * tree instead of playing. The button and text tests collect components through All, and the text
 * test also reads the string literals from the compiled game. Lesson files go line by line through
 * MistakesIn, which compares them with the English texts and the paths in the tree. The theory
 * feeds the same method single lines, to prove that it finds mistakes and accepts correct lines.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Tests.Assets;

namespace Faceoff.GameCore.Tests.Scenes;

/// <summary>
/// Checks the whole game for mistakes that otherwise only players would notice: buttons without a sound, text keys without a text, and lessons that point
/// at nothing.
/// </summary>
public sealed partial class InspectionTests : GameRun
{
    private static readonly Dictionary<string, string> Texts = TextsTests.Read("English");

    private readonly SceneObject scene;

    public InspectionTests()
    {
        World.Machine.Screen.PixelScale = 0f;
        GameAssets.AddTo(World.Resources);
        UiRoot.Create();
        // Keep the scene inactive: an active one would connect to the service.
        scene = new SceneObject("Game", active: false);
        // Last runs through the whole sequence that Build returns, so building steps done during
        // enumeration are all carried out. Its result isn't needed.
        _ = GameScene.Create().Build(scene).Last();
        // Reflection brings new prefabs into the checks without a list to maintain. Each needs a
        // public constructor without parameters, as an instance is created just to ask for its
        // Path.
        foreach (var type in typeof(Prefab).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Prefab)) && !type.IsAbstract))
        {
            World.Resources.Template(((Prefab)Activator.CreateInstance(type)!).Path)!.Clone(scene);
        }
    }

    [Fact]
    public void Every_button_is_heard()
    {
        var buttons = All<UiButton>().Where(static button => button.Object.Get<BoxCollider>() is not null);
        // Comparing paths rather than counting makes a failure name the silent buttons.
        Assert.Empty(buttons.Where(static button => button.Object.Get<UIClickSound>() is null).Select(static button => button.Object.Path));
    }

    [Fact]
    public void Every_text_that_is_shown_has_been_written()
    {
        var shown = All<UiLabel>().Select(static label => label.Key ?? "").Where(static key => !Texts.ContainsKey(key));
        // The code joins some keys from parts. So a literal is only wrong if no known key contains it.
        var later = Literals().Where(static text => !Texts.Keys.Any(key => key.Contains(text, StringComparison.Ordinal)));
        // The pattern sorts out what can't be a key: "leaveTable.title" stays, but "Play" has no
        // dot and "table.svg" ends like a file. Labels without a key became empty strings above
        // and drop out here too.
        Assert.Equal("", string.Join(' ', shown.Concat(later).Where(static text => LooksLikeKey().IsMatch(text))));
    }

    [Fact]
    public void Lessons_point_at_things_that_are_there_once()
    {
        foreach (var file in World.Resources.FilesIn("Tutorials", "*.txt")) Assert.Empty(MistakesIn(File.ReadAllLines(file).Skip(11)));
    }

    [Theory]
    [InlineData("Highlight: True, betOrRaiseButton, BetSlider/Thumb")]
    [InlineData("Highlight: True, betOrRaiseButton, betOrRaiseBtton", "betOrRaiseBtton")]
    [InlineData("DisableColliders: foldButton,nobodysButton", "nobodysButton")]
    [InlineData("InstructionHandMoveButton: 0.5, 0, Linear, closeButton, 0, 0", "closeButton")]
    [InlineData("InstructionHandHighlightButtonPreset: ButtonConfirm, 10, 0")]
    [InlineData("InstructionHandBettingPreset")]
    [InlineData("handRanks.title|handRanks.titel|left", "handRanks.titel")]
    [InlineData("// Highlight: True, nothing")]
    public void A_lesson_that_points_at_nothing_or_at_several_things_is_found_out(string line, params string[] mistakes) =>
        Assert.Equal(mistakes, MistakesIn([line]));

    /// <summary>Returns the names in a lesson's lines that don't exist, or exist several times.</summary>
    private IEnumerable<string> MistakesIn(IEnumerable<string> lines)
    {
        // The leading slash lets a name match only from the start of a path segment: "Thumb" fits
        // "/BetSlider/Thumb" but not "/BigThumb".
        var places = Below(scene).Select(static place => "/" + place.Path).ToList();
        foreach (var line in lines.Where(static line => !line.TrimStart().StartsWith("//", StringComparison.Ordinal)))
        {
            // Two or more parts between bars make a line of text. Only the first two are keys, so
            // "left" in "handRanks.title|handRanks.titel|left" isn't checked.
            if (line.Split('|') is [var title, var text, ..])
            {
                foreach (var key in (string[])[title.Trim(), text.Trim()])
                {
                    if (!Texts.ContainsKey(key)) yield return key;
                }

                continue;
            }

            var colon = line.IndexOf(':', StringComparison.Ordinal);
            var words = colon < 0 ? [] : line[(colon + 1)..].Split(',', StringSplitOptions.TrimEntries);
            // Each command keeps its names in a different position. Highlight has a switch before
            // them, and the hand's move commands have the name fourth, as in "0.5, 0, Linear,
            // closeButton, 0, 0", so they need at least four words. Unknown commands yield no
            // names and pass unchecked.
            var names = (colon < 0 ? line : line[..colon]).Trim().ToUpperInvariant() switch
            {
                "ACTIVATEGOS" or "DEACTIVATEGOS" or "ENABLECOLLIDERS" or "DISABLECOLLIDERS" => words,
                "HIGHLIGHT" => words[1..],
                "INSTRUCTIONHANDMOVEBUTTON" or "INSTRUCTIONHANDMOVEGO" => [words[3]],
                "INSTRUCTIONHANDHIGHLIGHTBUTTONPRESET" => [words[0]],
                "INSTRUCTIONHANDBETTINGPRESET" => ["BetSlider/Thumb", "ButtonConfirm"],
                _ => [],
            };
            foreach (var name in names)
            {
                // Zero matches mean a missing target and two or more an ambiguous one, so both are
                // reported.
                if (places.Count(place => place.EndsWith("/" + name, StringComparison.Ordinal)) != 1) yield return name;
            }
        }
    }

    /// <summary>
    /// Lists each child before its own descendants and leaves out the starting object.
    /// </summary>
    private static IEnumerable<SceneObject> Below(SceneObject place) => place.Children.SelectMany(static child => Below(child).Prepend(child));

    /// <summary>Returns all string literals in the game's code.</summary>
    private static IEnumerable<string> Literals()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameScene).Assembly.Location));
        var code = file.GetMetadataReader();
        // Offset 0 of this heap holds the empty entry, so reading starts at 1. The file stays open
        // until the caller has finished enumerating.
        for (var text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = code.GetNextHandle(text)) yield return code.GetUserString(text);
    }

    private List<T> All<T>()
        where T : Component
    {
        var found = new List<T>();
        // The root is inactive, so inactive objects must be included for the search to find
        // anything in it.
        scene.CollectAll(found, below: true, includeInactive: true);
        return found;
    }

    /// <summary>Words with dots between them, unless they name a file.</summary>
    [GeneratedRegex(@"^[A-Za-z]\w*(\.\w+)*\.(?!(svg|jsonl?|html|gd|zip)$)\w+$")]
    private static partial Regex LooksLikeKey();
}
