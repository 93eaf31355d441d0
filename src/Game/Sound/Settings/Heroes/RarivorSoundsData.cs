/*
 * Adds two shop greetings to the usual hero sounds; their "voices/" also enters the lookup name,
 * as in rarivor_voices/sacksarea-1.
 */
namespace Faceoff.GameCore.Sound;

/// <summary>The sound settings of the bandito.</summary>
public sealed class RarivorSoundsData : HeroesSoundsData
{
    public const string SHOP_GREETING_1 = "voices/sacksarea-1";
    public const string SHOP_GREETING_2 = "voices/sacksarea-2";

    public override string[] customSoundNames { get; } = [SHOP_GREETING_1, SHOP_GREETING_2];

    public override string characterName => "rarivor";
}
