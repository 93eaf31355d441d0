/*
 * Builds a poker table without a server and stops it in the middle of a hand, for many situations.
 * `Build` makes the scene, and a frame later `Seat` creates the players, calls `Deal`, lets the
 * page's `arrange` change bets and folds, and then refreshes the display. The optional `open`
 * comes last and starts dialogs, animations or a `TableShow`. `Pages` lists the variants, which
 * differ in their stacks, board and these two callbacks; the number of stacks is the number of
 * players.
 */
using System.Collections;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a whole table in the middle of a hand, on the local player's turn.</summary>
public sealed class Tables(string name, int[] stacks, string board, Action<GameController> arrange, Action<GameController>? open = null) : Exhibit
{
    private const string Row = "1,Gallery,5,CashGame,yes,20,100,0.25,Chips,,,1,0,200,,,bg_saloon_v08,SaloonArea";

    /// <summary>
    /// `Names` and `Heroes` are indexed by seat, so a page can have at most five stacks.
    /// </summary>
    private static readonly string[] Names = ["ROSA", "OLD CLEM", "MISS MAE", "DUSTY", "MR FINCH"];
    private static readonly byte[] Heroes = [(byte)Hero.Cowgirl, (byte)Hero.GoldDigger, (byte)Hero.CanCanGirl, (byte)Hero.Gunslinger, (byte)Hero.Mayor];
    /// <summary>
    /// Two cards for each seat: seat 2 gets "9D" and "9S". Keep these apart from `Unopened` and the
    /// pages' boards, since a card leaves the deck when it is laid.
    /// </summary>
    private static readonly string[] Hands = ["AH", "KH", "2C", "7S", "9D", "9S", "TH", "4C", "QD", "JD"];
    /// <summary>
    /// Face-down cards for the places that the board leaves open, taken by position: after a flop,
    /// the fourth card is "6C".
    /// </summary>
    private static readonly string[] Unopened = ["3S", "8D", "5H", "6C", "JH"];
    private static readonly CardType[] ActionCards = [CardType.BearTrap, CardType.LiquidCourage, CardType.GatlingGun];

    /// <summary>
    /// Has no players, and is not among its own `Pages`, which start with "Five".
    /// </summary>
    public Tables()
        : this("", [], "", static _ => { })
    {
    }

    public override string Name => "Table" + name;

    public override float BestMoment => 2.5f;

    protected override IEnumerable<Exhibit> Pages =>
    [
        new Tables("Five", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static game =>
        {
            FoldSeat(game, 3);
            Bet(game, 1, 400);
            Bet(game, 2, 400);
            Bet(game, 4, 400);
        }),
        new Tables("FiveRich", [8112450, 2008200, 3014900, 9999999, 2234567], "AS7D9CKDTC", static game =>
        {
            // The bets fall from 1234567 at seat 0 to 834563 at seat 4, so the amount to call
            // stays at the first one.
            for (var seat = 0; seat < 5; seat++) Bet(game, seat, 1234567 - (seat * 100001));
            // Go to the players' moves, and stop there: the chance to win is shown only during moves.
            game.HoldMoves();
        }),
        new Tables("Three", [12450, 8200, 14900], "AS7D9CQH", static game => Bet(game, 1, 650)),
        new Tables("Two", [350, 8200], "", static game => Bet(game, 1, 400)),
        .. TablePlaces.Pages,
        // Each action card, played by the local player and by an opponent.
        .. from kind in CardsAtPlay.Kinds
           from at in new[] { (Name: "Plays", Seat: 0), (Name: "Watches", Seat: 2) }
           select new Tables(
               at.Name + kind, [12450, 8200, 14900, 5300, 6050], "AS7D9C", static _ => { },
               game => game.Object.Add<CardsAtPlay>(player => (player.kind, player.seat) = (kind, at.Seat))),
        .. Enum.GetValues<Hero>().Where(static hero => hero < Hero.MAX).Select(static hero => new Tables(
            hero + "AtWork", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static _ => { },
            game => game.Object.Add<HeroesAtWork>(player => player.hero = hero))),
        .. SecretsAtWork.Kinds.Select(static kind => new Tables(
            "Shows" + kind, [12450, 8200, 14900, 5300, 6050], "AS7D9C", static _ => { },
            game => game.Object.Add<SecretsAtWork>(secret => secret.kind = kind))),
        // All hands are compared, the pot is paid, and the next hand is dealt.
        new Tables("Faceoff", [1200, 4100, 14900, 5300], "AS7D3SKDAC", static game =>
        {
            FoldSeat(game, 3);
            // This is the local player's whole stack, so seat 0 is all in.
            for (var seat = 0; seat < 3; seat++) Bet(game, seat, 1200);
        }, static game =>
        {
            game.HideButtons();
            NotificationCenter.Post(NotificationType.BettingRoundOver);
            // Runs on `game`, so that the routine belongs to the table and not to this page.
            MyTween.Wait(game, 1f, () => game.StartRoutine(game.FaceoffCoroutine()));
        }),
        Dialog("LastHand", static game =>
        {
            // The dialog needs the players who are still in the pot. The deal here does not enter
            // them, so they are added by hand, without seat 3, which `Dialog` has folded.
            game.Table.getPot().getPlayersInPot().AddRange(game.Table.Where(static player => !player.IsFolded));
            game.Table.getCommunityCards().getCard(1).isBurnt = true;
            game.faceoffDialog.SetUp(isEveryoneElseFolded: false);
            game.faceoffDialog.ReShow();
        }),
        new Tables("Fans", [950, 8200], "AS7D9C", static _ => { }, static game => game.Object.Add<CardsFanTester>(tester =>
        {
            (tester.fan1, tester.fan2) = (game.dealer.communityCardsGrid, game.avatars[0].holeCardsFan);
            (tester.cardPrefabTemp, tester.src) = (CardTemplates.Playing, game.dealer.pokerCardDeckTransform);
            // `Deal` has already put three action cards into this fan, so the first one exists.
            tester.actionCard = (ActionCardView)game.avatars[0].tableCustomDeck.GetFan()[0];
        })),
        new Tables("Mission", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static _ => { }, static game =>
        {
            var missions = Book.AddGoals();
            missions.CurrentMission = missions.GetDataAt(missions.Count - 1);
            // Hide the table and show it again: only that updates the sign with the mission's progress.
            game.gameView.IsActive = false;
            game.gameView.IsActive = true;
        }),
        new Tables("Log", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static game => Bet(game, 1, 400), static game => game.StartRoutine(ShowLog(game))),
        new Tables("Charged", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static _ => { }, static game =>
        {
            // Takes away all hands that are left, through the game's own method. After `Deal`,
            // that is 2 for seat 2 and 1 for seats 1 and 4.
            foreach (var player in game.Table) player.DecrementHandsLeftToWinToRechargeAbility(player.HandsLeftToWinToRechargeAbility);
        }),
        // Two players share the pot.
        new Tables("Winner", [12450, 8200, 14900, 5300, 6050], "AS7D9CKDTC", static _ => { }, static game =>
        {
            // Seat 2 is an opponent, whose cards were dealt face down; the local player's are open
            // already.
            GameController.ShowPlayersHoleCards(game.Table[2]);
            game.StartRoutine(game.winningViewManager!.AnimateWinnersCoroutine([game.Table[0], game.Table[2]]));
        }),
        // The log shows that an opponent leaves during the hand.
        new Tables("Leaver", [12450, 8200, 14900, 5300, 6050], "AS7D9C", static game => Bet(game, 1, 400), static game =>
        {
            ActionsLogView.Instance.OnToggleOnMsg();
            // The player is found by actor id, which is 3 for seat 2. The delay lets the open log
            // be seen before the change.
            MyTween.Wait(game, 1f, () => game.ReplacePlayerFromTableWithAIPlayer(game.Table[2].ActorId, Newcomers.AiPlayerSetup(game.Table, Player.BOT_OFFSET_INDEX, 2)));
        }),
        Dialog("HandRanks", static _ => Interface.Get<HandRanksDialog>().Open()),
        Dialog("BuyIn", static game => game.buyMoreInGameChipsButton.Require<UiButton>().OnClick()),
        Dialog("Busted", static game => game.cashGameBustedBuyInDialog.Offer()),
        Dialog("SitAndGoEnd", static game => game.sitAndGoBustedDialog.Show(2)),
        Dialog("SitAndGoLost", static game => game.sitAndGoBustedDialog.Show(4)),
        Dialog("SitAndGoStart", static _ => Interface.Get<SitAndGoTableBuyInDialog>().Show(
            TableData.GetAllTableData().First(static table => table.type == TableType.SitAndGo).tableNumber)),
    ];

    protected override void Build(UiRoot root)
    {
        // Comes before any object is made, so that the listeners of an earlier page are gone and
        // the new ones are kept.
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        // The log's state is stored in the preferences. Reset it, so that the pages that toggle
        // the log open it, whatever was shown before.
        HxPrefs.Instance.SetInt(ActionsLogView.ToggledOnKey, 0);
        root.World.Stage.MainCamera.Object.Add<GameBlur>();
        var scene = new SceneObject("Table");
        scene.Add<MultiplayerManager>();
        scene.Add<StateManager>().CurrentState = StateManager.State.Play;
        PlayerIcons.AddTo(scene);
        // Set before the table is built; `Seat` later reads it back through
        // `MenuManager.Instance`.
        scene.Add<MenuManager>().currentTableData = new(Row) { tableNumber = 1 };
        var game = TableScene.Build(scene);
        // Wait, as new objects only receive notifications from their first frame on.
        MyTween.WaitForAFrame(CoroutineRunner.Instance, () => Seat(game));
    }

    /// <summary>A dialog over a table of four players.</summary>
    private static Tables Dialog(string name, Action<GameController> open) =>
        new(name, [12450, 8200, 14900, 5300], "AS7D9CKDTC", static game => FoldSeat(game, 3), open);

    /// <summary>Fills the log with some moves, and taps one entry after the other.</summary>
    private static IEnumerator ShowLog(GameController game)
    {
        var (log, table) = (ActionsLogView.Instance, game.Table);
        log.OnToggleOnMsg();
        NotificationCenter.Post(NotificationType.MatchStart);
        // The entries that follow belong to this player, until the next call of `StartPlayerTurn`.
        log.StartPlayerTurn(table[1]);
        log.AddPaidBigBlind();
        NotificationCenter.Post(NotificationType.PlayerFolded, 3);
        // The chips move first, so that the raise is already in the player's and the pot's sums
        // when it is announced.
        Bet(game, 4, 800);
        NotificationCenter.Post(NotificationType.PlayerRaised, 4);
        log.StartPlayerTurn(table[2]);
        yield return Tap(NotificationType.UsedActionCard, StickUpOf(table[1], hasFailed: false));
        yield return Tap(NotificationType.UsedActionCard, StickUpOf(table[1], hasFailed: true));
        yield return Tap(NotificationType.DeployedSecretCard, SecretOf(table[0]));
        yield return Tap(NotificationType.TriggeredSecretCard, SecretOf(table[4]));
        var ability = table[4].Ability!;
        yield return Tap(NotificationType.FinishedAbility, ability);
        // The same ability is announced again, now with an opponent, to show both forms of the
        // entry.
        ability.opponent = table[1];
        yield return Tap(NotificationType.FinishedAbility, ability);
        var won = new Player.CollectedFromPotInfo();
        won.players.Add(table[0]);
        won.amounts.Add(12450);
        yield return Tap(NotificationType.PlayerWon, won);
        log.OnToggleOffMsg();

        // Posts an event and taps the current player's entry half a second later. The returned
        // wait of 1.5 seconds leaves one more second to read what the tap has opened. The routine
        // must yield that wait, or the taps would overlap.
        Wait Tap(NotificationType type, object what)
        {
            var entry = log.GetLogItemForCurrentPlayer().entry;
            NotificationCenter.Post(type, what);
            MyTween.Wait(log, 0.5f, entry.OnClick);
            return Wait.Seconds(1.5f);
        }

        static ActionCard StickUpOf(Player robbed, bool hasFailed)
        {
            // Sets the result directly, without playing the card or rolling dice; the log reads it
            // from the card.
            var card = (AbilityCard)ActionCard.CreateCard(CardType.StickUp)!;
            (card.opponent, card.IsDiceRollFailed) = (robbed, hasFailed);
            return card;
        }

        static ActionCard SecretOf(Player owner)
        {
            var card = ActionCard.CreateCard(CardType.Snatch)!;
            // Gives the card an owner, which the event itself does not name.
            owner.AddActionCard(card);
            return card;
        }
    }

    /// <summary>
    /// Folds in the game's data and then clears the cards from view. Call it after `Deal`, when the
    /// seat has cards to remove.
    /// </summary>
    private static void FoldSeat(GameController game, int seat)
    {
        game.Table[seat].Fold(logAction: false);
        game.avatars[seat].holeCardsFan.Reset(showAnimation: false);
    }

    /// <summary>
    /// Moves chips from the stack to the player's share of the pot, without a log entry or a
    /// redraw. The amount must not exceed the stack. The round's sum is set, not added to, so use
    /// it once per seat and round. The amount to call can only rise: after bets of 400, a bet of
    /// 800 makes it 800, and another of 400 would leave it there.
    /// </summary>
    internal static void Bet(GameController game, int seat, int amount)
    {
        var (player, pot) = (game.Table[seat], game.Table.getPot());
        player.ChipStack -= amount;
        player.AmountInPot += amount;
        player.amountAddedToPotThisBettingRound = amount;
        pot.amountToCall = Math.Max(pot.amountToCall, amount);
    }

    /// <summary>
    /// The order matters: the table needs the players, the avatars need the table, `Deal` needs the
    /// avatars' fans, and `arrange` needs the dealt cards. The display is refreshed after that,
    /// because `arrange` changes the data without drawing it.
    /// </summary>
    private void Seat(GameController game)
    {
        PlayerList players = [];
        for (var seat = 0; seat < stacks.Length; seat++)
        {
            // Level and icon are worked out from the seat just to make the players differ: seat 2
            // has level 13 and icon 7.
            var player = new Player(Names[seat], stacks[seat]) { localSeatIndex = seat, heroIndex = Heroes[seat], Level = 3 + (5 * seat), IconIndex = 1 + (3 * seat) };
            // Actor ids start at 1, so they are one higher than the seat.
            player.SetActorId(seat + 1);
            players.Add(player);
        }

        var table = game.pokerTable = new(players, MenuManager.Instance.currentTableData!, dealerPosition: 0);
        game.LoadTableBackground(table.tableData);
        game.SetupAvatarsForTable(stacks.Length);
        AvatarOnTablePositioning.RefreshData();
        // Starts at 1, as the local player's avatar is not placed among the opponents.
        AvatarOnTablePositioning.PlaceAvatarsOnTable([.. game.avatars], startAt: 1, endAt: stacks.Length);
        table.getPot().Add(1450);
        NotificationCenter.Post(NotificationType.BettingRoundOver);
        Deal(game, table);
        // The page's own bets and folds come after the `BettingRoundOver` above, and so count for
        // the round that is shown.
        arrange(game);
        // Gives the turn to the local player, whatever `arrange` has done.
        table.CurrentSeatIndex = 0;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
        game.UpdateAllPlayersAvatar(skipAnimation: true);
        game.dealer.SetDealer(0, null);
        game.UpdatePotAndMonies();
        game.avatars[0].StartTimer(30f, static _ => { });
        // Takes 9 of the 30 seconds away, so that the clock is seen partly run down.
        game.avatars[0].turnClock.AddExtraTime(-9);
        game.lblBanner.Text = World.Current.Localisation.Get("banner.dealingFlop");
        // If the page opens something, such as a dialog, leave the round banner's place free for the instruction banner.
        if (open is null) game.roundBanner.Show();
        game.UpdateTip();
        game.pokerActionsPanel.Show();
        if (open is not null) Open(game);
        else if (stacks.Length > 2) game.pokerActionsPanel.OnBetOrRaiseClickMsg();
    }

    /// <summary>
    /// Runs the page's last step. If that has added a `TableShow`, the show is told its page, which
    /// it opens again after playing, to repeat itself on a fresh table.
    /// </summary>
    private void Open(GameController game)
    {
        open!(game);
        if (game.Object.Get<TableShow>() is { } show) show.Page = this;
    }

    /// <summary>
    /// Gives each player two hole cards and three action cards, then lays five community cards, of
    /// which the board's are open. The rest of the deck is shuffled at the end, with the board's
    /// length as the seed, so a page has the same deck order each time.
    /// </summary>
    private void Deal(GameController game, Holdem.Table table)
    {
        foreach (var player in table)
        {
            player.ShotsLeft = (byte)(10 - (3 * player.localSeatIndex));
            // Gives 0, 1, 2, 0, 1 by seat, so different states of the ability button are seen
            // together. The button is updated afterwards, as it shows this number.
            player.HandsLeftToWinToRechargeAbility = (byte)(player.localSeatIndex % 3);
            player.Avatar.abilityButton.UpdateState(withAnimation: false);
            for (var i = 0; i < 2; i++)
            {
                // Seat 3 takes entries 6 and 7, "TH" and "4C".
                var card = Card.Create(Hands[(2 * player.localSeatIndex) + i]);
                (card.LocalSeatIndex, card.IsFaceUp) = (player.localSeatIndex, player.localSeatIndex == 0);
                player.GetHoleCards().Add(card);
                Lay(card, player.Avatar.holeCardsFan);
            }

            for (var i = 0; i < ActionCards.Length; i++)
            {
                var card = ActionCard.CreateCardFromByte((byte)ActionCards[i])!;
                player.AddActionCard(card);
                var pile = player.Avatar.tableCustomDeck.GetFan();
                // Marks the local player's cards as their own; those of the opponents are not.
                game.dealer.SpawnActionCardToFan(card, pile, skipAnimation: true).IsMine = player.localSeatIndex == 0;
            }
        }

        var cards = new List<Card>();
        for (var i = 0; i < 5; i++)
        {
            // A card takes two characters. With "AS7D9C", of length 6, i = 2 is open and reads
            // "9C", while i = 3 is not, as 6 is not greater than 6. An empty board leaves all five
            // closed.
            var isOpen = board.Length > 2 * i;
            var card = Card.Create(isOpen ? board[(2 * i)..((2 * i) + 2)] : Unopened[i]);
            card.IsFaceUp = isOpen;
            cards.Add(card);
            Lay(card, game.dealer.communityCardsGrid);
        }

        // Passes all five cards, but counts just the open ones as in use: 3 for "AS7D9C".
        table.getCommunityCards().Restore(cards, inUse: board.Length / 2, []);
        // Shuffle the new deck, which is still sorted by rank.
        table.GetDeck().Shuffle(new Random(board.Length));

        // Lays a playing card, for hole cards and community cards alike. Action cards do not come
        // from this deck and are spawned directly.
        void Lay(Card card, CardsFan fan)
        {
            // The card must not be dealt a second time.
            table.GetDeck().Remove(card);
            game.dealer.SpawnCardToFan(card, fan, skipAnimation: true);
        }
    }
}
