using System.Numerics;
using Faceoff.GameCore.Tests.GameFlow;
using Faceoff.GameCore.Tests.Road;

namespace Faceoff.GameCore.Tests.TableView;

/// <summary>What the seats show during a hand, and whether they are reset when the player leaves the table.</summary>
public sealed class SeatTests : HandRun
{
    /// <summary>After a reconnect, only the rest of the current turn is left. The next turn has its full time again.</summary>
    [Theory]
    [InlineData(0, 0, 40)]
    [InlineData(10, 0, 50)]
    [InlineData(0, 12.5f, 12.5)]
    public void A_turn_lasts_as_long_as_its_clock(int extra, float rest, double expected)
    {
        var (turns, start, end) = (0, 0.0, 0.0);
        LocalMove = null;
        On(NotificationType.APlayerTurnStarted, _ =>
        {
            if (Game.CurrentPlayer != Game.LocalPlayer || turns > 0) return;
            Game.LocalPlayer.timeLeftFromNetwork = rest;
            start = World.Clock.Time;
        });
        On(NotificationType.LocalPlayerTurnStarted, _ =>
        {
            if (turns++ == 0) Game.avatars[0].turnClock.AddExtraTime(extra);
        });
        On(NotificationType.PlayerFolded, _ => end = end == 0 && Game.LocalPlayer.IsFolded ? World.Clock.Time : end);
        Open(TestTable.CashGame(hasActionCards: false), 2000, 2000, 2000);
        PlayUntil(() => end > 0);
        Assert.Equal(expected, end - start, tolerance: 0.5);
        Assert.Equal(0f, Game.avatars[0].turnClock.TurnTimeLeft);
        PlayUntil(() => turns == 2);
        Assert.Equal(GameConstants.DEFAULT_TIME_TO_AUTO_FOLD, Game.avatars[0].turnClock.TurnTimeLeft, tolerance: 0.5f);
    }

    /// <summary>The other heroes look at the hero on turn, who looks out of the screen.</summary>
    [Fact]
    public void Heroes_look_at_whoever_acts()
    {
        LocalMove = null;
        var isOnTurn = false;
        On(NotificationType.LocalPlayerTurnStarted, _ => isOnTurn = true);
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => isOnTurn);
        var (own, other) = (Game.avatars[0].currentBust!, Game.avatars[1].currentBust!);
        Assert.Equal(own.NeutralWorldPos, own.lookAtTargetWorldPos);
        Assert.Equal(Game.avatars[0].hero.Object.Position, other.lookAtTargetWorldPos);
    }

    /// <summary>The clock ticks in a turn's last seconds, until the turn ends or the player leaves the table.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ticking_ends_with_the_turn(bool isTableLeft)
    {
        World.Resources.Template("Managers/SoundManager")!.Clone();
        SoundRegistry.RegisterSounds(SimpleSoundManager.Instance);
        LocalMove = null;
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(IsTicking);
        if (isTableLeft) Game.OnLeftTable();
        else Game.LocalPlayer.CallOrCheck();
        Play(frames: 2, Frame);
        Assert.False(IsTicking());

        static bool IsTicking() => SimpleSoundManager.Instance.GetCurrentPlaying().Any(static sound => sound.name == CommonSounds.ALMOST_TIME_UP);
    }

    /// <summary>The number of chips depends on the blinds: three chips stand for one and a half big blinds, and seven for ten.</summary>
    [Theory]
    [InlineData(50, 75, "12 12 12")]
    [InlineData(50, 500, "10 11 12 12 12 12 12")]
    [InlineData(50, 1234, "09 10 11 11 12 12 12 12 12 12 12 12 12")]
    [InlineData(50, 10, "12")]
    [InlineData(100000, 150000, "12 12 12")]
    [InlineData(100000, 2100000000, "03 03 04 04 04 05 05 05 05 06 06 06 06 07 07 07 07 07 07 07 07 07 08 08")]
    public void A_bet_is_laid_out_in_chips(int bigBlind, int amount, string kinds)
    {
        Open(TestTable.CashGame(bigBlind: bigBlind), 2000, 2000);
        Game.LocalPlayer.amountAddedToPotThisBettingRound = amount;
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
        Play(frames: 60);
        Assert.Equal(kinds, KindsOfChips());
        Assert.True(ChipPlacer.AreAllChipsIdle);
    }

    /// <summary>If the table state arrives during a hand, the chips of its pot must appear, and disappear with the next hand.</summary>
    [Fact]
    public void A_table_that_is_taken_over_in_mid_hand_has_its_pot()
    {
        Open(CashTable, 2000, 2000, 2000);
        PlayUntil(() => Game.PokerStage == PokerStageType.Flop && Game.IsLocalPlayerPlaying);
        LocalMove = null;
        foreach (var player in Table) player.amountAddedToPotThisBettingRound = 0;
        Pot.Amount = 1234;
        // This bet isn't in the new table state, so the seat must stop showing it.
        Game.avatars[1].SetBet(60, Vector3.Zero);
        Assert.True(Table.DeserializeFromNetwork(Table.SerializeForNetwork()));
        Play(frames: 40, Frame);
        Assert.False(Game.avatars[1].betAmountBg.IsActive);
        Assert.Equal("09 10 11 11 12 12 12 12 12 12 12 12 12", KindsOfChips());
        Pot.Amount = 0;
        var isNext = false;
        On(NotificationType.MatchStart, _ => isNext = true);
        Game.StartMatch(null);
        PlayUntil(() => isNext);
        Assert.Empty(Chips());
    }

    /// <summary>After a reconnect, busted opponents' seats are hidden. The local player's own seat stays.</summary>
    [Fact]
    public void Who_is_back_in_a_tournament_sees_nobody_else_who_is_out()
    {
        Open(SitAndGoTable, 0, 0, 1000, 1000);
        foreach (var player in Table.Take(2)) player.GotBusted();
        foreach (var phase in (StayPhase[])[StayPhase.Looking, StayPhase.ComingBack, StayPhase.CatchingUp]) Room.Stay.MoveTo(phase);
        Assert.True(Table.DeserializeFromNetwork(Table.SerializeForNetwork()));
        Assert.Equal([true, false, true, true], Table.Select(static player => player.Avatar.Object.IsActive));
    }

    /// <summary>The pot may be won while the last bets still slide into it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_pot_that_is_won_leaves_no_chip_behind(int winners)
    {
        var arrived = 0;
        On(NotificationType.UpdatePlayersMoney, _ => arrived++);
        Open(CashTable, 2000, 2000, 2000);
        Game.StopRoutines();
        Game.Enabled = false;
        for (var framesLater = 0; framesLater < 30; framesLater++)
        {
            foreach (var player in Table) Pot.Add(player.amountAddedToPotThisBettingRound = 585 + (75 * framesLater));
            NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
            Play(frames: 20, Frame);
            NotificationCenter.Post(NotificationType.BettingRoundOver);
            Play(framesLater, Frame);
            var won = new Player.CollectedFromPotInfo();
            foreach (var winner in Table.Take(winners)) won.Add(winner, Pot.Amount / winners);
            arrived = 0;
            NotificationCenter.Post(NotificationType.PlayerCollectedMoneyFromPot, won);
            Pot.Amount = 0;
            Play(frames: 100, Frame);
            Assert.Equal((winners, 0), (arrived, Chips().Count));
        }
    }

    /// <summary>The player may leave while the table deals, waits for a move or presents a winner.</summary>
    [Theory]
    [InlineData(NotificationType.MatchStart, 1.5)]
    [InlineData(NotificationType.LocalPlayerTurnStarted, 0.5)]
    [InlineData(NotificationType.BlurGame, 1.5)]
    public void A_table_can_be_left_at_any_moment(NotificationType moment, double later)
    {
        Open(SitAndGoTable, 1000, 1000);
        Play(frames: 2, Frame);
        var poses = Poses();
        LocalMove = static player => player.AllIn(logAction: true);
        var hasCome = false;
        On(moment, _ => hasCome = true);
        for (var table = 0; table < 3; table++)
        {
            hasCome = false;
            Open(SitAndGoTable, 1000, 1000);
            PlayUntil(() => hasCome);
            Play(frames: (int)(later / Frame), Frame);
            Game.avatars[1].ShowAsBusted(isBusted: true);
            Game.avatars[1].SlamOnPlayer(0, null, timeToSlam: 5f);
            ChipManager.Instance.ShowAtSeat(Game.avatars[1], "shots", "+4", TitledChip.Shots);
            Game.WatchTable();
            Play(frames: 20, Frame);
            Game.OnLeftTable();
            Play(frames: 2, Frame);
            Assert.False(CardViewBase.AreCardsMoving);
            Assert.True(ChipPlacer.AreAllChipsIdle);
        }

        Open(SitAndGoTable, 1000, 1000);
        Play(frames: 2, Frame);
        Assert.Equal(poses, Poses());
        Assert.Empty(Chips());
        Assert.Null(World.Find<TitledChip>());
        var isPlaying = false;
        On(NotificationType.LocalPlayerTurnStarted, _ => isPlaying = true);
        PlayUntil(() => isPlaying, within: 60);
    }

    /// <summary>The hero is called to the front again while still on the way back.</summary>
    [Fact]
    public void A_hero_comes_home_from_the_row()
    {
        Open(CashTable, 2000, 2000);
        Play(frames: 2, Frame);
        var (row, seat) = (Game.avatarExpansionManager, Game.avatars[1]);
        var home = seat.hero.Object.Position;
        for (var time = 0; time < 2; time++)
        {
            row.Expand(true, seat);
            Play(frames: 30, Frame);
            Assert.InRange(seat.hero.Object.Position.X, -0.001f, 0.001f);
            row.Contract(seat);
            Play(frames: 10, Frame);
        }

        Play(frames: 20, Frame);
        Assert.InRange(Vector3.Distance(home, seat.hero.Object.Position), 0f, 0.001f);
        Assert.Equal(Vector3.One, seat.hero.Object.LocalScale);
    }

    [Fact]
    public void A_scarf_that_is_taken_off_is_forgotten()
    {
        Open(CashTable, 2000, 2000);
        Game.avatars[1].ShowScarf(true);
        Game.avatars[1].ShowScarf(false);
        Play(frames: 2, Frame);
        var live = new LiveObjects();
        Assert.Empty(live.All.OfType<BustAsset>().Where(scarf => scarf.World == World).Select(live.WayTo));
    }

    private string KindsOfChips() => string.Join(' ', Chips().Select(static chip => chip.face.SpriteName[^2..]));

    private List<Chip> Chips()
    {
        var chips = new List<Chip>();
        World.Find<ChipPlacer>()!.Object.CollectAll(chips, below: true);
        return chips;
    }

    /// <summary>Everything that can move at the first two seats.</summary>
    private object[] Poses() =>
        [.. Game.avatars.Take(2).Select(static object (seat) => (
            seat.Object.LocalScale, seat.hero.Object.LocalPosition, seat.hero.Object.LocalScale, seat.hero.Object.Layer,
            seat.currentBust!.Object.LocalPosition, seat.choice.canClick, seat.currentBust.materialHandler.forcePerFrameMaterialUpdate,
            seat.lastDepth))];
}
