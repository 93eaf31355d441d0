using System.Collections;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.Game.Player;

/// <summary>Plays for the local player: presses random buttons of the betting panel, each after a short wait.</summary>
public sealed class RandomPlayer
{
    public RandomPlayer()
    {
        NotificationCenter.AddListener(OnLocalPlayerTurn, NotificationType.LocalPlayerTurnStarted);
        NotificationCenter.AddListener(OnBettingRoundOver, NotificationType.BettingRoundOver);
    }

    /// <summary>Whether one move in eight comes just before the time-out, or just after it.</summary>
    public bool Dawdles { get; set; }

    /// <summary>Whether the player tries to use an action card or the hero's ability before most moves.</summary>
    public bool PlaysCards { get; set; }

    /// <summary>Whether the player uses the hero's ability before each move, if possible.</summary>
    public bool AlwaysUsesAbility { get; set; }

    /// <summary>Whether the player never folds.</summary>
    public bool NeverFolds { get; set; }

    /// <summary>Whether the player folds rather than call a bet.</summary>
    public bool AlwaysFolds { get; set; }

    /// <summary>Whether the player bets or raises as much as possible in each turn.</summary>
    public bool AlwaysRaises { get; set; }

    /// <summary>Whether the player never bets or raises.</summary>
    public bool NeverRaises { get; set; }

    /// <summary>Whether the player lets each turn time out.</summary>
    public bool NeverMoves { get; set; }

    /// <summary>Accepts the table's offer of new chips, if there is one.</summary>
    public static void BuyBack()
    {
        if (GameController.InstanceIfAny?.cashGameBustedBuyInDialog is { IsOffering: true } offer) offer.OnBuyButtonMsg();
    }

    private static GameController Game => GameController.Instance;

    private static Random Random => World.Current.Random;

    private void OnLocalPlayerTurn(Notification note)
    {
        // In a tutorial, the script decides which button has to be pressed.
        if (FTUEManager.IsInTutorial || NeverMoves) return;
        var thought = 0.1f + (2f * Random.NextSingle());
        if (Dawdles && Random.Next(8) == 0) thought += GameConstants.DEFAULT_TIME_TO_AUTO_FOLD - 1f;
        Game.StartRoutine(Decide(thought));
    }

    private IEnumerator Decide(float thought)
    {
        yield return Wait.Seconds(thought);
        if (AlwaysUsesAbility) yield return UseAbility();
        else if (PlaysCards && Random.Next(4) > 0) yield return Random.Next(3) == 0 ? UseAbility() : PlayCard();
        Move();
        // If the sums on the buttons are out of date, the first click only updates them. So click again.
        Move();
    }

    /// <summary>Plays a random usable card, makes its choices, and sometimes cancels it.</summary>
    public static IEnumerator PlayCard()
    {
        var usable = Game.LocalPlayer.actionCards.FindAll(static card => Game.IsLocalPlayerPlaying && card is { isAvailable: true, CanUseNow: true, view: not null });
        if (usable.Count == 0 || Game.UsingActionOrHeroPower || ActionCardsMenu.IsActionCardInProgress) yield break;
        ((ActionCardView)usable[Random.Next(usable.Count)].view!).SelectedActionCard(skipLoggingAction: false);
        while (ActionCardsMenu.IsActionCardInProgress) yield return ChooseSomething();
    }

    private static IEnumerator UseAbility()
    {
        if (Game.LocalPlayer.Ability is not { CanUseNow: true } || Game.UsingActionOrHeroPower) yield break;
        Game.avatars[0].choice.OnClick();
        while (HeroBaseAbility.abilityBusy) yield return ChooseSomething();
    }

    private static IEnumerator ChooseSomething()
    {
        yield return Wait.Seconds(0.5f);
        if (Random.Next(20) == 0 && World.Current.Find<InstructionBanner>() is { IsCloseButtonVisible: true } banner) banner.OnCancelButtonClickMsg();
        else CardsAtPlay.Choose(Random);
    }

    /// <summary>Before the next turn, sometimes clicks a toggle such as CHECK/FOLD, or buys more chips.</summary>
    private void OnBettingRoundOver(Notification note)
    {
        var panel = Game.pokerActionsPanel;
        if (!panel.quickActionsScreen.IsShowing || NeverFolds || AlwaysFolds) return;
        var choice = Random.Next(100);
        if (choice < 5) panel.OnToggleCallAnyMsg();
        else if (choice < 10) panel.OnToggleCheckFoldMsg();
        else if (panel.sitOutObj.IsActive && choice < (Game.LocalPlayer.IsSitOutRequest ? 50 : 15)) panel.OnToggleSitOutMsg();
        else if (Game.buyMoreInGameChipsButton.IsActive && choice > 90) OrderChips(bigBlinds: Random.Next(1, 20));
    }

    private static void OrderChips(int bigBlinds)
    {
        Game.LocalPlayer.TopUp.bigBlindsToAddNextHand = bigBlinds;
        MultiplayerManager.Instance.PlayerBoughtMoreChipsForNextHand(bigBlinds);
    }

    private void Move()
    {
        var (player, panel) = (Game.LocalPlayer, Game.pokerActionsPanel);
        if (!Game.IsLocalPlayerPlaying || !player.isWaitingForTurn || !panel.IsShowing) return;
        var choice = Random.Next(100);
        if (AlwaysFolds && player.AmountOwed > 0) panel.OnFoldClickMsg();
        else if ((AlwaysRaises || (choice < 30 && !NeverRaises)) && panel.betOrRaiseButton.Object.IsActive) BetOrRaise(panel, isAllIn: AlwaysRaises || choice < 4);
        else if (choice < 50 && !NeverFolds && player.AmountOwed > 0) panel.OnFoldClickMsg();
        else panel.OnCallOrCheckClickMsg();
    }

    private static void BetOrRaise(PokerActionsPanel panel, bool isAllIn)
    {
        panel.OnBetOrRaiseClickMsg();
        // With few chips left, this click has already gone all-in.
        if (!panel.bettingOptions.IsActive) return;
        panel.betSlider.Value = isAllIn ? 1f : Random.NextSingle();
        panel.OnConfirmBetOrRaiseButtonMsg();
    }
}
