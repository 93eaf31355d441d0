namespace Faceoff.GameCore.Cards;

/// <summary>Settings of the bean stew card's sounds.</summary>
public sealed class BeanStewSoundsData : ActionCardSoundData
{
    public enum SoundType
    {
        BOILING_POT,
        LADLE_CLING,
    }

    public override string[] soundTypesStr { get; } = NamesOf<SoundType>(typeof(BeanStewSounds));
}
