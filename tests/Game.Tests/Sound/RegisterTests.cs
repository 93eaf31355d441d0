/*
 * Checks the registry of sounds as plain data, without a world or a sound manager. The registers
 * are flattened into one list, in which names and clip paths must be unique and chosen names must
 * lead to the expected paths.
 */
namespace Faceoff.GameCore.Tests.Sound;

/// <summary>The names that the rest of the game plays, and where their clips are.</summary>
public sealed class RegisterTests
{
    private static readonly RegisteredSound[] All = [.. SoundRegistry.Registers.SelectMany(register => register.Sounds)];

    [Fact]
    public void Every_sound_has_a_name_of_its_own_and_every_clip_a_file()
    {
        Assert.Empty(Repeated(All.Select(sound => sound.Name)));
        Assert.Empty(Repeated(SoundRegistry.ClipPaths));

        // Case is ignored, so "Gulp" and "gulp" would count as one name used twice; each such
        // group yields its name once.
        static IEnumerable<string> Repeated(IEnumerable<string> names) =>
            names.GroupBy(name => name, StringComparer.OrdinalIgnoreCase).Where(same => same.Count() > 1).Select(same => same.Key);
    }

    [Theory]
    [InlineData("Music_Main", "Sounds/background/Music_Main")]
    [InlineData("CardDeal", "Sounds/effects/CardDeal1", 8)]
    [InlineData("Gulp", "Sounds/effects/Heroes/common/Gulp1", 2)]
    [InlineData("Reveal", "Sounds/effects/ActionCards/FortuneTeller/Reveal0", 3)]
    [InlineData("BadgeHit2", "Sounds/effects/ActionCards/NewSheriffInTown/BadgeHit2")]
    [InlineData("soldier_happy-2", "Sounds/effects/Heroes/soldier/happy-2")]
    [InlineData("granny_taunt-1", "Sounds/effects/Heroes/granny/voices/taunt-1")]
    [InlineData("rarivor_voices/sacksarea-2", "Sounds/effects/Heroes/rarivor/voices/sacksarea-2")]
    [InlineData("dealer_faceoffpokeroutriders", "Sounds/effects/Heroes/dealer/faceoffpokeroutriders")]
    [InlineData("Ambience_SaloonArea", "Sounds/background/Ambience_SaloonArea")]
    public void Clips_lie_where_they_are_looked_for(string name, string firstClip, int clips = 1)
    {
        // Assert.Single also fails if two sounds share the name. The first path shows where
        // numbering starts: CardDeal begins at 1, Reveal at 0.
        var paths = Assert.Single(All, sound => sound.Name == name).ClipPaths.ToArray();
        Assert.Equal(firstClip, paths[0]);
        Assert.Equal(clips, paths.Length);
    }
}
