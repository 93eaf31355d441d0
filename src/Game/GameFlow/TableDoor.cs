namespace Faceoff.GameCore.GameFlow;

/// <summary>Lets the local player leave a table, after a question that says what leaving costs.</summary>
internal sealed class TableDoor(Table table, Stake stake)
{
    private bool isAsking;

    /// <summary>Whether the player's request to leave waits until a card has finished.</summary>
    private bool isWaiting;

    private static GameController Game => GameController.Instance;

    /// <summary>Whether the player must wait for a card or ability before leaving. One that still waits for its target doesn't count.</summary>
    private static bool IsCardAtWork => IsCardInPlay && GameController.IsCardOrAbilityActing;

    private static bool IsCardInPlay => ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.IsOwnAtWork;

    /// <summary>Asks whether the player really wants to leave. If a card is acting, the question comes when it has finished.</summary>
    public void Try()
    {
        if (isAsking) return;
        isWaiting = IsCardAtWork;
        if (isWaiting)
        {
            NotificationBanner.Say("leaveTable.afterCard", static () => !IsCardAtWork);
            // Ask about leaving when the card in play has acted. In the player's own turn, also wait for choices that the card needs.
            Game.WaitAtTable(static () => !(Game.IsLocalPlayerPlaying ? IsCardInPlay : IsCardAtWork), () =>
            {
                if (isWaiting) Try();
            });
            return;
        }

        if (FTUEManager.IsInTutorial && !FTUEManagerMenuTutorialNewPlayer.HasCompletedIntroTutorials)
        {
            Interface.Get<FTUETutorialSelectorDialog>().ShowLessons();
            return;
        }

        // A busted player has nothing left to lose: don't ask.
        if (table[0].isBusted) Game.LeaveTable();
        else Ask("leaveTable.title", CostOfLeaving, Game.LeaveTable);
    }

    /// <summary>Returns whether the window may close. If the player would lose something, asks first; closing the window a second time counts as yes.</summary>
    public bool MayCloseWindow()
    {
        if (FTUEManager.IsInTutorial || !stake.IsAtRisk) return true;
        if (isAsking)
        {
            GiveUpPlace();
            return true;
        }

        Ask("leaveGame.title", CostOfClosing, static () =>
        {
            GiveUpPlace();
            World.Current.Machine.Quit();
        });
        return false;
    }

    /// <summary>Deletes the stored place in a tournament if the service runs inside the game: it then ends with the game, and can't keep the place.</summary>
    private static void GiveUpPlace()
    {
        if (OnlineServices.Instance.Rooms.EndsWithGame) KeptPlace.GiveUp(MultiplayerManager.Instance.Stay.Room);
    }

    private void Ask(string titleKey, Func<string> cost, Action leave)
    {
        isAsking = true;
        _ = new ModalDialogInfo(
            titleKey, cost(), "leaveTable.buttonLeave", "button.cancel",
            onOk: () =>
            {
                isAsking = false;
                leave();
            },
            onCancel: () => isAsking = false, textNow: cost, isOutdated: () => Game.pokerTable != table);
    }

    private string CostOfClosing() =>
        table.tableData.type == TableType.SitAndGo && !OnlineServices.Instance.Rooms.EndsWithGame ? "leaveGame.SitAndGo.text" : CostOfLeaving();

    private string CostOfLeaving()
    {
        if (FTUEManager.IsInTutorial) return "leaveTable.tutorial.text";
        return stake.BetToLose is > 0 and var bet
            ? World.Current.Localisation.Format("leaveTable.CashGame.bet.text", bet.InMoney())
            : $"leaveTable.{table.tableData.type}.text";
    }
}
