/*
 * Names the sounds that `FortuneTellerAnimation` plays, and registers them with
 * `FortuneTellerSoundsData`, whose enum repeats the constants' names.
 */
namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the fortune teller card.</summary>
public static class FortuneTellerSounds
{
    public const string INTRO = "Intro";
    public const string OUTRO = "Outro";
    public const string REVEAL = "Reveal";

    public static readonly SoundRegister Register = new ActionCardRegister<FortuneTellerSoundsData>("FortuneTeller", REVEAL, new(0, 2));
}
