namespace Faceoff.GameCore.Cards;

/// <summary>The sounds of the bear trap card.</summary>
public static class BearTrapSounds
{
    public const string TRAP_CLOSE = "TrapClose";
    public const string TRAP_OPEN = "TrapOpen";

    public static readonly SoundRegister Register = new ActionCardRegister<BearTrapSoundsData>("BearTrap");
}
