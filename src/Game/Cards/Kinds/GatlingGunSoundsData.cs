namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the gatling gun card's sounds.</summary>
public sealed class GatlingGunSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        GATLING_START,
        GATLING_SHOOT,
        GATLING_FINISH,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(GatlingGunSounds));
}
