namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Nobody waits for bots as for people: among them alone, all takes two thirds of the time unless it is the local player's turn, and half as soon as he
/// or she is out of the hand. For whoever has waited a while, it goes twice as fast, up to the next own turn. When hands are compared, all look at them
/// at their own pace. Where somebody else sits at the table, all keep the same time.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float PaceOfBots = 1.5f;
    private const float PaceWithoutPlayer = 2f;
    private const float Haste = 2f;

    /// <summary>After so many seconds it gets long.</summary>
    private const float Patience = 4f;

    private float pace = 1f;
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

    protected override void OnUpdate()
    {
        var now = PaceOf(GameController.Instance);
        if (pace != now) Clock.TimeScale = pace = now;
    }

    private float PaceOf(GameController game)
    {
        var isOwnTurn = game is { IsLocalPlayerPlaying: true, IsHandUnderWay: true };
        if (isOwnTurn || game.NumMatches == 0) lastTurn = World.Clock.Time;
        if (isOwnTurn || game.IsFaceoff || !IsAmongBots) return 1f;
        var isIn = game.LocalPlayer.IsInHand;
        // Whoever is all in holds his or her breath, and whoever has won without a faceoff may show what it was with.
        if (isIn && (game.IsBetweenHands || (game.IsHandUnderWay && game.Table.isAutoShowingDown))) return 1f;
        return (isIn || !game.IsHandUnderWay ? PaceOfBots : PaceWithoutPlayer) * (World.Clock.Time - lastTurn > Patience ? Haste : 1f);
    }
}
