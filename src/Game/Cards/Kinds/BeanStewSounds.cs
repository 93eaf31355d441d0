namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the bean stew card.</summary>
public static class BeanStewSounds
{
    public const string BOILING_POT = "BoilingPot";
    public const string LADLE_CLING = "LadleCling";

    public static readonly SoundRegister Register = new ActionCardRegister<BeanStewSoundsData>("BeanStew");
}
