/*
 * Chooses the tune for a sound's name and composes only that one.
 */
using Faceoff.GameCore.Sound;
using Faceoff.Sounds.Synth;

namespace Faceoff.Sounds.Music;

/// <summary>The tunes of the game.</summary>
internal static partial class Songbook
{
    /// <summary>How strong a tune is over its whole length.</summary>
    private const double Background = .11;

    /// <summary>
    /// A name that isn't listed gives null and no error, so the caller has to check the result.
    /// Upper and lower case must match.
    /// </summary>
    public static (Wave Left, Wave Right)? Play(string name, Random random) => name switch
    {
        CommonSounds.MUSIC_MAIN => Trail(random),
        CommonSounds.DECK_BUILDING => Lamplight(random),
        CommonSounds.RARIVOR_SHOP => Sacks(random),
        CommonSounds.LEADERBOARD => Champions(random),
        "Music_Outdoors" => Campfire(random),
        "Music_Posh" => Chandelier(random),
        "Music_Riverboat" => Paddlewheel(random),
        "Music_SaloonArea" => Saloon(random),
        _ => null,
    };
}
