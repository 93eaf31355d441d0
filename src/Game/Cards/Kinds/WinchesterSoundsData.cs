namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the rifle card's sounds.</summary>
public sealed class WinchesterSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        RIFLE_SHOT,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(WinchesterSounds));
}
