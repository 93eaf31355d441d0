/*
 * Builds one sound register for each character and one for the dealer, which SoundRegistry adds to
 * its list. The settings classes supply the character and sound names, and Sound combines them
 * into a lookup name and a clip path.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>The voices at the table: the sixteen characters and the dealer.</summary>
public static class HeroesSounds
{
    public const string VOICE_BUSTEDOUT = "bustedout";
    public const string VOICE_GENERAL = "general";
    public const string VOICE_TAUNT_ONE = "taunt-1";
    public const string VOICE_TAUNT_TWO = "taunt-2";

    public static readonly IReadOnlyList<SoundRegister> Registers =
    [
        OfHero<RarivorSoundsData>(), OfHero<CanCanGirlSoundsData>(), OfHero<CowGirlSoundsData>(), OfHero<DjangoSoundsData>(),
        OfHero<DoctorSoundsData>(), OfHero<GoldDiggerSoundsData>(), OfHero<GrannySoundsData>(), OfHero<GunSlingerSoundsData>(),
        OfHero<HeroSoundsData>(), OfHero<MayorSoundsData>(), OfHero<ScoutFemaleSoundsData>(), OfHero<ScoutMaleSoundsData>(),
        OfHero<SheriffSoundsData>(), OfHero<SwindlerSoundsData>(), OfHero<UndertakerSoundsData>(), OfHero<SoldierSoundsData>(), OfDealer(),
    ];

    private static SoundRegister OfHero<TSettings>()
        where TSettings : HeroesSoundsData, new()
    {
        // Created only to read its names; the settings used at registration come from the sound
        // manager.
        var hero = new TSettings();
        return new SoundRegister<TSettings>(
        [
            .. AlignBust.animations.Select(face => Sound(hero.characterName, face)),
            .. hero.voiceSoundNames.Select(voice => Sound(hero.characterName, voice, "voices/")),
            .. hero.customSoundNames.Select(custom => Sound(hero.characterName, custom)),
        ]);
    }

    private static SoundRegister OfDealer()
    {
        var dealer = new DealerSoundsData();
        return new SoundRegister<DealerSoundsData>(Array.ConvertAll(DealerSoundsData.clipNames, line => Sound(dealer.characterName, line)));
    }

    /// <summary>
    /// The name must equal the one that the settings class forms with AddPrefix, so the folder goes
    /// into the path alone: "granny", "general" and "voices/" give granny_general and
    /// Sounds/effects/Heroes/granny/voices/general.
    /// </summary>
    private static RegisteredSound Sound(string character, string sound, string folder = "") =>
        new($"{character}_{sound}", $"Sounds/effects/Heroes/{character}/{folder}{sound}");
}
