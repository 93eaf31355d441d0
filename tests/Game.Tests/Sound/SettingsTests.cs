/*
 * Checks the shipped table of sound settings against the registry, and then how single tables
 * repair themselves. The repair tests build a table with outdated or missing entries, call Init or
 * NamesUpdate, and look entries up by name or by enum value. Init goes by the number of entries,
 * while NamesUpdate deals with the names.
 */
using static Faceoff.GameCore.Sound.SimpleSoundManager;

namespace Faceoff.GameCore.Tests.Sound;

/// <summary>The stored sound settings, and how old settings are adapted to new or renamed sounds.</summary>
public sealed class SettingsTests : GameRun
{
    private const string Stored = "Assets/Data/SoundSettings.csv";

    [Fact]
    public void The_stored_settings_cover_every_sound_and_obey_the_players_switches()
    {
        var tables = SoundSettings.Read(File.ReadAllText(Stored));
        var listed = File.ReadLines(Stored).Skip(1).Select(line => line[..line.IndexOf(',')]);
        // Both lists are sorted, so the order of rows is free, but a missing, surplus or doubled
        // name fails.
        Assert.Equal(SoundRegistry.Registers.SelectMany(register => register.Sounds).Select(sound => sound.Name).Order(), listed.Order());

        // Zip pairs by position, so Read has to return its tables in the order of the registers.
        var switches = SoundRegistry.Registers.Zip(tables).SelectMany(pair => pair.First.Sounds.Select(
            sound => (sound.Path, pair.Second.GetSoundData(sound.Name)!.soundType)));
        Assert.All(switches, sound => Assert.Equal(SwitchOf(sound.Path), sound.soundType));
        Assert.All(tables.SelectMany(table => table.soundData), sound => Assert.InRange(sound.initVolume, .3f, 1));
        // Only music may loop by default: another sound would never end unless code stops it.
        Assert.All(tables.SelectMany(table => table.soundData), sound => Assert.True(sound.soundType == SoundType.Music || !sound.initLoop, sound.name));

        // The order of the cases matters: the background folder decides first, and a sound under
        // Heroes counts as Voice unless it lies in the common folder, which makes it Sfx.
        static SoundType SwitchOf(string path) =>
            path.StartsWith("Sounds/background/", StringComparison.Ordinal) ? SoundType.Music
            : path.Contains("/Heroes/", StringComparison.Ordinal) && !path.Contains("/common/", StringComparison.Ordinal) ? SoundType.Voice
            : SoundType.Sfx;
    }

    [Fact]
    public void A_table_with_too_few_entries_is_rebuilt_in_the_order_of_its_names()
    {
        var table = new BeanStewSoundsData
        {
            soundData = [new(BeanStewSounds.LADLE_CLING, SoundType.Voice) { initVolume = .5f, initLoop = true }],
        };
        table.Init();

        Assert.Equal(table.soundTypesStr, table.soundData.Select(entry => entry.name));
        // The entry that was already there keeps its volume through the rebuild, and the added
        // BOILING_POT starts as Sfx.
        Assert.Equal(.5f, table.GetSoundData(BeanStewSoundsData.SoundType.LADLE_CLING)!.initVolume);
        Assert.Equal(SoundType.Sfx, table.GetSoundData(BeanStewSounds.BOILING_POT)!.soundType);
    }

    [Fact]
    public void A_table_with_as_many_entries_under_other_names_stays_until_its_names_are_updated()
    {
        var table = new NailedDownSoundsData { soundData = [new("Mallet", SoundType.Sfx) { initVolume = .5f }] };
        table.Init();
        Assert.Null(table.GetSoundData(NailedDownSounds.HAMMER));

        // The single entry takes over the name HAMMER and keeps its .5; before that, the lookup by
        // name gave null.
        table.NamesUpdate();
        Assert.Equal(.5f, table.GetSoundData(NailedDownSounds.HAMMER)?.initVolume);
    }

    [Fact]
    public void A_heros_table_grows_from_faces_to_all_that_the_hero_utters()
    {
        var table = new RarivorSoundsData();
        table.ResetData();
        table.SetFloatProperty("initPitch", "rarivor_sad", .8f);
        table.Init();

        // Twenty-one entries put the last one at index 20, and the pitch set before Init survives
        // the growth.
        Assert.Equal(21, table.soundData.Length);
        Assert.Equal(.8f, table.GetFloatProperty("initPitch", "rarivor_sad"));
        Assert.Equal(20, table.GetSoundDataIndex("rarivor_voices/sacksarea-2"));
    }

    [Fact]
    public void What_is_not_there_is_reported()
    {
        Assert.Throws<AssertionFailedException>(() => new CommonSoundsData().GetSoundData(CommonSounds.CARD_DEAL));

        var common = new CommonSoundsData { soundData = [new("?", SoundType.Sfx)] };
        // Looking up an absent enum value throws and names it, unlike the lookup by text in a
        // filled table, which returns null.
        var missing = Assert.Throws<AssertionFailedException>(() => common.GetSoundData(CommonSoundsData.SoundType.CARD_DEAL));
        Assert.Contains("CARD_DEAL", missing.Message, StringComparison.Ordinal);

        // An unknown property yields 1 and an error line instead of an exception.
        Assert.Equal(1, common.soundData[0].GetFloatProperty("volume"));
        Assert.Equal(["SoundData: Property Could not be found! volume"], TakeLines(LogLevel.Error));
    }
}
