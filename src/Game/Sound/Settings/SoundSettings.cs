using System.Globalization;

namespace Faceoff.GameCore.Sound;

/// <summary>
/// Reads the settings of all sounds from a CSV text. Its columns are name, category, volume, loop, pitch and reverb. A sound without a line gets the
/// default settings.
/// </summary>
public static class SoundSettings
{
    /// <returns>A table of settings for each list of sounds in <see cref="SoundRegistry.Registers"/>, in their order.</returns>
    public static SoundDataEditorFunctions[] Read(string csv)
    {
        var entries = csv.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Skip(1)
            .Select(Entry).ToDictionary(entry => entry.name);
        return [.. SoundRegistry.Registers.Select(register => Table(register, entries))];
    }

    private static SoundDataEditorFunctions Table(SoundRegister register, Dictionary<string, SoundData> entries)
    {
        var table = register.NewSettings();
        table.soundData = [.. register.Sounds.Select(sound => entries.GetValueOrDefault(sound.Name)).OfType<SoundData>()];
        table.Init();
        return table;
    }

    private static SoundData Entry(string line)
    {
        var fields = line.Split(',');
        return new(fields[0], Enum.Parse<SimpleSoundManager.SoundType>(fields[1]))
        {
            initVolume = Number(fields[2]),
            initLoop = fields[3] == "loop",
            initPitch = Number(fields[4]),
            initReverb = Number(fields[5]),
        };
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
