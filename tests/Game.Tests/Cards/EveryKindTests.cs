using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tests.Cards;

/// <summary>Tests every kind of action card and every ability. New kinds are included automatically.</summary>
public sealed class EveryKindTests : CardRun
{
    private const int Cancels = 50;
    private const double TimeBetweenCancels = 0.1;
    private const int Stack = 2000;
    private const int Hands = 12;

    private readonly List<string> texts = [];

    private int uses;

    public EveryKindTests()
    {
        World.Localisation.Select("English");
        World.Stage.MainCamera.Object.Add<GameBlur>();
        foreach (var told in (NotificationType[])[NotificationType.AppendToLog, NotificationType.ShowInstruction, NotificationType.ShowInstructionNoCloseButton])
        {
            On(told, note => texts.Add((string)note.data!));
        }
    }

    /// <summary>Decides in each frame whether to cancel a card, by the seconds since its start and the number of choices that it has asked for.</summary>
    private delegate bool Moment(double seconds, int questions);

    public static TheoryData<CardType> AllCards => [.. Kinds<ActionCard>()];

    public static TheoryData<CardType> AbilityCards => [.. Kinds<AbilityCard>()];

    public static TheoryData<CardType> SecretCards => [.. Kinds<SecretCard>()];

    public static TheoryData<Hero> Heroes => [.. Enum.GetValues<Hero>().Where(static hero => hero < Hero.MAX)];

    /// <summary>A card that is cancelled must either return to its owner unused, or be used exactly once.</summary>
    [Theory]
    [MemberData(nameof(AbilityCards))]
    public void A_card_that_is_called_off_at_any_moment_ends_in_one_way(CardType kind)
    {
        On(NotificationType.UsedActionCard, _ => uses++);
        var before = SetTheTable(kind);
        var (ends, questions) = (new List<byte[]>(), Use(kind, static (_, _) => false));
        Assert.Equal(1, uses);
        ends.Add(Table.SerializeForNetwork());
        for (var i = 1; i <= questions; i++)
        {
            GoBackTo(before);
            Use(kind, (_, asked) => asked == i);
            if (uses == 1) ends.Add(Table.SerializeForNetwork());
        }

        for (var i = 0; i < Cancels; i++)
        {
            var moment = i * TimeBetweenCancels;
            GoBackTo(before);
            Use(kind, (seconds, _) => seconds >= moment);
            var isBack = Table[0].actionCards.Exists(card => card.Type == kind && card.isAvailable);
            Assert.True(uses == (isBack ? 0 : 1), $"Called off after {moment:0.0} s, the card {(isBack ? "is back" : "is gone")} and was used {uses} times");
            Assert.True(isBack ? IsTable(before) : ends.Exists(IsTable), $"Called off after {moment:0.0} s: {string.Join(", ", TakeLines(LogLevel.Error))}");
            TakeLines(LogLevel.Error);
        }
    }

    /// <summary>Plays each card with only a few frames per second. No card may wait forever.</summary>
    [Theory]
    [MemberData(nameof(AbilityCards))]
    public void A_card_comes_to_its_end_on_a_slow_machine_and_says_all_it_has_to_say(CardType kind)
    {
        On(NotificationType.UsedActionCard, _ => uses++);
        SecondsPerFrame = 0.4;
        foreach (var language in (string[])["English", "Italian"])
        {
            World.Localisation.Select(language);
            SetTheTable(kind);
            Use(kind, static (_, _) => false);
            Assert.Equal(1, uses);
        }

        AssertTextsAreWhole();
    }

    /// <summary>Plays random hands with a secret card, and sometimes cancels it. It acts at most once, the hand goes on, and no chip is lost.</summary>
    [Theory]
    [MemberData(nameof(SecretCards))]
    public void A_secret_card_acts_once_and_the_hand_goes_on(CardType kind)
    {
        var (random, triggers) = (new Random(1), 0);
        On(NotificationType.UsedActionCard, note => uses += ((ActionCard)note.data!).Type == kind ? 1 : 0);
        On(NotificationType.TriggeredSecretCard, _ => triggers++);
        for (var hand = 0; hand < Hands; hand++)
        {
            Deal(PokerStageType.Flop, turnOf: 0, Stack, Stack, Stack, Stack);
            var secret = LayDown(kind, seat: random.Next(2));
            uses = 0;
            var isPatient = hand % 2 == 0;
            while (Game.IsHandUnderWay)
            {
                PlayUntil(() =>
                {
                    if (!isPatient && secret.IsAtWork && random.Next(20) == 0) NotificationCenter.Post(NotificationType.CancelledAction);
                    _ = IsOver();
                    return IsSomebodyToMove() || !Game.IsHandUnderWay;
                });
                if (!Game.IsHandUnderWay) break;
                if (random.Next(3) == 0) AimAtOther(Game.CurrentPlayer!, random.Next(1, 4));
                MoveAtRandom(Game.CurrentPlayer!, random);
                Play(frames: 2, Frame);
            }

            Assert.InRange(uses, 0, 1);
            Assert.Equal(4 * Stack, Stacks.Sum() + Pot.Amount + Pot.Raked);
            // Wait for the next hand. There is none if one player has won all chips.
            PlayUntil(() => Game.NumMatches == 2 || (Pot.Amount == 0 && Stacks.Count(static stack => stack > 0) == 1));
            Assert.False(secret.IsAtWork);
        }

        Assert.NotEqual(0, triggers);
        AssertTextsAreWhole();
    }

    /// <summary>After a card, nothing may cover the FOLD button: neither the dark shade nor an object that the card has left behind.</summary>
    [Theory]
    [MemberData(nameof(AllCards))]
    public void Who_has_played_a_card_with_the_pointer_can_fold(CardType kind)
    {
        SetTheTable(kind);
        var card = Table[0].actionCards[^1];
        card.diceOverrideForTesting = 6;
        Play(frames: 40, Frame);
        Throw(card.view!);
        FinishAndFold();
        Assert.False(card.isAvailable);
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Who_has_used_an_ability_with_the_pointer_can_fold(Hero hero)
    {
        SetTheTable(CardType.Tell);
        Become(0, hero);
        Table[0].HandsLeftToWinToRechargeAbility = 0;
        Play(frames: 40, Frame);
        Click(Game.avatars[0].choice.heroTouch.Object);
        FinishAndFold();
        Assert.NotEqual(0, Table[0].HandsLeftToWinToRechargeAbility);
    }

    /// <summary>Returns the kinds of cards whose class is derived from <typeparamref name="T"/>.</summary>
    internal static IEnumerable<CardType> Kinds<T>() =>
        Enum.GetValues<CardType>().Where(static kind =>
            typeof(T).Assembly.GetType($"{typeof(ActionCard).Namespace}.{kind}") is { IsAbstract: false } type && type.IsSubclassOf(typeof(T)));

    /// <summary>Deals a hand in which the local player can play this card, and the others have something to lose. Returns the table state.</summary>
    private byte[] SetTheTable(CardType kind)
    {
        foreach (var stage in (PokerStageType[])[PokerStageType.Flop, PokerStageType.PreFlop, PokerStageType.Turn])
        {
            Deal(stage, turnOf: 0, Stack, Stack, Stack, Stack);
            for (var seat = 1; seat < 4; seat++) Give(CardType.FairPlay, seat);
            LayDown(CardType.Snatch, seat: 1);
            Table[0].ShotsLeft = 9;
            HaveOthersPlayed();
            if (Give(kind).CanUseNow) return Table.SerializeForNetwork();
        }

        Assert.Fail($"{kind} can't be played at this table: {Table[0].actionCards[^1].InstructionBannerHelper.cannotUseNowMsg}");
        return [];
    }

    /// <summary>Lets a player use a card to take chips from another. The dice roll may fail.</summary>
    private void AimAtOther(Player player, int places)
    {
        var card = Give(CardType.FairPlay, player.localSeatIndex);
        card.overriddenDiceValueToActivate = 5;
        Begin(card);
        PlayUntil(() => card.IsAsking || !IsAtWork, within: 60);
        var target = (player.localSeatIndex + places) % Table.GetPlayers().Count;
        if (card.IsAsking) NotificationCenter.Post(NotificationType.SelectedPlayer, target);
        PlayUntil(() => !IsAtWork, within: 60);
    }

    private void MoveAtRandom(Player player, Random random)
    {
        var options = player.AmountOwed > 0 ? player.Offer.GetRaiseOptions() : player.Offer.GetBetOptions();
        switch (random.Next(6))
        {
            case 0 when player.AmountOwed > 0:
                player.Fold(logAction: true);
                break;
            case 1 when player.AmountOwed > 0:
                player.RaiseTo(options[0], logAction: true);
                break;
            case 1 or 2 when player.AmountOwed == 0:
                player.Bet(options[0], logAction: true);
                break;
            default:
                player.CallOrCheck();
                break;
        }
    }

    private void GoBackTo(byte[] table)
    {
        Game.HoldMoves();
        // A client refuses a table state that takes won chips from its player. For a player with 0 chips, any stack is accepted.
        (Table[0].ChipStack, Table[0].AmountInPot) = (0, 0);
        Table.DeserializeFromNetwork(table);
        Game.NextMove(isRestoringState: true);
        PlayUntil(() => Game.IsLocalPlayerPlaying && !IsAtWork, within: 10);
        HaveOthersPlayed();
    }

    /// <summary>Pretends that an action card was just used: some cards copy the last one.</summary>
    private static void HaveOthersPlayed() => NotificationCenter.Post(NotificationType.UsedActionCard, ActionCard.CreateCard(CardType.FairPlay));

    /// <summary>Plays the card. Each choice takes the first option, until the card is cancelled.</summary>
    /// <returns>The number of choices that the card has asked for.</returns>
    private int Use(CardType kind, Moment isCalledOff)
    {
        RandomSingleton.Instance.SetSeed(1);
        var card = Table[0].actionCards.Find(card => card.Type == kind)!;
        var (start, questions, wasAsking, isOff) = (World.Clock.Time, 0, false, false);
        uses = 0;
        Begin(card);
        PlayUntil(
            () =>
            {
                if (card.IsAsking && !wasAsking) questions++;
                wasAsking = card.IsAsking;
                if (!isOff && isCalledOff(World.Clock.Time - start, questions))
                {
                    isOff = true;
                    NotificationCenter.Post(NotificationType.CancelledAction);
                }

                return isOff ? !IsAtWork : IsOver();
            },
            within: 60);
        Assert.False(Game.UsingActionOrHeroPower);
        Assert.True(Game.avatars[0].choice.canClick);
        Assert.False(ActionCardsAnimationManager.Instance.BusyWithActionCardAnimation);
        Assert.Empty(Props());
        return questions;
    }

    /// <summary>Clicks the first option of each choice until the card or ability has ended, and then FOLD.</summary>
    private void FinishAndFold()
    {
        PlayUntil(
            () =>
            {
                if (Offered() is { } target) Click(target);
                // Wait, as a second click now would make a double click.
                Play(frames: 10, Frame);
                return !IsAtWork && !HeroBaseAbility.abilityBusy;
            },
            within: 30);
        Play(frames: 20, Frame);
        Assert.DoesNotContain(World.FindAll<TableShade>(), static shade => shade.IsShown);
        // After some cards, such as GiddyUp, the player has folded already.
        if (World.Find("foldButton") is { } fold) Click(fold);
        PlayUntil(() => Table[0].IsFolded, within: 1);
    }

    /// <summary>Returns the first seat or card to choose; null for none. Skips moving cards, as a click would miss them.</summary>
    private SceneObject? Offered() =>
        Game.avatars.Find(static seat => seat.choice is { IsSelectable: true, canClick: true })?.choice.heroTouch.Object ??
        World.FindAll<CardViewBase>().Find(static card => card is { GetCanBeClicked: true, IsMoving: false } && ActionCard.BackupListContains(card))?.Object;

    /// <summary>Checks that no text still has a placeholder instead of a name or a sum.</summary>
    private void AssertTextsAreWhole()
    {
        Assert.NotEmpty(texts);
        Assert.All(texts, static text => Assert.DoesNotMatch(@"\[[A-Z]{1,5}\]|\{\d\}", text));
    }

    private bool IsTable(byte[] state) => Table.CheckTableState(state);

    /// <summary>Returns the props that action cards have left on the table.</summary>
    private List<ActionCardPropHelper> Props() => World.FindAll<ActionCardPropHelper>();
}
