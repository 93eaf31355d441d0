/*
 * Exercises hero abilities through a simulated table: how they are charged, started, refused, paid
 * for and stopped by protections, and what the seats show and play meanwhile. A typical test deals
 * a hand, gives a seat a hero with Become, sets the countdown of wins and the shots, and then
 * starts the ability by a tap, by its button or directly. The static flag
 * HeroBaseAbility.abilityBusy tells when an ability runs, so tests advance frames until it clears
 * before they check results. Handlers for notifications are registered before the step that raises
 * them, because they record only what is posted afterwards.
 */
using Faceoff.GameCore.Scenes.Gallery;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Tests how players use and recharge their heroes' abilities.</summary>
public sealed class HeroAbilityTests : CardRun
{
    private Player Local => Game.LocalPlayer;

    /// <summary>
    /// Checks the whole life of one use: refused while a win is missing, started once charged,
    /// finished once, and followed by a normal move of the same player.
    /// </summary>
    [Fact]
    public void A_charged_ability_starts_with_a_tap_on_its_hero()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Doctor);
        (Local.ShotsLeft, Local.HandsLeftToWinToRechargeAbility) = (3, 1);
        // One win is still missing here, so the tap must do nothing even though the player has 3
        // shots.
        Game.avatars[0].choice.OnClick();
        Assert.False(HeroBaseAbility.abilityBusy);

        // This takes the countdown from 1 to 0, which is what makes the same tap work now.
        Local.DecrementHandsLeftToWinToRechargeAbility(1);
        Game.avatars[0].choice.OnClick();
        Assert.Equal((true, true, true), (HeroBaseAbility.abilityBusy, Game.UsingActionOrHeroPower, HeroBaseAbility.IsActing));
        var finished = 0;
        On(NotificationType.FinishedAbility, _ => finished++);
        PlayUntil(() => !HeroBaseAbility.abilityBusy, within: 30);
        // The Doctor turns 3 shots into 7, and the countdown starts again at 2. The flag for an
        // action or hero power must be down too.
        Assert.Equal((1, 7, 2, false), (finished, Local.ShotsLeft, Local.HandsLeftToWinToRechargeAbility, Game.UsingActionOrHeroPower));
        // Using the ability doesn't end the turn: the player can still check or call, and only
        // then does seat 1 come on turn.
        Local.CallOrCheck();
        PlayUntil(() => Table.CurrentSeatIndex == 1, within: 30);
    }

    /// <summary>
    /// An ability that waits for a choice can be given up, but a stray click beside the cards must
    /// not do it.
    /// </summary>
    [Fact]
    public void What_is_paid_for_is_given_up_with_its_button_alone()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.ScoutMale);
        Local.HandsLeftToWinToRechargeAbility = 0;
        Game.avatars[0].abilityButton.DoClick();
        var banner = World.Find<InstructionBanner>()!;
        // The close button appears some time after the start, so the test has to wait for it
        // before it tries either way out.
        PlayUntil(() => banner.IsCloseButtonVisible, within: 30);
        Play(frames: 2, Frame);

        World.Find<CardSelectionMenuBackground>()!.OnClick();
        Play(frames: 30, Frame);
        // 30 frames after the click on the background, the ability is still running, so the click
        // has not cancelled it.
        Assert.True(HeroBaseAbility.abilityBusy);
        Assert.Equal("instructionBanner.forfeit", banner.forfeit.Key);
        banner.closeButton.OnClick();
        PlayUntil(() => !HeroBaseAbility.abilityBusy, within: 30);
    }

    /// <summary>The ability's description disappears when the ability starts, although the pointer still rests on the ability's button.</summary>
    [Fact]
    public void The_words_about_an_ability_leave_the_stage_to_it()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Doctor);
        Local.ShotsLeft = 3;
        Local.HandsLeftToWinToRechargeAbility = 1;
        Local.DecrementHandsLeftToWinToRechargeAbility(1);
        // The charged sign is both pointed at and clicked, so the pointer never leaves the button
        // between the two steps.
        var sign = Game.avatars[0].abilityButton.charged.Object;
        PointAt(sign);
        Play(2);
        Assert.NotEqual("", Game.avatars[0].abilityInfo.Text);
        Click(sign);
        Play(frames: 10, Frame);
        // Both values are checked together: an empty text would prove nothing if the ability had
        // not started.
        Assert.Equal((true, ""), (HeroBaseAbility.abilityBusy, Game.avatars[0].abilityInfo.Text));
    }

    /// <summary>The glass with the ability's charge covers part of the hero. A click on the glass also has to choose the hero.</summary>
    [Fact]
    public void A_glass_says_what_its_hero_can_do_and_is_tapped_like_the_hero()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Become(1, Hero.Granny);
        var seat = Game.avatars[1];
        PointAt(seat.abilityButton.powerFill.Object);
        Play(2);
        // Pointing at the glass must show the deed of the hero who sits there, here an opponent's
        // and not the local player's.
        Assert.Contains(seat.abilityButton.Ability!.InstructionBannerHelper.GetDeed(), seat.abilityInfo.Text);

        var card = Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        // FairPlay needs an opponent. Until the card asks for one, seat 1 isn't selectable and a
        // click would choose nobody.
        PlayUntil(() => seat.choice.IsSelectable, within: 30);
        Play(60);
        Click(seat.abilityButton.powerFill.Object);
        PlayUntil(() => card.opponent == Table[1], within: 10);
    }

    /// <summary>
    /// A click on a child of the poster, rather than on the seat's choice itself, must also reach
    /// the choice and set the card's opponent.
    /// </summary>
    [Fact]
    public void Whoever_is_wanted_is_chosen_anywhere_on_the_poster()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        var card = Give(CardType.FairPlay);
        card.overriddenDiceValueToActivate = 1;
        Begin(card);
        PlayUntil(() => Game.avatars[1].choice.IsSelectable, within: 30);
        Play(60);
        Click(Game.avatars[1].choice.wantedPoster.poster.Children[0]);
        PlayUntil(() => card.opponent == Table[1], within: 10);
    }

    /// <summary>A text tells the player why the ability can't be used now.</summary>
    [Theory]
    [InlineData(PokerStageType.PreFlop, false, "ability.cannotUseNowBecauseCannotBeUsedPreflop")]
    [InlineData(PokerStageType.Flop, true, "ability.cannotUseNowBecauseHoldemCardsAreFrozen")]
    public void An_ability_that_would_not_work_is_not_paid_for(PokerStageType stage, bool isFrozen, string reason)
    {
        // Every banner is collected from before the deal on, so the final comparison also fails if
        // a second or unrelated banner appears.
        var refusals = new List<string>();
        On(NotificationType.ShowNotificationBanner, note => refusals.Add((string)note.data!));
        Deal(stage, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Rarivor);
        // With the countdown at 0 the ability is charged, which leaves the stage or the frozen
        // cards as the reason for the refusal.
        Local.HandsLeftToWinToRechargeAbility = 0;
        Table.AreHoldemCardsFrozen = isFrozen;
        var shots = Local.ShotsLeft;
        Game.avatars[0].abilityButton.DoClick();
        // Unchanged shots show that a refused ability costs nothing.
        Assert.Equal((false, shots), (HeroBaseAbility.abilityBusy, Local.ShotsLeft));
        Assert.Equal([World.Localisation.Get(reason)], refusals);
    }

    /// <summary>While cards are dealt, the dealer already counts as the player on turn, but must not use an ability, even after an interrupted hand.</summary>
    [Fact]
    public void No_ability_starts_while_cards_are_dealt()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Play(frames: 30, Frame);
        Become(0, Hero.Doctor);
        // Hands are interrupted until seat 0, the local player's, is the dealer. The loop body
        // runs at least once, so the hand under test follows an interrupted one even if seat 0 was
        // the dealer already.
        do
        {
            // The number is read before the interruption, because a higher one is the sign that
            // the next hand has begun.
            var hand = Game.NumMatches;
            Game.InterruptHandWithNewHand();
            PlayUntil(() => Game.NumMatches > hand, within: 30);
        }
        while (Table.DealerPosition != 0);
        // Ten frames into the new hand, the cards are still being dealt. The ability is then given
        // shots and a full charge, so that neither can be what stops it.
        Play(frames: 10, Frame);
        (Local.ShotsLeft, Local.HandsLeftToWinToRechargeAbility) = (3, 0);
        Game.avatars[0].choice.OnClick();
        Assert.False(HeroBaseAbility.abilityBusy);
    }

    /// <summary>Each charged ability hums for as long as its button is visible.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_charged_ability_hums_until_it_is_used_or_its_table_is_left(bool isTableLeft)
    {
        // The hums are counted in the sound manager, so it has to exist and know its sounds before
        // any ability is charged.
        World.Resources.Template("Managers/SoundManager")!.Clone();
        SoundRegistry.RegisterSounds(SimpleSoundManager.Instance);
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        // All three players are one win away, and only the first two get it. The third seat must
        // stay silent, which gives 2 hums.
        foreach (var player in Table) player.HandsLeftToWinToRechargeAbility = 1;
        foreach (var player in Table.Take(2)) player.DecrementHandsLeftToWinToRechargeAbility(1);
        Play(frames: 100, Frame);
        Assert.Equal(2, Hums());
        // A busted seat hides its button and its hum stops, leaving 1. When the seat is shown
        // again the charge is still there, so the count returns to 2.
        foreach (var isOut in (bool[])[true, false])
        {
            Game.avatars[0].ShowAsBusted(isOut);
            Play(frames: 100, Frame);
            Assert.Equal(isOut ? 1 : 2, Hums());
        }

        var charged = Table.Take(2).ToArray();
        // Leaving the table must end the hums although the charges are not reset. In the other
        // case, resetting the countdown must end them.
        if (isTableLeft) Game.OnLeftTable();
        else Array.ForEach(charged, static player => player.ResetHandsLeftToWinToRechargeAbility());
        Play(frames: 100, Frame);
        Assert.Equal(0, Hums());

        static int Hums() => SimpleSoundManager.Instance.GetCurrentPlaying().Count(static sound => sound.name == CommonSounds.HERO_POWER_ACTIVE);
    }

    /// <summary>The text stays even if the next hand begins meanwhile. Tables without action cards have no abilities, and no such text.</summary>
    [Theory]
    [InlineData(true, "ability.powerCharged")]
    [InlineData(false, "")]
    public void The_player_can_read_that_the_ability_is_charged(bool hasActionCards, string words)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        // The table's setting is changed before the ability is charged, since charging is what
        // brings up the text and the ring.
        Table.tableData.hasActionCards = hasActionCards;
        Local.HandsLeftToWinToRechargeAbility = 1;
        Local.DecrementHandsLeftToWinToRechargeAbility(1);
        var seat = Game.avatars[0];
        // Resetting the seat plays the part of the next hand. The text must survive it, still be
        // there after 55 frames and be gone after 85.
        seat.Reset();
        Play(frames: 55, Frame);
        Assert.Equal((words, hasActionCards), (seat.notificationLabel.Text, seat.choice.playerSelectableHighlight.IsActive));
        Play(frames: 30, Frame);
        Assert.Equal("", seat.notificationLabel.Text);
    }

    /// <summary>
    /// The seat's ring object outlives a deal, so the charge shown at one table must not leak into
    /// the next.
    /// </summary>
    [Fact]
    public void The_ring_of_a_charged_ability_stays_with_its_table()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        // Subtracting the whole remainder charges the ability whatever the countdown started at.
        Local.DecrementHandsLeftToWinToRechargeAbility(Local.HandsLeftToWinToRechargeAbility);
        var ring = Game.avatars[0].choice.playerSelectableHighlight;
        Assert.True(ring.IsActive);
        Deal(PokerStageType.PreFlop, turnOf: 0, 1000, 1000);
        Assert.False(ring.IsActive);
    }

    /// <summary>A pot that is won later in the hand charges the ability more.</summary>
    [Theory]
    [InlineData(PokerStageType.PreFlop, 3)]
    [InlineData(PokerStageType.Flop, 2)]
    [InlineData(PokerStageType.River, 1)]
    public void A_pot_that_is_won_recharges_the_winners_ability(PokerStageType stage, int left)
    {
        // With two players, the local player's fold hands the pot to seat 1 at the given stage.
        // The winner's countdown ends at 3, 2 or 1, while the folder's must not move.
        Deal(stage, turnOf: 0, 1000, 1000);
        Become(1, Hero.Gunslinger);
        Table[1].ResetHandsLeftToWinToRechargeAbility();
        var before = Local.HandsLeftToWinToRechargeAbility;
        Local.Fold(logAction: true);
        // The pot falls to 0 when it is paid out, so the countdowns are read only after the win
        // has counted.
        PlayUntil(() => Pot.Amount == 0, within: 60);
        Assert.Equal((left, before), (Table[1].HandsLeftToWinToRechargeAbility, Local.HandsLeftToWinToRechargeAbility));
    }

    /// <summary>The banner says who is locked up only when the player really is.</summary>
    [Fact]
    public void The_sheriff_asks_whom_to_lock_up_and_then_tells_who_is()
    {
        // Each banner is stored with seat 1's state at that very moment. Checking the state at the
        // end could not show that the second text came after the lock and not before.
        var told = new List<(object?, bool)>();
        On(NotificationType.ShowInstructionNoCloseButton, note => told.Add((note.data, Table[1].CannotUseActionCardsForBettingRound)));
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Use(0, Hero.Sheriff);
        Assert.Equal([("SheriffAbility.description", false), ("SheriffAbility.instruction1", true)], told);
        // The ability must forget its opponent after each use.
        Assert.Null(Local.Ability!.opponent);
    }

    /// <summary>An opponent who has just left can still be clicked. The Sheriff then has to choose again.</summary>
    [Fact]
    public void Nobody_pays_for_locking_up_an_empty_chair()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Become(0, Hero.Sheriff);
        Play(frames: 30, Frame);
        // The ability is started directly rather than with Use, which would make the choice itself
        // and leave no moment for the opponent to go.
        Local.Ability!.StartAbility();
        PlayUntil(() => Game.avatars[1].choice.IsSelectable, within: 10);
        Play(frames: 60, Frame);
        // Seat 1 leaves after becoming selectable and before the click, so the click hits an empty
        // chair. The ability must then still offer seat 2.
        Table[1].hasLeft = true;
        Game.avatars[1].choice.OnClick();
        Play(frames: 60, Frame);
        Assert.True(Game.avatars[2].choice.IsSelectable);
        Game.avatars[2].choice.OnClick();
        PlayUntil(() => !HeroBaseAbility.abilityBusy, within: 30);
        Assert.True(Table[2].CannotUseActionCardsForBettingRound);
    }

    /// <summary>Granny's ability and the card PokerFace each stop only one card or ability.</summary>
    [Fact]
    public void The_sheriff_locks_up_whom_nothing_protects()
    {
        Deal(PokerStageType.Flop, turnOf: 1, 1000, 1000, 1000);
        Use(1, Hero.Granny);
        Assert.True(Table[1].HasDeployedGrannyAbility);
        MoveUntil(() => Table.CurrentSeatIndex == 0);

        // The first attempt uses up Granny's protection and locks up nobody. The second one finds
        // seat 1 unprotected and succeeds.
        Use(0, Hero.Sheriff);
        Assert.Equal((false, false), (Table[1].HasDeployedGrannyAbility, Table[1].CannotUseActionCardsForBettingRound));
        Use(0, Hero.Sheriff);
        Assert.True(Table[1].CannotUseActionCardsForBettingRound);
        // Seat 1 is locked up by now, so the first option is seat 2. PokerFace is used up by the
        // next attempt, and the one after it locks seat 2.
        LayDown(CardType.PokerFace, seat: 2);
        Use(0, Hero.Sheriff);
        Assert.Equal((0, false), (Table[2].deployedSecretCards.Count, Table[2].CannotUseActionCardsForBettingRound));
        // PokerFace makes its owner look unamused only after stopping a card. Here, it has stopped an ability.
        Assert.DoesNotContain(Lines, static line => line.Message.EndsWith("unamused", StringComparison.Ordinal));
        Use(0, Hero.Sheriff);
        Assert.True(Table[2].CannotUseActionCardsForBettingRound);
        // Both opponents are locked up, so the Sheriff has nobody left to choose.
        Assert.False(Local.Ability!.CanUseNow);
    }

    /// <summary>
    /// The card hits all opponents at once: seats 1 and 3 are locked up, while seat 0 played it and
    /// PokerFace covers seat 2.
    /// </summary>
    [Fact]
    public void A_new_sheriff_locks_up_all_others_whom_nothing_protects()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000, 1000);
        LayDown(CardType.PokerFace, seat: 2);
        Play(CardType.NewSheriffInTown);
        Assert.Equal([false, true, false, true], Table.Select(static player => player.CannotUseActionCardsForBettingRound));
    }

    /// <summary>Granny's ability stops the first card, PokerFace the second. The third one takes chips.</summary>
    [Fact]
    public void Each_protection_stops_one_card()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000, 1000);
        Become(1, Hero.Granny);
        Table[1].HasDeployedGrannyAbility = true;
        LayDown(CardType.PokerFace, seat: 1);
        var (chips, left) = (Stacks[1], new List<(bool, int, bool)>());
        for (var i = 0; i < 3; i++)
        {
            // The shots are topped up for each round, so what earlier cards cost can't affect a
            // later one.
            Table[0].ShotsLeft = 10;
            Play(CardType.FairPlay);
            left.Add((Table[1].HasDeployedGrannyAbility, Table[1].deployedSecretCards.Count, Stacks[1] < chips));
        }

        // Each entry holds Granny's protection, the number of secret cards and whether chips are
        // lost. The protections go one at a time, and chips move only once both are gone.
        Assert.Equal([(false, 1, false), (false, 0, false), (false, 0, true)], left);
    }

    /// <summary>
    /// With no card played yet, the Undertaker has nothing to bring. Afterwards the Informant must
    /// bring FairPlay too, and not count itself as the last card played.
    /// </summary>
    [Fact]
    public void The_undertaker_and_an_informant_bring_the_last_card_that_was_played()
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        Become(0, Hero.Undertaker);
        Assert.False(Local.Ability!.CanUseNow);
        Play(CardType.FairPlay);
        Use(0, Hero.Undertaker);
        Play(CardType.Informant);
        Assert.Equal([CardType.FairPlay, CardType.FairPlay], Local.actionCards.Select(static card => card.Type));
    }

    [Theory]
    [InlineData(Hero.Cowgirl)]
    [InlineData(Hero.GoldDigger)]
    [InlineData(Hero.Undertaker)]
    public void Nobody_pays_for_a_card_that_has_no_room(Hero hero)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        // A played card gives the Undertaker something to bring back, so that room in the hand is
        // all that decides.
        Play(CardType.FairPlay);
        Become(0, hero);
        // Counting from 1 leaves exactly one place free, so the ability is still usable. Jamoka
        // then fills it, which must block the ability but not Jamoka itself.
        for (var i = 1; i < GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND; i++) Give(CardType.Tell);
        Assert.True(Local.Ability!.CanUseNow);
        Give(CardType.Jamoka);
        Assert.Equal((false, true), (Local.Ability.CanUseNow, Local.actionCards[^1].CanUseNow));
    }

    /// <summary>A bot must not try to play a card that has burnt because the hand was full.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void What_the_undertaker_digs_up_burns_when_the_hand_is_full(int seat)
    {
        Deal(PokerStageType.Flop, turnOf: 0, 1000, 1000);
        Play(CardType.FairPlay);
        if (seat > 0) MoveUntil(() => Table.CurrentSeatIndex == seat);
        // Counting from 0 fills every place, so the card that the Undertaker brings has nowhere to
        // go.
        for (var i = 0; i < GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND; i++) Give(CardType.Tell, seat);
        Use(seat, Hero.Undertaker);
        Play(frames: 300);
        // Cards with a view and all cards are counted separately. If the burnt card stayed in the
        // list without a view, the first count would still be right and only the second would
        // fail.
        Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, Table[seat].actionCards.Count(static card => card.view is not null));
        Assert.Equal(GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND, Table[seat].actionCards.Count);
    }

    /// <summary>Lets a hero use his or her ability. Each choice takes the first option.</summary>
    private void Use(int seat, Hero hero)
    {
        Become(seat, hero);
        Play(frames: 30, Frame);
        // Shots are set high and the ability is started without a tap, so callers need not charge
        // it and can use the same hero several times in a row.
        Table[seat].ShotsLeft = 10;
        Table[seat].Ability!.StartAbility();
        PlayUntil(
            () =>
            {
                // Choices are made only while the ability is busy. The wait ends when it is no
                // longer busy and the table has also settled, so callers can check the result at
                // once.
                if (HeroBaseAbility.abilityBusy) CardsAtPlay.Choose();
                return !HeroBaseAbility.abilityBusy && IsOver();
            },
            within: 60);
    }
}
