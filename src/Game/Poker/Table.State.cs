using Faceoff.Utils.EnumHelpers;

namespace Holdem;

/// <content>The table state that is sent to the other clients, which compare it with their own or replace theirs by it.</content>
public sealed partial class Table
{
    /// <summary>Serialises the table for the other clients, without card effects.</summary>
    public byte[] SerializeForNetwork()
    {
        var bytes = GetState().ToBytes();
        HxDebug.LogSF("Size of serialized table: {0}", bytes.Length);
        return bytes;
    }

    /// <summary>Serialises the effects of action cards. Messages contain them after the table state.</summary>
    public byte[] SerializeCardEffects() => GetEffects().ToBytes();

    /// <summary>Returns the number of the last move before a table state was serialised.</summary>
    public static int MoveOf(byte[] state) => state.Length > 0 ? state[0] : 0;

    /// <summary>
    /// Replaces this table by the master client's, unless that is damaged or contradicts what this client knows. A contradiction also sets
    /// <see cref="IsInDoubt"/>: the player should leave the table.
    /// </summary>
    /// <param name="bytes">The table state.</param>
    /// <param name="beginsHand">Whether a new hand begins with this state, so that the pot counts as empty.</param>
    public bool DeserializeFromNetwork(byte[] bytes, bool beginsHand = false)
    {
        if (!TryRead(bytes, out var state)) return false;
        if (beginsHand) state = state with { AmountInPot = 0 };
        IsInDoubt = !CanBecome(state);
        if (IsInDoubt) return false;
        var isNewHand = state.HandsPlayed != roundCounter;
        Restore(state);
        if (isNewHand) Ledger.OpenPage();
        Ledger.OnAgreed();
        NotificationCenter.Post(NotificationType.ReceivedGameStateFromNetwork);
        if (AreHoldemCardsFrozen) NotificationCenter.Post(NotificationType.FrozenHoldemCards);
        NotificationCenter.Post(NotificationType.UpdateChipsInFrontOfAllPlayers);
        return true;
    }

    /// <summary>Whether this table equals the master client's. The first difference is logged.</summary>
    public bool CheckTableState(byte[] bytes)
    {
        if (!TryRead(bytes, out var state) || !GetState().Matches(state)) return false;
        HxDebug.Log("TABLE STATE OK");
        Ledger.OnAgreed();
        return true;
    }

    /// <summary>Returns the actor id of the player who holds a card; -1 for none.</summary>
    internal int OwnerOf(CardBase card) => card.LocalSeatIndex < 0 ? -1 : players[card.LocalSeatIndex].ActorId;

    /// <summary>Returns the seat index of an actor id; -1 for none.</summary>
    internal int SeatOf(int actorId) => actorId == -1 ? -1 : GetPlayerWithActorId(actorId)?.localSeatIndex ?? -1;

    private bool TryRead(byte[] bytes, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out TableRecord? state)
    {
        state = null;
        try
        {
            state = TableRecord.Read(bytes, players.Count);
        }
        catch (Exception exception) when (StateReader.IsRefusal(exception))
        {
            HxDebug.LogErrorSF("Refused a table state of {0} bytes: {1}", bytes.Length, exception.Message);
        }

        return state is not null;
    }

    private TableRecord GetState() => new()
    {
        MoveCount = moveCount,
        Board = HandState.Of(tableHand, this, isCommunityHand: true),
        Players = [.. players.Select(static player => player.GetState())],
        Deck = [.. deck.Cards.Select(card => CardState.Of(card, this))],
        ActionDeck = [.. actionDeck.Cards.Select(card => ActionCardState.Of(card, this))],
        RoundCounter = unchecked((byte)roundCounter),
        AmountInPot = mainPot.Amount,
        AmountToCall = mainPot.amountToCall,
        PlayersInPot = [.. mainPot.getPlayersInPot().Select(static player => player.ActorId)],
        CurrentPlayer = players[currentSeatIndex].ActorId,
        Dealer = players[DealerPosition].ActorId,
        SmallBlind = new(SmallBlindAmount, (byte)SmallBlindPos),
        BigBlind = new(BigBlindAmount, (byte)BigBlindPos),
        LastPlayerWhoMadeBet = lastPlayerIdWhoMadeBet,
        StartShots = startShots,
        BigBlindIndex = bigBlindIndex,
        HandsPlayed = roundCounter,
        Effects = GetEffects(),
    };

    private CardEffects GetEffects() => new(
        _areHoldemCardsFrozen, GameController.Instance.lastUsedActionCard?.Type ?? CardType.MAX,
        [.. players.OrderBy(static player => player.ActorId).Select(static player => player.GetEffects())]);

    private void Restore(TableRecord state)
    {
        // Keep the local card effects if the state has none, as at the start of a hand.
        var effects = state.Effects ?? GetEffects();
        Seat(state.Players);
        moveCount = state.MoveCount;
        state.Board.ApplyTo(tableHand, this);
        foreach (var player in state.Players) players.Find(seat => seat.ActorId == player.ActorId)!.Restore(player);
        deck.Restore(state.Deck.Select(card => card.ToCard(this)));
        actionDeck.Restore(state.ActionDeck.Select(card => card.ToCard(this)));
        roundCounter = state.HandsPlayed;
        mainPot.Clear();
        mainPot.Amount = state.AmountInPot;
        mainPot.amountToCall = state.AmountToCall;
        mainPot.getPlayersInPot().AddRange(players.Where(player => state.PlayersInPot.Contains(player.ActorId)));
        sidePots.Clear();
        CurrentSeatIndex = players.FindIndex(player => player.ActorId == state.CurrentPlayer) is >= 0 and var current ? current : currentSeatIndex;
        DealerPosition = players.FindIndex(player => player.ActorId == state.Dealer) is >= 0 and var dealer ? dealer : DealerPosition;
        (mainPot.SmallBlind, SmallBlindPos) = (state.SmallBlind.Amount, SeatOf(state.Players[state.SmallBlind.Position].ActorId));
        (mainPot.BigBlind, BigBlindPos) = (state.BigBlind.Amount, SeatOf(state.Players[state.BigBlind.Position].ActorId));
        lastPlayerIdWhoMadeBet = state.LastPlayerWhoMadeBet;
        startShots = state.StartShots;
        bigBlindIndex = state.BigBlindIndex;
        _areHoldemCardsFrozen = effects.AreCardsNailedDown;
        foreach (var seat in effects.Seats) players.Find(player => player.ActorId == seat.ActorId)?.Restore(seat);
        GameController.Instance.lastUsedActionCard = effects.LastUsedCard == CardType.MAX ? null : ActionCard.CreateCard(effects.LastUsedCard);
        isProtectionTold = allInProtected;
    }

    /// <summary>Arranges the players as they sit at the master client's table, and creates players that are new.</summary>
    private void Seat(PlayerState[] seatsOfWriter)
    {
        var here = players.ToDictionary(static player => player.ActorId);
        // Look up the local player in the received table, as a change of the master client may have reordered the room's seat list.
        var local = Array.FindIndex(seatsOfWriter, player => player.ActorId == players[0].ActorId);
        for (var i = 0; i < seatsOfWriter.Length; i++)
        {
            var seat = local < 0
                ? GameController.Instance.ConvertMasterClientPlayerIdToLocalTable(i)
                : (i + seatsOfWriter.Length - local) % seatsOfWriter.Length;
            if (!here.TryGetValue(seatsOfWriter[i].ActorId, out var player))
            {
                player = new() { IsSitOutRequest = players[seat].IsSitOutRequest };
                player.SetPokerTable(this);
                player.SetActorId(seatsOfWriter[i].ActorId);
                // Level and icon are not part of the state, but properties of a human in the room.
                var known = MultiplayerManager.Instance.PlayerWithActorId(seatsOfWriter[i].ActorId)?.Properties;
                if (known?.GetValueOrDefault(EnumSub.player.Level) is int level) player.Level = level;
                if (known?.GetValueOrDefault(EnumSub.player.Icon) is int icon) player.IconIndex = icon;
            }

            player.localSeatIndex = seat;
            players[seat] = player;
        }
    }
}
