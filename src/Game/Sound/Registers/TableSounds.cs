namespace Faceoff.GameCore.Sound;

/// <summary>The music and background noises of the tables in the four areas.</summary>
public static class TableSounds
{
    public static readonly IReadOnlyList<SoundRegister> Registers =
    [
        OfTable<OutdoorsTableSoundsData>(), OfTable<PoshTableSoundsData>(), OfTable<RiverboatTableSoundsData>(),
        OfTable<SaloonAreaTableSoundsData>(),
    ];

    private static SoundRegister OfTable<TSettings>()
        where TSettings : TableSoundsData, new() =>
        new SoundRegister<TSettings>(Array.ConvertAll(new TSettings().soundTypesStr, name => new RegisteredSound(name, "Sounds/background/" + name)));
}
