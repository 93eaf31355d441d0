namespace Faceoff.GameCore.GameFlow;

/// <summary>The door of a table: whoever wants to go first reads what that costs.</summary>
internal sealed class TableDoor(Table table, Stake stake)
{
    private bool isAsking;

    /// <summary>The player has tried while a card was at work, and not again since.</summary>
    private bool isWaiting;

    private static GameController Game => GameController.Instance;

    /// <summary>One that asks for its target is not: the player may not want to choose any more, and a silent master client never tells that the time is up.</summary>
    private static bool IsCardAtWork => IsCardInPlay && GameController.IsCardOrAbilityActing;

    private static bool IsCardInPlay => ActionCardsMenu.IsActionCardInProgress || HeroBaseAbility.IsOwnAtWork;

    /// <summary>Asks whether the player really wants to go: once the card that is being played has done, as nobody gets up before that.</summary>
    public void Try()
    {
        if (isAsking) return;
        isWaiting = IsCardAtWork;
        if (isWaiting)
        {
            NotificationBanner.Say("leaveTable.afterCard", static () => !IsCardAtWork);
            // The question must not come over what an own card offers meanwhile.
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

        // Without chips there is nothing left to give up.
        if (table[0].isBusted) Game.LeaveTable();
        else Ask("leaveTable.title", CostOfLeaving, Game.LeaveTable);
    }

    /// <summary>The player closes the window. Who would lose something by it is asked first, once: closing it again is an answer.</summary>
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

    /// <summary>A tournament that ends with the game is given up, as the player has just read. Elsewhere the place is kept for a while.</summary>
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
