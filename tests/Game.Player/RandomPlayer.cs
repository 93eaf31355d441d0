using System.Collections;
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.Game.Player;

/// <summary>Sits on the local player's seat and presses random buttons of the betting panel, each after a moment's thought.</summary>
public sealed class RandomPlayer
{
    public RandomPlayer()
    {
        NotificationCenter.AddListener(OnLocalPlayerTurn, NotificationType.LocalPlayerTurnStarted);
        NotificationCenter.AddListener(OnBettingRoundOver, NotificationType.BettingRoundOver);
    }

    /// <summary>Makes one move in eight only when the time is all but up, or a moment too late.</summary>
    public bool Dawdles { get; set; }

    /// <summary>Plays a card before most moves, if one can be played, or has the hero do what he or she can.</summary>
    public bool PlaysCards { get; set; }

    /// <summary>Has the hero do what he or she can, whenever that is possible.</summary>
    public bool AlwaysUsesAbility { get; set; }

    /// <summary>Stays in every hand to its end.</summary>
    public bool NeverFolds { get; set; }

    /// <summary>Gives up every hand that costs something.</summary>
    public bool AlwaysFolds { get; set; }

    /// <summary>Puts in as much as may be, every time.</summary>
    public bool AlwaysRaises { get; set; }

    /// <summary>Puts in no more than the others.</summary>
    public bool NeverRaises { get; set; }

    /// <summary>Lets the time of each turn run out.</summary>
    public bool NeverMoves { get; set; }

    /// <summary>Buys new chips where they are offered.</summary>
    public static void BuyBack()
    {
        if (GameController.InstanceIfAny?.cashGameBustedBuyInDialog is { IsOffering: true } offer) offer.OnBuyButtonMsg();
    }

    private static GameController Game => GameController.Instance;

    private static Random Random => World.Current.Random;

    private void OnLocalPlayerTurn(Notification note)
    {
        // There the script says what can be pressed, and waits for that.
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
        // Where a sum has changed since it was written on the buttons, the first press only brings the new one.
        Move();
    }

    /// <summary>Plays any card that can be played, at whatever is offered first, and now and then thinks better of it.</summary>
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

    /// <summary>Decides some things before the turn, and thinks better of others.</summary>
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
        // With few chips left, that was all-in already.
        if (!panel.bettingOptions.IsActive) return;
        panel.betSlider.Value = isAllIn ? 1f : Random.NextSingle();
        panel.OnConfirmBetOrRaiseButtonMsg();
    }
}
