namespace Faceoff.GameCore.Multiplayer;

/// <summary>The steps from entering a room to the first hand there. (The state of the table itself is a <see cref="Holdem.TableRecord"/>.)</summary>
public enum TableState
{
    NULL = 0,
    WaitingForPlayersToConnect = 1,
    WaitingForLocalPlayerCustomData = 2,
    WaittingForLastPlayerFavoriteHero = 3,
    PlayingGame = 4,
}
