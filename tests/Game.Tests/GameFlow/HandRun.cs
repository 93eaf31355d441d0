namespace Faceoff.GameCore.Tests.GameFlow;

/// <summary>A whole table, played hand after hand on the test's clock: the real scene with bots, and the local player's moves by the test.</summary>
public abstract class HandRun : TableSceneRun
{
    protected const double Frame = 0.05;

    protected HandRun(params string[] arguments)
        : base(arguments) => NotificationCenter.AddListener(OnLocalPlayerTurn, NotificationType.LocalPlayerTurnStarted);

    protected static TableData CashTable => TestTable.CashGame();

    protected static TableData SitAndGoTable => TestTable.SitAndGo();

    /// <summary>How slow the machine is.</summary>
    protected double SecondsPerFrame { get; set; } = Frame;

    /// <summary>What the local player does when it is his or her turn; none lets the time run out.</summary>
    protected Action<Player>? LocalMove { get; set; } = static player => player.CallOrCheck();

    protected static void On(NotificationType type, NotificationCenter.OnNotificationDelegate listener) => NotificationCenter.AddListener(listener, type);

    /// <summary>Opens a table without a room: the local player first, bots beside.</summary>
    protected void Open(TableData table, params int[] stacks)
    {
        if (Game.pokerTable is not null) Game.OnLeftTable();
        Seat(table, stacks, static player =>
        {
            if (player.localSeatIndex == 0) player.SetActorId(1);
            else player.SetAsBot(Player.BOT_OFFSET_INDEX + player.localSeatIndex);
        });
        foreach (var player in Table) player.Deck.PrepareDeckForHand(ActionDeck.GetAIDeckData());
        Game.LaunchSinglePlayerTable(Game.playerList!);
    }

    /// <summary>Plays until the condition is true. Fails after <paramref name="within"/> seconds.</summary>
    protected void PlayUntil(Func<bool> hasHappened, double within = 600)
    {
        for (var end = World.Clock.Time + within; !hasHappened();)
        {
            Assert.True(World.Clock.Time < end, $"Stuck in hand {Game.NumMatches} at move {Table.moveCount}, seat {Table.CurrentSeatIndex}, {Game.PokerStage}");
            Step();
        }
    }

    /// <summary>Plays a frame. A local player without chips buys new ones as soon as they are offered.</summary>
    protected virtual void Step()
    {
        World.Step(SecondsPerFrame);
        if (!Game.cashGameBustedBuyInDialog.IsOffering) return;
        Game.cashGameBustedBuyInDialog.OnCloseButtonMsg();
        Game.LocalPlayer.ChipStack += 2000;
        Game.LocalPlayer.BustedReset();
    }

    protected void PlayHands(int count)
    {
        var last = Game.NumMatches + count;
        PlayUntil(() => Game.NumMatches >= last, 600 * count);
    }

    /// <summary>Gives a seat a card. Its view is there at once.</summary>
    protected ActionCard Give(CardType kind, int seat = 0)
    {
        var card = ActionCard.CreateCard(kind)!;
        Table[seat].AddActionCard(card);
        Game.dealer.SpawnActionCardToFan(card, Game.avatars[seat].tableCustomDeck.GetFan(), skipAnimation: true)
            .IsMine = seat == 0;
        return card;
    }

    /// <summary>Lays a player's secret card on the table, as if it had just been played.</summary>
    protected SecretCard LayDown(CardType kind, int seat)
    {
        var card = (SecretCard)ActionCard.CreateCard(kind)!;
        Table[seat].AddActionCard(card);
        var view = Game.dealer.SpawnActionCardToFan(card, Game.avatars[seat].deployedSecretCards, skipAnimation: true);
        Table.Ledger.NoteCard(card);
        card.StartActionCard(view.OnConsume);
        return card;
    }

    protected static void Begin(ActionCard card) => ((ActionCardView)card.view!).SelectedActionCard(skipLoggingAction: false);

    protected void PointAt(SceneObject target)
    {
        var place = World.Stage.CameraOf(target.Layer).WorldToScreen(target.Position);
        World.Machine.Pointer.MoveTo(new(place.X, place.Y));
    }

    protected void Click(SceneObject target)
    {
        PointAt(target);
        World.Machine.Pointer.Press();
        World.Step(Frame / 2);
        World.Machine.Pointer.Release();
        World.Step(Frame / 2);
    }

    /// <summary>Takes a card out of the hand, quickly, and lets go of it in the middle of the screen.</summary>
    protected void Throw(CardViewBase card)
    {
        var pointer = World.Machine.Pointer;
        PointAt(card.Object);
        Play(frames: 10);
        pointer.Press();
        Play(frames: 1);
        pointer.MoveTo(pointer.Position with { Y = World.Machine.Screen.Height / 2f });
        Play(frames: 2);
        pointer.Release();
        Play(frames: 1);
    }

    private void OnLocalPlayerTurn(Notification note) => MyTween.WaitForAFrame(Game, () => LocalMove?.Invoke(Game.LocalPlayer));
}
