namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Nobody waits for bots as for people: among them alone, their turns take two thirds of the time, and half as soon as the local player is out of
/// the hand, up to the faceoff. Where somebody else sits at the table, all keep the same time.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float PaceOfTurns = 1.5f;
    private const float PaceWithoutPlayer = 2f;

    private float pace = 1f;

    private static float Pace
    {
        get
        {
            if (GameController.InstanceIfAny is not { IsHandUnderWay: true, pokerTable: { } table } game || FTUEManager.IsInTutorial) return 1f;
            var players = table.GetPlayers();
            for (var seat = 1; seat < players.Count; seat++)
            {
                if (!players[seat].IsBot) return 1f;
            }

            if (!table[0].IsInHand) return PaceWithoutPlayer;
            return game.CurrentPlayer is { IsBot: true } ? PaceOfTurns : 1f;
        }
    }

    protected override void OnUpdate()
    {
        var now = Pace;
        if (pace != now) Clock.TimeScale = pace = now;
    }
}
