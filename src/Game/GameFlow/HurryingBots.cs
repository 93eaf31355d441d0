namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Speeds up the table's clock while the local player waits for bots, and more the longer he or she waits. Faceoffs, the player's own turns, and tables with
/// other humans keep normal speed.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float PaceOfBots = 1.5f;
    private const float MostHaste = 4f;

    /// <summary>
    /// The game's initial speed while only bots are in the hand, as a multiple of the normal speed. The speed also rises by this number each second.
    /// </summary>
    private const float PaceWithoutPlayer = 2f;
    private const float MostHasteWithoutPlayer = 8f;

    /// <summary>
    /// Seconds for which a player who is in the hand waits for bots before the game's speed rises. The speed then doubles in <see cref="TimeToHurry"/> seconds.
    /// </summary>
    private const float Patience = 3.5f;
    private const float TimeToHurry = 2f;

    private double lastTurn;

    private static bool IsAmongBots
    {
        get
        {
            if (FTUEManager.IsInTutorial || GameController.InstanceIfAny?.pokerTable is not { } table) return false;
            var players = table.GetPlayers();
            for (var seat = 1; seat < players.Count; seat++)
            {
                if (!players[seat].IsBot) return false;
            }

            return true;
        }
    }

    protected override void OnUpdate() => Clock.TimeScale = PaceOf(GameController.Instance);

    private float PaceOf(GameController game)
    {
        var isOwnTurn = game is { IsLocalPlayerPlaying: true, IsHandUnderWay: true };
        if (isOwnTurn || game.NumMatches == 0) lastTurn = World.Clock.Time;
        if (isOwnTurn || game.IsFaceoff || !IsAmongBots) return 1f;
        // Normal speed while the player may be choosing whether to show the winning hole cards, or to buy in again.
        if (game.IsBetweenHands && (!game.LocalPlayer.IsFolded || game.bustedPlayersOnMatchEnd)) return 1f;
        var isIn = game.LocalPlayer.IsInHand;
        // Normal speed, too, if the local player is all-in: the coming cards are exciting.
        if (isIn && game.IsHandUnderWay && game.Table.CheckForAutoFaceOff()) return 1f;
        var waited = (float)(World.Clock.Time - lastTurn);
        return isIn || !game.IsHandUnderWay
            ? Math.Clamp(PaceOfBots * (1f + ((waited - Patience) / TimeToHurry)), PaceOfBots, MostHaste)
            : Math.Min(PaceWithoutPlayer * (1f + waited), MostHasteWithoutPlayer);
    }
}
