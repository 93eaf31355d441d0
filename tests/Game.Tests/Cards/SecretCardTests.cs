namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Secret cards that turn a player's move into another, protect their owner, or move chips.</summary>
public sealed class SecretCardTests : CardRun
{
    private const int Stack = 2000;

    /// <summary>Seat 1 bets 200, and seat 2 moves.</summary>
    /// <param name="secrets">The deployed secret cards: the kind and seat of each.</param>
    /// <param name="move">F, C or R: fold, call, raise to 400.</param>
    /// <param name="chips">The chips that seat 2 has put in during the betting round.</param>
    /// <param name="isFolded">Whether seat 2 has folded.</param>
    /// <param name="left">The number of secret cards that are left.</param>
    [Theory]
    [InlineData("BearTrap0", 'F', 200, false, 0)]
    [InlineData("BearTrap0 PokerFace2", 'F', 0, true, 0)]
    [InlineData("BearTrap0 Taunt1", 'F', 400, false, 0)]
    [InlineData("Taunt1", 'C', 400, false, 0)]
    [InlineData("Taunt1 PokerFace2", 'C', 200, false, 0)]
    [InlineData("Taunt0", 'C', 200, false, 1)]
    [InlineData("RattleSnake1", 'R', 0, true, 0)]
    [InlineData("RattleSnake1 PokerFace2", 'R', 400, false, 0)]
    [InlineData("RattleSnake0", 'R', 400, false, 1)]
    [InlineData("RattleSnake1 BearTrap0", 'R', 200, false, 0)]
    public void A_move_becomes_another(string secrets, char move, int chips, bool isFolded, int left)
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack, Stack, Stack);
        foreach (var secret in secrets.Split(' ')) LayDown(Enum.Parse<CardType>(secret[..^1]), secret[^1] - '0');
        Table[1].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 2);
        if (move == 'F') Table[2].Fold(logAction: true);
        else if (move == 'C') Table[2].Call(logAction: true);
        else Table[2].RaiseTo(400, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 3, within: 60);
        Assert.Equal((chips, isFolded), (Table[2].amountAddedToPotThisBettingRound, Table[2].IsFolded));
        Assert.Equal(left, Table.Sum(static player => player.deployedSecretCards.Count));
        Assert.Equal(4 * Stack, Stacks.Sum() + Pot.Amount);
    }

    /// <summary>An action card makes a player fold out of turn, and another player's BearTrap catches him or her.</summary>
    [Fact]
    public void The_one_in_the_trap_is_named_and_not_whoever_has_the_turn()
    {
        Deal(PokerStageType.PreFlop, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.BearTrap, seat: 2);
        var texts = new List<string>();
        On(NotificationType.ShowInstructionNoCloseButton, note => texts.Add((string)note.data!));
        Table[1].Fold(logAction: false, isFoldedByActionCard: true);
        PlayUntil(() => !IsAtWork, within: 60);
        Assert.Contains(texts, text => text.Contains(Table[1].Name, StringComparison.Ordinal));
        Assert.DoesNotContain(texts, text => text.Contains(Table[0].Name, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Italian")]
    public void Whoever_is_in_the_trap_is_spoken_to_until_it_is_over(string language)
    {
        World.Localisation.Select(language);
        Deal(PokerStageType.PreFlop, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.BearTrap, seat: 2);
        var isToPlayer = new List<object?>();
        On(NotificationType.ShowInstructionNoCloseButton, note => isToPlayer.Add(note.otherData));
        Table[0].Fold(logAction: true);
        PlayUntil(() => !IsAtWork, within: 60);
        Assert.Equal([true, true], isToPlayer);
    }

    [Fact]
    public void Its_owner_can_read_again_what_a_card_does_that_lies_hidden()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        var card = LayDown(CardType.Snatch, seat: 0);
        Play(60);
        PointAt(card.view!.Object);
        Play(2);
        Assert.Equal(card.InstructionBannerHelper.GetDescription(), ((ActionCardView)card.view).description.Text);
    }

    /// <summary>Seat 2 has new chips, and gets the next turn. Seat 1 is skipped, as it has made the last raise.</summary>
    [Fact]
    public void Who_was_all_in_and_has_chips_again_has_to_answer_the_last_raise()
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack, 500);
        MoveAt(1, static player => player.Bet(200, logAction: true));
        MoveAt(2, static player => player.AllIn(logAction: true));
        MoveAt(0, static player => player.Call(logAction: true));
        MoveAt(1, static player => player.RaiseTo(900, logAction: true));
        MoveAt(0, player =>
        {
            Table[2].ChipStack = 100;
            player.Call(logAction: true);
        });
        PlayUntil(IsSomebodyToMove);
        Assert.Equal(2, Table.CurrentSeatIndex);

        void MoveAt(int seat, Action<Player> move)
        {
            PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == seat);
            move(Table[seat]);
            Play(frames: 2, Frame);
        }
    }

    /// <summary>BearTrap still makes its victim call, but the hand must not go on, as the table is gone.</summary>
    [Fact]
    public void The_table_can_be_left_while_a_trap_snaps()
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack);
        LayDown(CardType.BearTrap, seat: 1);
        Table[1].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 0);
        Table[0].Fold(logAction: true);
        Play(frames: 30, Frame);
        Game.OnLeftTable();
        Play(frames: 60, Frame);
        Assert.Null(Game.pokerTable);
    }

    /// <summary>In a tournament, BearTrap also catches players who sit out. Not at a cash table, which they may have left with their chips.</summary>
    [Theory]
    [InlineData(TableType.SitAndGo, false, 200)]
    [InlineData(TableType.CashGame, true, 0)]
    public void In_a_tournament_nobody_sits_out_to_get_past_a_trap(TableType type, bool isFolded, int chips)
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack, Stack, Stack);
        Table.tableData.type = type;
        LayDown(CardType.BearTrap, seat: 0);
        Table[1].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 2);
        Table[2].SitOut(isSitOut: true, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 3, within: 60);
        Assert.Equal((isFolded, chips), (Table[2].IsFolded, Table[2].amountAddedToPotThisBettingRound));
    }

    [Fact]
    public void Nobody_is_trapped_who_owes_nothing()
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack, Stack);
        LayDown(CardType.BearTrap, seat: 0);
        Table[1].Fold(logAction: false);
        Assert.True(Table[1].IsFolded);
    }

    [Fact]
    public void Handcuffs_take_a_card_away_and_a_poker_face_breaks_them()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        var stacks = Stacks;
        LayDown(CardType.HandCuffs, seat: 2);
        Play(CardType.FairPlay);
        Assert.Equal(stacks, Stacks);
        Assert.Empty(Table[0].actionCards);
        LayDown(CardType.HandCuffs, seat: 2);
        LayDown(CardType.PokerFace, seat: 0);
        Play(CardType.FairPlay);
        Assert.True(Stacks[0] > stacks[0]);
        Assert.Equal(0, Table.Sum(static player => player.deployedSecretCards.Count));
    }

    /// <summary>PokerFace doesn't protect a card from HandCuffs if that card destroys secret cards, as Brawl does.</summary>
    [Theory]
    [InlineData(CardType.Lasso, 0, true)]
    [InlineData(CardType.Brawl, 1, false)]
    public void A_poker_face_breaks_no_handcuffs_for_a_brawl(CardType kind, int faces, bool goesAhead)
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.HandCuffs, seat: 2);
        LayDown(CardType.PokerFace, seat: 0);
        LayDown(CardType.Snatch, seat: 1);
        Play(kind);
        Assert.Equal((faces, 0), (Table[0].deployedSecretCards.Count, Table[2].deployedSecretCards.Count));
        Assert.Equal(goesAhead, Table[1].deployedSecretCards.Count == 0);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_lucky_charm_gives_one_more_roll(bool hasCharm, int rolls)
    {
        var rolled = 0;
        On(NotificationType.RollDice, _ => rolled++);
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        if (hasCharm) LayDown(CardType.LuckyCharms, seat: 0);
        var card = Give(CardType.FairPlay);
        (card.overriddenDiceValueToActivate, card.diceOverrideForTesting) = (5, 1);
        Begin(card);
        PlayUntil(IsOver, within: 60);
        Assert.Equal(rolls, rolled);
        Assert.Empty(Table[0].actionCards);
        Assert.Empty(Table[0].deployedSecretCards);
    }

    /// <summary>A protected player loses no chips. The chips that are shot into the pot count as nobody's bet.</summary>
    [Fact]
    public void A_gatling_gun_shoots_chips_into_the_pot_when_the_round_is_over()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, 130, Stack);
        var gun = LayDown(CardType.GatlingGun, seat: 0);
        LayDown(CardType.PokerFace, seat: 1);
        var (stacks, bets, pot) = (Stacks, Table.Select(static player => player.AmountInPot).ToArray(), Pot.Amount);
        MoveUntil(() => Game.PokerStage == PokerStageType.Turn);
        var amount = gun.Data.y * Table.BigBlindAmount;
        Assert.Equal([stacks[0], stacks[1], stacks[2] - Math.Min(amount, stacks[2]), stacks[3] - amount], Stacks);
        Assert.Equal(bets, Table.Select(static player => player.AmountInPot));
        Assert.Equal(pot + stacks.Sum() - Stacks.Sum(), Pot.Amount);
    }

    /// <summary>All targets lose their chips before the first shot is shown. Otherwise, a leaver could take these chips along.</summary>
    [Fact]
    public void A_gatling_gun_takes_from_all_at_once_and_shows_it_shot_by_shot()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        var gun = LayDown(CardType.GatlingGun, seat: 0);
        var (amount, stacks, pot, shots) = (gun.Data.y * Table.BigBlindAmount, Stacks, Pot.Amount, new List<string>());
        On(NotificationType.StealChips, _ =>
        {
            Assert.Equal([stacks[0], stacks[1] - amount, stacks[2] - amount], Stacks);
            Game.UpdatePot();
            shots.Add(Game.lblPot.Text);
        });
        MoveUntil(() => Game.PokerStage == PokerStageType.Turn);
        Assert.Equal([(pot + amount).InMoney(), (pot + (2 * amount)).InMoney()], shots);
    }

    /// <summary>The hand breaks off after the first shot. All stacks and the pot have to be right all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hand_that_breaks_off_while_a_gatling_gun_shoots_leaves_no_chips_on_their_way(bool isReplaced)
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.GatlingGun, seat: 0);
        var shots = 0;
        On(NotificationType.StealChips, _ => shots++);
        PlayUntil(() =>
        {
            if (IsSomebodyToMove()) Game.CurrentPlayer!.CallOrCheck();
            return shots == 1;
        });
        if (isReplaced) Table.DeserializeFromNetwork(Table.SerializeForNetwork());
        else Game.StopHand();
        Play(frames: 20, Frame);
        Assert.Equal((1, Pot.Amount.InMoney()), (shots, Game.lblPot.Text));
        Assert.Equal(Stacks.Select(static stack => stack.InMoney()), Table.Select(player => Game.avatars[player.localSeatIndex].chipstackAmount.Text));
    }

    /// <summary>
    /// At the end of a betting round, secret cards act seat by seat, from the dealer on. If GatlingGun takes a player's last chips, playing cards can't change
    /// any more, so CrookedDealer doesn't act.
    /// </summary>
    [Theory]
    [InlineData(Stack, "GatlingGun CrookedDealer")]
    [InlineData(130, "GatlingGun")]
    public void Secrets_take_turns_from_the_dealer_on_when_the_round_is_over(int stack, string acts)
    {
        var triggered = new List<string>();
        On(NotificationType.TriggeredSecretCard, note => triggered.Add(((ActionCard)note.data!).Name));
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, stack, Stack);
        Table.DealerPosition = 3;
        LayDown(CardType.CrookedDealer, seat: 0);
        LayDown(CardType.GatlingGun, seat: 3);
        MoveUntil(() => Table.CurrentSeatIndex == 3);
        Table[3].CallOrCheck();
        PlayUntil(() => IsOver() && Game.PokerStage == PokerStageType.Turn, within: 60);
        Assert.Equal(acts, string.Join(' ', triggered));
        Assert.Empty(Table[0].deployedSecretCards);
    }

    /// <summary>When a player checks, only the first Snatch card from the dealer on may act, even at a restored table.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_from_the_dealer_on_takes_the_move(bool isReplaced)
    {
        Deal(PokerStageType.Flop, turnOf: 1, Stack, Stack, Stack, Stack);
        Table.DealerPosition = 3;
        LayDown(CardType.Snatch, seat: 2);
        LayDown(CardType.Snatch, seat: 0);
        LayDown(CardType.Snatch, seat: 3);
        if (isReplaced)
        {
            Game.HoldMoves();
            Table.DeserializeFromNetwork(Table.SerializeForNetwork());
            Game.NextMove(isRestoringState: true);
            PlayUntil(IsSomebodyToMove);
        }

        Game.CurrentPlayer!.Check(logAction: true);
        PlayUntil(IsSomebodyToMove);
        Assert.Equal([true, false, true, false], Table.Select(static player => player.deployedSecretCards.Count > 0));
    }

    /// <summary>Together with the table state, a client that reconnects during the hand gets the effects of the cards played so far.</summary>
    [Fact]
    public void What_cards_have_changed_travels_with_the_table()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        Give(CardType.Persuader);
        foreach (var kind in (CardType[])[CardType.SureAsGun, CardType.AmmoBelt, CardType.BeanStew, CardType.HopJuice, CardType.NailedDown])
        {
            Table[0].ShotsLeft = 10;
            Play(kind);
        }

        LayDown(CardType.RattleSnake, seat: 0);
        Table[0].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 1);
        var effects = Table.SerializeCardEffects();
        byte[] state = [.. Table.SerializeForNetwork(), .. effects];

        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        Game.HoldMoves();
        // After a reconnect, the player has 0 chips until the table state arrives.
        (Table[0].ChipStack, Table[0].AmountInPot) = (0, 0);
        Assert.True(Table.DeserializeFromNetwork(state));
        Assert.Equal(effects, Table.SerializeCardEffects());
        Assert.True(Table.AreHoldemCardsFrozen && Game.dealer.communityCardsGrid[3].isBeingPeeked);
        Table[1].RaiseTo(400, logAction: false);
        PlayUntil(() => Table[1].IsFolded, within: 10);
    }

    /// <summary>After NailedDown, nothing can change a playing card until the betting round is over.</summary>
    [Fact]
    public void What_is_nailed_down_stays_until_the_next_card_is_dealt()
    {
        Deal(PokerStageType.Turn, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.RattleSnake, seat: 1);
        LayDown(CardType.CrookedDealer, seat: 2);
        var trick = Give(CardType.DirtyTrick);
        Assert.True(trick.CanUseNow);
        Play(CardType.NailedDown);
        Assert.False(trick.CanUseNow);
        Assert.Equal("actionCard.cannotUseNowBecauseHoldemCardsAreFrozen", trick.InstructionBannerHelper.cannotUseNowMsg);
        Assert.Equal([0, 1, 1], Table.Select(static player => player.deployedSecretCards.Count));
        Table[2].RemoveActionCard(Table[2].deployedSecretCards[0]);
        MoveUntil(() => Game.PokerStage == PokerStageType.River && Table.CurrentSeatIndex == 0);
        Assert.True(trick.CanUseNow);
    }

    /// <summary>CrookedDealer acts while the playing cards are still nailed down, and may exchange one all the same.</summary>
    [Fact]
    public void A_crooked_dealer_swaps_a_card_that_is_nailed_down()
    {
        Deal(PokerStageType.Turn, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.CrookedDealer, seat: 0);
        Play(CardType.NailedDown);
        var turnCard = Table.getCommunityCards().getCard(3);
        PlayUntil(() =>
        {
            if (IsOver() && IsSomebodyToMove() && Game.PokerStage == PokerStageType.Turn) Game.CurrentPlayer!.CallOrCheck();
            return Game.PokerStage == PokerStageType.River;
        });
        Assert.NotSame(turnCard, Table.getCommunityCards().getCard(3));
    }

    /// <summary>After an all-in, no playing card can change, so CrookedDealer is useless. RattleSnake is useless only if nobody can raise any more.</summary>
    [Theory]
    [InlineData(CardType.CrookedDealer, 3, false)]
    [InlineData(CardType.RattleSnake, 3, true)]
    [InlineData(CardType.RattleSnake, 2, false)]
    public void A_secret_leaves_when_it_has_nothing_left_to_do(CardType kind, int players, bool stays)
    {
        Deal(PokerStageType.Flop, turnOf: 1, [.. Enumerable.Repeat(Stack, players)]);
        LayDown(kind, seat: 0);
        Table[1].AllIn(logAction: true);
        Assert.Equal(stays, Table[0].deployedSecretCards.Count > 0);
    }

    /// <summary>Snatch takes chips from the next player who calls, even if Persuader and BearTrap force that player to call.</summary>
    [Fact]
    public void Whoever_has_to_call_is_the_one_who_has_called()
    {
        Deal(PokerStageType.PreFlop, turnOf: 0, Stack, Stack, Stack, Stack);
        var all = Table.Sum(static player => player.ChipStack) + Pot.Amount;
        Table[1].ShotsLeft = 9;
        LayDown(CardType.BearTrap, seat: 2);
        var snatch = LayDown(CardType.Snatch, seat: 3);
        var (before, owed) = (Stacks, Table[1].AmountOwed);
        Play(CardType.Persuader);
        var taken = ((Snatch)snatch).StealMultiplier * Table.BigBlindAmount;
        Assert.True(owed > 0);
        Assert.Equal([before[0], before[1] - owed - taken, before[2], before[3] + taken], Stacks);
        Assert.Equal(all, Stacks.Sum() + Pot.Amount);
        Assert.Equal(Pot.Amount.InMoney(), Game.lblPot.Text);
        // The opponent's Snatch card has ended last. It, too, has to make the local player's hero clickable again.
        Assert.True(Game.avatars[0].choice.canClick);
    }

    /// <summary>Once its owner has bet, RattleSnake makes the next raiser fold, even if Persuader, BearTrap and Taunt force that player to raise.</summary>
    [Fact]
    public void Whoever_has_to_raise_is_the_one_who_has_raised()
    {
        Deal(PokerStageType.Flop, turnOf: 3, Stack, Stack, Stack, Stack);
        LayDown(CardType.BearTrap, seat: 2);
        LayDown(CardType.Taunt, seat: 3);
        LayDown(CardType.RattleSnake, seat: 3);
        Table[3].Bet(200, logAction: true);
        PlayUntil(() => IsSomebodyToMove() && Table.CurrentSeatIndex == 0);
        Play(CardType.Persuader);
        Assert.Equal([false, true, false, false], Table.Select(static player => player.IsFolded));
        Assert.Equal(0, Table.Sum(static player => player.deployedSecretCards.Count));
        Assert.True(Game.IsLocalPlayerPlaying);
    }

    [Fact]
    public void A_hand_that_is_called_off_gives_back_all_chips()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        LayDown(CardType.GatlingGun, seat: 0);
        MoveUntil(() => Game.PokerStage == PokerStageType.Turn);
        Assert.Contains(Table, static player => player.amountStolenInPot > 0);
        Game.InterruptHandWithNewHand();
        PlayUntil(() => Pot.Amount == 0);
        Assert.Equal([Stack, Stack, Stack], Stacks);
    }

    /// <summary>Three GatlingGun cards act at the end of the last betting round, and then five winners are shown one after the other.</summary>
    [Fact]
    public void A_hand_is_paid_however_long_that_takes()
    {
        Deal(PokerStageType.River, turnOf: 0, Stack, Stack, Stack, Stack, Stack);
        string[] board = ["AS", "KS", "QS", "JS", "TS"];
        for (var i = 0; i < board.Length; i++) Table.ChangeTableHandCardAtIndex(i, Card.Create(board[i]));
        for (var seat = 1; seat < 4; seat++) LayDown(CardType.GatlingGun, seat);
        Player.CollectedFromPotInfo? won = null;
        On(NotificationType.PlayerWon, note => won = (Player.CollectedFromPotInfo)note.data!);
        MoveUntil(() => Table.GetPlayers().Count(static player => player.isWaitingForTurn) == 1);
        var lastMove = World.Clock.Time;
        Game.CurrentPlayer!.CallOrCheck();
        PlayUntil(() => won is not null, within: 120);
        Assert.Equal((5, true), (won!.players.Count, World.Clock.Time > lastMove + 40));
    }

    [Theory]
    [InlineData(false, 500)]
    [InlineData(true, 0)]
    public void Who_loses_can_run_off_with_half_of_the_chips(bool hasWon, int back)
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack);
        var card = LayDown(CardType.CutDirt, seat: 0);
        foreach (var player in Table) player.AmountInPot = 1001;
        string[] board = ["2S", "3D", "7H"];
        for (var i = 0; i < board.Length; i++) Table.ChangeTableHandCardAtIndex(i, Card.Create(board[i]));
        Table[0].SetHoleCards(Card.Create("KS"), Card.Create("KD"));
        Table[1].SetHoleCards(Card.Create("AS"), Card.Create(hasWon ? "QD" : "AD"));
        Table.CalculateWinners(out _);
        var before = Stacks[0];
        if (card.ShouldApplyCardForPlayerBeforeFaceoff(Table[0])) card.ApplyOnPlayer(Table[0]);
        Assert.Equal((before + back, 2002 - back), (Stacks[0], Pot.Amount));
        Assert.False(card.ShouldApplyCardForPlayerBeforeFaceoff(Table[1]));
    }

    [Fact]
    public void A_persuader_folds_whom_its_owner_chooses_but_nobody_who_is_all_in()
    {
        Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack);
        Persuade();
        Assert.Equal([false, true, false], Table.Select(static player => player.IsFolded));
        Assert.True(Table[0].isWaitingForTurn);
        Table[2].ChipStack = 0;
        Assert.False(Give(CardType.Persuader).CanUseNow);
        Table[2].ChipStack = Stack;
        var hands = Game.NumMatches;
        Persuade();
        PlayUntil(() => Game.NumMatches > hands, within: 60);
    }

    private void Persuade()
    {
        Table[0].ShotsLeft = 10;
        var card = Give(CardType.Persuader);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(IsOver, within: 60);
    }
}
