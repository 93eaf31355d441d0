namespace Faceoff.GameCore.GameFlow;

/// <summary>
/// Nobody waits for bots as for people: among them alone, all takes two thirds of the time unless it is the local player's turn, and half as soon as he
/// or she is out of the hand, up to the faceoff. For whoever has waited a while, the rest goes twice as fast. Where somebody else sits at the table, all
/// keep the same time.
/// </summary>
public sealed class HurryingBots : Component
{
    private const float PaceOfBots = 1.5f;
    private const float PaceWithoutPlayer = 2f;
    private const float Haste = 2f;

    /// <summary>After so much of the game's time it gets long.</summary>
    private const float Patience = 6f;

    private float pace = 1f;
    private float waited;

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

    private float Pace => GameController.InstanceIfAny switch
    {
        null or { IsBetweenHands: true } or { IsLocalPlayerPlaying: true, IsHandUnderWay: true } => 1f,
        _ when !IsAmongBots => 1f,
        // Whoever is all in holds his or her breath.
        { IsHandUnderWay: true, Table.isAutoShowingDown: true, LocalPlayer.IsInHand: true } => 1f,
        { IsHandUnderWay: false } => PaceOfBots,
        { LocalPlayer.IsInHand: var isPlaying } => (isPlaying ? PaceOfBots : PaceWithoutPlayer) * (waited > Patience ? Haste : 1f),
    };

    protected override void OnUpdate()
    {
        var now = Pace;
        waited = now > 1f ? waited + Clock.Delta : 0f;
        if (pace != now) Clock.TimeScale = pace = now;
    }
}
