namespace Faceoff.Engine;

/// <summary>Decides which camera shows an object: the interface camera shows <see cref="UI"/>, the game's camera all other layers.</summary>
public enum Layer
{
    Default,
    Game,
    Props,
    UI,
}
