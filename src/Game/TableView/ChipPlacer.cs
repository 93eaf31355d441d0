using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Shows the chips on the table: the bets in front of the seats, the pot, and all flights of chips. This is only a display: the rules have already moved each
/// sum.
/// </summary>
public sealed partial class ChipPlacer : Component
{
    private const int Seats = 5;

    /// <summary>Enough for a high stack in front of each seat and one in the pot.</summary>
    private const int ChipsInPool = (Seats + 1) * MostChips;

    private readonly List<Chip>[] playersChips = [.. Enumerable.Range(0, Seats).Select(static _ => new List<Chip>())];
    private readonly List<Chip> potChips = [];
    private int lastAmount;

    /// <summary>Whether no chip is falling onto a stack. Chips that fly to a player don't count.</summary>
    public static bool AreAllChipsIdle => chipsMoving == 0;

    /// <summary>The number of chips that are falling onto a stack.</summary>
    public static int chipsMoving => Chip.chipsMoving;

    /// <summary>The template of the chip.</summary>
    public Template chipPrefab { get; set; } = null!;

    /// <summary>The pot's place on the table.</summary>
    public SceneObject potPosition { get; set; } = null!;

    /// <summary>The place to which the rake flies.</summary>
    public SceneObject dealerRakedChipsPosition { get; set; } = null!;

    private static GameController Game => GameController.Instance;

    public void ClearAllPlayersChips()
    {
        foreach (var chips in playersChips) PutAway(chips);
    }

    protected override void OnCreate()
    {
        this.Hear(NotificationType.PaidBlind, OnPaidIn);
        this.Hear(NotificationType.UpdateChipsInFrontOfCurrentPlayer, OnPaidIn);
        this.Hear(NotificationType.UpdateChipsInFrontOfAllPlayers, OnUpdateChipsInFrontOfAllPlayers);
        this.Hear(NotificationType.PlayerFolded, OnPlayerFolded);
        this.Hear(NotificationType.BettingRoundOver, OnBettingRoundOver);
        this.Hear(NotificationType.PlayerCollectedMoneyFromPot, OnPlayerCollectedMoneyFromPot);
        this.Hear(NotificationType.PlayerTakeBackMoneyFromPot, OnPlayerTakeBackMoneyFromPot);
        this.Hear(NotificationType.StealChips, OnStealChips);
        this.Hear(NotificationType.RakedChips, OnRakedChips);
        this.Hear(NotificationType.ReceivedGameStateFromNetwork, OnReceivedGameState);
        // Chips of the last hand's pot may be left if this client was disconnected while the pot was paid.
        this.Hear(NotificationType.MatchStart, _ => ClearPotChips(null));
        this.Hear(NotificationType.KillTable, OnKillTable);
        DebugViewManager.AddPage(OnDebugView, this);
    }

    private static void PutAway(List<Chip> chips)
    {
        foreach (var chip in chips) chip.Despawn();
        chips.Clear();
    }

    private static Vector3 PlaceOf(Player player) => player.Avatar.chipPlacement.Position;

    private void OnPaidIn(Notification note)
    {
        PlaceChipsOf(Game.Table[(int)note.data!]);
        SimpleSoundManager.Play(CommonSounds.CHIPS_CALL);
    }

    private void OnUpdateChipsInFrontOfAllPlayers(Notification note)
    {
        foreach (var player in Game.Table) PlaceChipsOf(player);
    }

    private void OnPlayerFolded(Notification note) => Game.avatars[(int)note.data!].Folded();

    private void OnBettingRoundOver(Notification note) => MoveAllPlayersChipsToPot(() => UpdateChipsInPot());

    private void OnPlayerCollectedMoneyFromPot(Notification note)
    {
        PayOut((Player.CollectedFromPotInfo)note.data!);
        SimpleSoundManager.Play(CommonSounds.CHIPS_THROWN);
    }

    private void OnPlayerTakeBackMoneyFromPot(Notification note)
    {
        var info = (Player.CollectedFromPotInfo)note.data!;
        Throw(potPosition.Position, info.amounts[0], chips =>
        {
            MoveChipsToPlayer(chips, info.players[0]);
            SimpleSoundManager.Play(CommonSounds.CHIPS_CALL);
            Game.UpdatePotAndMonies();
        });
    }

    private void OnStealChips(Notification note)
    {
        var info = (Player.CollectedFromPlayerInfo)note.data!;
        Throw(PlaceOf(info.srcPlayer), info.amount, chips =>
        {
            if (info.destPlayer is not null)
            {
                MoveChipsToPlayer(chips, info.destPlayer);
                UpdateChipsInPot();
            }
            else
            {
                playersChips[info.srcPlayer.localSeatIndex].AddRange(chips);
                MoveChipsToPot(info.srcPlayer.localSeatIndex, () => UpdateChipsInPot());
            }

            SimpleSoundManager.Play(CommonSounds.CHIPS_CALL);
            Game.UpdatePotAndMonies();
        });
    }

    private void OnRakedChips(Notification note) =>
        Throw(potPosition.Position, (int)note.data!, chips => MoveChipsToPosition(chips, dealerRakedChipsPosition.Position));

    /// <summary>Updates the pot's chips when the master client's table state arrives.</summary>
    private void OnReceivedGameState(Notification note) =>
        UpdateChipsInPot(Game.Table.getPot().Amount - Game.Table.Sum(static player => player.amountAddedToPotThisBettingRound));

    private void OnKillTable(Notification note)
    {
        StopRoutines();
        seatsSliding = lastAmount = potPlaces = 0;
        ClearAllPlayersChips();
        PutAway(potChips);
        // Chips in flight belong to no stack.
        var flying = new List<Chip>();
        Object.CollectAll(flying, below: true);
        PutAway(flying);
    }

    private void OnDebugView()
    {
        if (!World.Gui.Button("Test Pot Chips Animation") || Game.pokerTable is null) return;
        MoveChipsToPlayer([.. potChips], Game.LocalPlayer);
        potChips.Clear();
    }
}
