using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Shows the local player's chance to win, above the player's cards. Hidden in tutorials, where the script decides who wins.</summary>
public sealed class WinPercentageIndicator : Component
{
    private const int Unknown = -1;

    private UiLabel label = null!;
    private int opponents;

    private static GameController Game => GameController.Instance;

    /// <summary>Whether the local player can still win or lose the hand.</summary>
    private static bool IsOpen => Game is { IsHandUnderWay: true, LocalPlayer.IsInHand: true } && !FTUEManager.IsInTutorial;

    /// <summary>Shows or hides the chance to win, as chosen in the settings.</summary>
    public void Offer(bool isOffered)
    {
        Object.IsActive = isOffered;
        if (isOffered) HandStrength.Prepare();
    }

    /// <summary>Lets the chance to win be calculated again, as the cards have changed.</summary>
    public void Refresh() => opponents = Unknown;

    protected override void OnCreate() => label = Object.Require<UiLabel>();

    protected override void OnUpdate()
    {
        var now = IsOpen ? CountOpponents() : 0;
        if (now == opponents) return;
        opponents = now;
        label.Text = now > 0 ? World.Localisation.Format("seat.winPercentage", Reckon()) : "";
    }

    private static int CountOpponents()
    {
        var count = 0;
        for (var seat = 1; seat < Game.playerList!.Count; seat++)
        {
            if (Game.playerList[seat].IsInHand) count++;
        }

        return count;
    }

    private static int Reckon() => (int)MathF.Round(100f * WinChance.OfLocalPlayer(Game.Table));
}
