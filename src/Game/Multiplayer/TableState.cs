namespace Faceoff.GameCore.Multiplayer;

/// <summary>How far a client is on the way from entering a room to its first hand. What lies on the table is in its <see cref="Holdem.TableRecord"/>.</summary>
public enum TableState
{
    NULL = 0,
    WaitingForPlayersToConnect = 1,
    WaitingForLocalPlayerCustomData = 2,
    WaittingForLastPlayerFavoriteHero = 3,
    PlayingGame = 4,
}
