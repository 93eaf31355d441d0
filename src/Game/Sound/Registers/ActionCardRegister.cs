namespace Faceoff.GameCore.Sound;

/// <summary>The sounds of one kind of action card. Their clips lie in a folder with the card's name.</summary>
/// <param name="card">The card's type.</param>
/// <param name="varied">The name of the card's sound that has several variants, as numbered clips; null for none.</param>
/// <param name="variants">The clip numbers of the sound <paramref name="varied"/>.</param>
public sealed class ActionCardRegister<TSettings>(string card, string? varied = null, ClipNumbers? variants = null)
    : SoundRegister<TSettings>(Array.ConvertAll(
        new TSettings().soundTypesStr,
        name => new RegisteredSound(name, $"Sounds/effects/ActionCards/{card}/{name}", name == varied ? variants : null)))
    where TSettings : ActionCardSoundData, new();
