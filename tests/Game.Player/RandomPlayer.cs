namespace Faceoff.Game.Player;

/// <summary>Sits on the local player's seat and makes random legal moves, each after a moment's thought.</summary>
public sealed class RandomPlayer
{
    public RandomPlayer() => NotificationCenter.AddListener(OnLocalPlayerTurn, NotificationType.LocalPlayerTurnStarted);

    /// <summary>Buys new chips where they are offered.</summary>
    public static void BuyBack()
    {
        if (GameController.InstanceIfAny?.cashGameBustedBuyInDialog is { IsOffering: true } offer) offer.OnBuyButtonMsg();
    }

    private static GameController Game => GameController.Instance;

    private static Random Random => World.Current.Random;

    private void OnLocalPlayerTurn(Notification note) => MyTween.Wait(Game, 0.1f + (2f * Random.NextSingle()), Move);

    private static void Move()
    {
        var player = Game.LocalPlayer;
        if (!Game.IsLocalPlayerPlaying || !player.isWaitingForTurn) return;
        var pot = Game.pokerTable!.getPot();
        var choice = Random.Next(100);
        var isOwing = player.AmountOwed > 0;
        if (choice < 4) player.AllIn(pot, logAction: true);
        else if (choice < 30) Game.BetOrRaiseTo(Amount(pot.amountToCall > 0 ? player.GetRaiseOptions() : player.GetBetOptions()));
        else if (!isOwing) player.Check(logAction: true, isForced: false);
        else if (choice < 50) player.Fold(pot, isForced: false, logAction: true);
        else player.Call(pot, logAction: true);
    }

    /// <summary>Anything between the least and the most that the betting panel offers.</summary>
    private static int Amount(int[] options) => options[2] > options[0] ? Random.Next(options[0], options[2] + 1) : options[2];
}
