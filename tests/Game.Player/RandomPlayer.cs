namespace Faceoff.Game.Player;

/// <summary>Sits on the local player's seat and presses random buttons of the betting panel, each after a moment's thought.</summary>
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
        var (player, panel) = (Game.LocalPlayer, Game.pokerActionsPanel);
        if (!Game.IsLocalPlayerPlaying || !player.isWaitingForTurn || !panel.IsShowing) return;
        var choice = Random.Next(100);
        if (choice < 30 && panel.betOrRaiseButton.Object.IsActive) BetOrRaise(panel, isAllIn: choice < 4);
        else if (choice < 50 && player.AmountOwed > 0) panel.OnFoldClickMsg();
        else panel.OnCallOrCheckClickMsg();
    }

    private static void BetOrRaise(PokerActionsPanel panel, bool isAllIn)
    {
        panel.OnBetOrRaiseClickMsg();
        // With few chips left, that was all-in already.
        if (!panel.bettingOptions.IsActive) return;
        panel.betSlider.Value = isAllIn ? 1f : Random.NextSingle();
        panel.OnConfirmBetOrRaiseButtonMsg();
    }
}
