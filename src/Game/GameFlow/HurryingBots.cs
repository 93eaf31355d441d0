namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Nobody waits for bots as for people: once the local player is out of a hand that only bots still play, it goes on twice as fast, up to the
/// faceoff. Where somebody else sits at the table, all keep the same time.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float Pace = 2f;

    private bool isHurrying;

    private static bool IsAmongBots
    {
        get
        {
            if (GameController.InstanceIfAny is not { IsHandUnderWay: true, pokerTable: { } table } || FTUEManager.IsInTutorial) return false;
            if (table[0].IsInHand) return false;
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
        if (isHurrying == IsAmongBots) return;
        isHurrying = !isHurrying;
        Clock.TimeScale = isHurrying ? Pace : 1f;
    }
}
