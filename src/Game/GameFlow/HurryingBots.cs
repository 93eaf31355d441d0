namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Nobody waits for bots as for people: among them alone, all takes two thirds of the time unless it is the local player's turn, and half as soon as he
/// or she is out of the hand. The longer that lasts, the faster it goes, up to the next own turn. When hands are compared, all look at them at their own
/// pace. Where somebody else sits at the table, all keep the same time.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float PaceOfBots = 1.5f;
    private const float MostHaste = 4f;

    /// <summary>At first, and by so much faster each second.</summary>
    private const float PaceWithoutPlayer = 2f;
    private const float MostHasteWithoutPlayer = 8f;

    /// <summary>After so many seconds it gets long for whoever plays the hand. In so many more it goes twice as fast, and so on.</summary>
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
        // Whoever has won without a faceoff may show what it was with, and whoever has lost the last chip may buy others. A card that takes it before the
        // first bet folds the hand as well.
        if (game.IsBetweenHands && (!game.LocalPlayer.IsFolded || game.bustedPlayersOnMatchEnd)) return 1f;
        var isIn = game.LocalPlayer.IsInHand;
        // Whoever is all in holds his or her breath.
        if (isIn && game.IsHandUnderWay && game.Table.CheckForAutoFaceOff()) return 1f;
        var waited = (float)(World.Clock.Time - lastTurn);
        return isIn || !game.IsHandUnderWay
            ? Math.Clamp(PaceOfBots * (1f + ((waited - Patience) / TimeToHurry)), PaceOfBots, MostHaste)
            : Math.Min(PaceWithoutPlayer * (1f + waited), MostHasteWithoutPlayer);
    }
}
