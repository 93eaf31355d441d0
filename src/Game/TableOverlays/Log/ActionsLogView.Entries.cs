/*
 * Turns what happens at the table into rows of the action log. Listen ties notifications to
 * handlers; a typical handler finds the acting player's row, adds a picture or label to it
 * together with the data for its longer note, and then calls ResetToTop. Texts are looked up when
 * the entry is made. The handlers share currentPlayer, which StartPlayerTurn and OnPlayerWon set
 * and Clear empties; while it is null, Current falls back to the game's player on turn.
 */
namespace Faceoff.GameCore.TableOverlays;

/// <content>How the log shows what happens at the table.</content>
public sealed partial class ActionsLogView
{
    /// <summary>How the log shows each poker move. If there is no <c>TextKey</c>, the log shows how many chips the player has put in.</summary>
    private static readonly Dictionary<NotificationType, (string Sprite, string MoreKey, string? TextKey)> Moves = new()
    {
        [NotificationType.PlayerFolded] = ("logAction_fold", "playerFolded", "pokerActionButtons.fold"),
        [NotificationType.PlayerChecked] = ("logAction_check", "check", "pokerActionButtons.check"),
        [NotificationType.PlayerCalled] = ("logAction_call", "call", null),
        [NotificationType.PlayerBet] = ("logAction_bet", "bet", null),
        [NotificationType.PlayerRaised] = ("logAction_raise", "raise", null),
        [NotificationType.PlayerAllIn] = ("logAction_allIn", "allIn", null),
    };

    /// <summary>The player whose actions the log shows now.</summary>
    private Player Current => currentPlayer ?? GameController.Instance.CurrentPlayer!;

    public PlayerTurnLogItem GetLogItemForCurrentPlayer() => GetLogItemForPlayer(Current);

    /// <summary>
    /// Sets currentPlayer first, so that Current already names this player. The row that
    /// GetLogItemForPlayer returns isn't needed here; the call is made for its effect on the log.
    /// </summary>
    public void StartPlayerTurn(Player player)
    {
        currentPlayer = player;
        GetLogItemForPlayer(player);
        ResetToTop(slowly: false);
    }

    /// <summary>
    /// Asks the game for the player instead of using Current, which after a win stays on the winner
    /// until the next StartPlayerTurn or Clear.
    /// </summary>
    public void AddPaidSmallBlind() => AddLabel(GameController.Instance.CurrentPlayer!, "logAction.smallBlind", "visualLog.extraInfo.paidSmallBlind");

    public void AddPaidBigBlind() => AddLabel(GameController.Instance.CurrentPlayer!, "logAction.bigBlind", "visualLog.extraInfo.paidBigBlind");

    public void AddAnte(Player player) => AddLabel(player, "logAction.ante", "visualLog.extraInfo.paidAnte");

    public void AddLeft(Player player) => AddLabel(player, "logAction.left", "visualLog.extraInfo.left", player.Name);

    /// <summary>Starts a row of the log for the owner of a secret card that is triggered.</summary>
    public void AddSecretTriggering(ActionCard card)
    {
        var owner = GameController.Instance.Table[card.LocalSeatIndex];
        // Starts nothing if the row in progress is already the owner's. Without a current row, the
        // left side is null, so a row is started.
        if (_currentTurn?.player != owner) StartPlayerTurn(owner);
    }

    private void Listen()
    {
        this.Hear(NotificationType.APlayerTurnStarted, _ => StartPlayerTurn(GameController.Instance.CurrentPlayer!));
        // For a poker move, the notification's data must be the seat as a boxed int; null or
        // another number type, such as a byte, makes the cast throw. PlayerFolded with data 3, for
        // example, logs "logAction_fold" for the player at Table[3].
        foreach (var (move, look) in Moves) this.Hear(move, note => AddMove(GameController.Instance.Table[(int)note.data!], look));
        this.Hear(NotificationType.UsedActionCard, note => OnUsedActionCard((ActionCard)note.data!));
        this.Hear(NotificationType.DeployedSecretCard, note => OnDeployedSecretCard((ActionCard)note.data!));
        this.Hear(NotificationType.TriggeredSecretCard, note => OnTriggeredSecretCard((ActionCard)note.data!));
        this.Hear(NotificationType.FinishedAbility, note => OnFinishedAbility((HeroBaseAbility)note.data!));
        this.Hear(NotificationType.PlayerWon, note => OnPlayerWon((Player.CollectedFromPotInfo)note.data!));
        // The number is raised before it is used, so the first match after Clear is logged as 1.
        this.Hear(NotificationType.MatchStart, _ => AddPokerLogAction(Text("logAction.newMatch", ++matchNumber)));
        this.Hear(NotificationType.AppendToLog, note => AppendToLogFile((string)note.data!));
        this.Hear(NotificationType.KillTable, _ => Clear());
    }

    private void OnDebugView()
    {
        // The table is checked first, so without one the button isn't drawn and the current player
        // isn't asked for.
        if (GameController.Instance.pokerTable is null || !World.Gui.Button("Test action log")) return;
        StartPlayerTurn(GameController.Instance.CurrentPlayer!);
        foreach (var look in Moves.Values) AddMove(Current, look);
    }

    private static string Text(string key, params object[] values) => World.Current.Localisation.Format(key, values);

    private static string TitleOf(ActionCard card) => Text(card.Type + ".title");

    /// <summary>Returns an empty row of the log for an action of this seat's player.</summary>
    private PlayerTurnLogItem RowOf(int seat) => GetLogItemForPlayer(GameController.Instance.Table[seat]);

    /// <summary>
    /// The first key gives the label in the row, the second the text of its note; the extra values
    /// fill in only the note.
    /// </summary>
    private void AddLabel(Player player, string key, string moreKey, params object[] more)
    {
        GetLogItemForPlayer(player).AddLabelLogActionItem(Text(key), new PokerLogItemPreviewData(Text(moreKey, more)));
        ResetToTop(slowly: false);
    }

    private void AddMove(Player player, (string Sprite, string MoreKey, string? TextKey) look)
    {
        // This is the player's sum for the betting round, not the last step: a bet of 20 raised by
        // 40 more shows 60. It is read on arrival of the notification, so the chips must be
        // counted before the move is posted.
        var amount = player.amountAddedToPotThisBettingRound.InMoney();
        var more = new PokerLogItemPreviewData(Text("visualLog.extraInfo." + look.MoreKey, player.Name, amount));
        GetLogItemForPlayer(player).AddIconAndTextLogActionItem(look.Sprite, look.TextKey is { } key ? Text(key) : amount, more);
        ResetToTop(slowly: false);
    }

    private void OnUsedActionCard(ActionCard card)
    {
        // Secret cards and abilities are logged elsewhere, except a secret card whose dice roll failed.
        if (card is SecretCard { IsDiceRollFailed: false } || card.isBeingUsedForHeroAbility) return;
        var row = RowOf(card.LocalSeatIndex);
        var (kind, title) = (card.Type, TitleOf(card));
        // A failed roll is checked first, so such an entry names no opponent even if the card had
        // one. isSeen is false only for a secret card of a seat other than 0, the local player's.
        if (card.IsDiceRollFailed) row.AddDiceRollFailedLogActionItem(kind, isSeen: card is not SecretCard || card.LocalSeatIndex == 0);
        else if (card is AbilityCard { IsAppliedOnAnOpponent: true, opponent: { } opponent })
        {
            var text = Text("visualLog.extraInfo.usedActionCardOnOpponent", title, opponent.Name);
            row.AddTwoSpriteLogActionItem(kind.ToString(), opponent.heroIndex, new ActionCardUsedOnOpponentLogItemPreviewData(text, kind, opponent.heroIndex));
        }
        else row.AddOneSpriteLogActionItem(kind.ToString(), new ActionCardLogItemPreviewData(Text("visualLog.extraInfo.usedActionCard", title), kind));
        ResetToTop(slowly: false);
    }

    private void OnDeployedSecretCard(ActionCard card)
    {
        var row = RowOf(card.LocalSeatIndex);
        // Only the local player's entry gets the card's type. For other seats, neither the picture
        // nor the note's data carries it, so the log can't give the secret away.
        if (card.LocalSeatIndex == 0) row.AddOneSpriteLogActionItem(card.Type.ToString(), new LocalPlayerDeployedSecretLogItemPreviewData(card.Type));
        else row.AddOneSpriteLogActionItem("logAction_question", new OpponentDeployedSecretLogItemPreviewData());
        ResetToTop(slowly: false);
    }

    private void OnTriggeredSecretCard(ActionCard card)
    {
        // Must come before the row is fetched: the next line uses Current, which could otherwise
        // still be the player who triggered the card instead of its owner.
        AddSecretTriggering(card);
        var (row, kind) = (GetLogItemForCurrentPlayer(), card.Type);
        if (card.opponent is { } opponent)
        {
            var text = Text("visualLog.extraInfo.triggeredSecretCardOnOpponent", opponent.Name);
            row.AddTwoSpriteLogActionItem(kind.ToString(), opponent.heroIndex, new SecretCardTriggeredOnOpponentLogItemPreviewData(text, kind, opponent.heroIndex));
        }
        else row.AddOneSpriteLogActionItem(kind.ToString(), new SecretCardTriggeredLogItemPreviewData(kind));
        ResetToTop(slowly: false);
    }

    private void OnFinishedAbility(HeroBaseAbility ability)
    {
        var row = RowOf(ability.LocalSeatIndex);
        // All abilities share the picture "abilityIcon", so it is the title in the note that tells
        // them apart.
        var (title, description) = (Text(ability.Name + ".title"), ability.InstructionBannerHelper.GetDeed());
        if (ability.opponent is { } opponent)
        {
            var text = Text("visualLog.extraInfo.usedAbilityOnOpponent", title, opponent.Name);
            row.AddTwoSpriteLogActionItem("abilityIcon", opponent.heroIndex, new HeroAbilityUsedOnOpponentLogItemPreviewData(text, description, opponent.heroIndex));
        }
        else row.AddOneSpriteLogActionItem("abilityIcon", new HeroAbilityLogItemPreviewData(Text("visualLog.extraInfo.usedAbility", title), description));
        ResetToTop(slowly: false);
    }

    private void OnPlayerWon(Player.CollectedFromPotInfo collected)
    {
        var game = GameController.Instance;
        if (collected.players.Count > 1) game.ShowBanner(Text("banner.splittingPot"), null);
        var isEveryoneElseFolded = game.Table.EveryoneElseFolded();
        // Pairs players and amounts by position, so both lists must have the same order; Zip stops
        // at the end of the shorter one.
        foreach (var (player, amount) in collected.players.Zip(collected.amounts))
        {
            if (!player.IsPlaying) continue;
            // With several winners, Current ends up as the last one logged.
            currentPlayer = player;
            // When everyone else has folded, a fixed text takes the place of the hand's title.
            var hand = isEveryoneElseFolded ? Text("faceoffDialog.everyoneElseFoldedWinner") : game.Table.TitleOf(player);
            var text = Text("visualLog.extraInfo.won", player.Name, amount.InMoney(), hand);
            GetLogItemForPlayer(player).AddWinning(player, amount, isEveryoneElseFolded, new PokerLogItemPreviewData(text));
        }

        ResetToTop(slowly: false);
    }

    private void Clear()
    {
        // Despawn the items before the list is emptied, because afterwards the loop would find
        // none.
        foreach (var item in poolObjects) item.Despawn();
        poolObjects.Clear();
        (_currentTurn, currentPlayer, offset, matchNumber) = (null, null, 0f, 0);
    }
}
