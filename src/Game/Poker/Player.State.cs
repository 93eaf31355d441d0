/*
 * Moves a player between clients as a snapshot: GetState collects the values and Serialize writes
 * them, while Deserialize makes a new seat and lets Restore copy the received snapshot into it.
 * Restore refills the player's card lists instead of replacing them. Effects travel apart from
 * this, in CardEffects.OnSeat, and are matched to the action cards that the seat holds at that
 * moment, so the cards must be in place first.
 */
namespace Holdem;

/// <content>The player's part of the table state for other clients.</content>
public sealed partial class Player
{
    /// <summary>The most seconds that a turn can have left, with the extra time of all cards and dice.</summary>
    private const float LongestTurn = 150f;

    public void Serialize(BinaryWriter writer) => GetState().Write(writer);

    /// <summary>Reads a player that the master client has sent, for a seat of the table.</summary>
    /// <exception cref="InvalidDataException">The bytes are no player.</exception>
    public static Player Deserialize(byte[] bytes, Table table, int localSeatIndex)
    {
        using var reader = new StateReader(bytes);
        // The caller gives the seat index, as each client counts the seats from its own player. It
        // must be set before Restore, which finds the avatar by it and posts it with ShotsUpdated.
        var player = new Player { localSeatIndex = localSeatIndex };
        // Restore reads Table, which throws as long as the seat has none.
        player.SetPokerTable(table);
        player.Restore(PlayerState.Read(reader));
        return player;
    }

    internal PlayerState GetState()
    {
        var table = Table;
        // Only the current player has a turn time, sent without the master client's grace; the
        // others send 0. The cast cuts the time bank to whole seconds, so 12.9 is sent as 12. A
        // Null card back is sent as index 0.
        return new()
        {
            ActorId = ActorId,
            HeroIndex = heroIndex,
            ActionCardBack = actionCardBack == ActionCardsCustomBack.Type.Null ? 0 : ActionCardsCustomBack.GetBackTypeIndex(actionCardBack),
            HoleCards = HandState.Of(holeCards, table, isCommunityHand: false),
            ActionCards = [.. actionCards.Select(card => ActionCardState.Of(card, table))],
            Name = Name,
            ChipStack = ChipStack,
            AmountInPot = AmountInPot,
            AmountStolenInPot = amountStolenInPot,
            IsFolded = IsFolded,
            InitialStack = initialStack,
            IsBusted = isBusted,
            IsWaitingForTurn = isWaitingForTurn,
            DeployedSecretCards = [.. deployedSecretCards.Select(card => ActionCardState.Of(card, table))],
            TurnTimeLeft = this == GameController.Instance.CurrentPlayer ? Avatar.turnClock.TurnTimeLeft - TurnClock.MasterClientGrace : 0f,
            IsInJail = cannotUseActionCardsForBettingRound,
            ActionCardsToCome = Deck.Kinds,
            BagPosition = Deck.BagPosition,
            ShotsLeft = shotsLeft,
            NumActionCardsAddedForNewHand = numActionCardsAddedForNewHand,
            AmountAddedToPotThisBettingRound = amountAddedToPotThisBettingRound,
            HandsLeftToWinToRechargeAbility = HandsLeftToWinToRechargeAbility,
            HasDeployedGrannyAbility = HasDeployedGrannyAbility,
            BigBlindsToAddNextHand = TopUp.bigBlindsToAddNextHand,
            ActionCardsCollection = actionCardsCollection,
            IsSittingOut = _isSittingOut,
            TimeBankLeft = (int)disconnectionTimeBank.timeLeft,
            NumberOfTimeOuts = numberOfTimeOuts,
        };
    }

    /// <summary>Sets the player to the state that the master client has sent. Data that only this client knows doesn't change.</summary>
    internal void Restore(PlayerState state)
    {
        var table = Table;
        // SetAsBot also prepares the bot's mind, so it runs only on the master client and only if
        // the seat isn't a bot yet. Otherwise the id is enough. This must come before
        // actionCardsCollection is restored below, as SetAsBot can overwrite it.
        if (IsIdForABot(state.ActorId) && !IsBot && MultiplayerManager.Instance.IsMasterClient) SetAsBot(state.ActorId);
        else SetActorId(state.ActorId);
        heroIndex = state.HeroIndex;
        actionCardBack = ActionCardsCustomBack.GetType(state.ActionCardBack);
        state.HoleCards.ApplyTo(holeCards, table);
        // Keep this list object and only change its contents: Deck got the same list in the
        // constructor and searches it for kinds that the player already holds.
        actionCards.Clear();
        actionCards.AddRange(state.ActionCards.Select(card => card.ToCard(table)));
        Name = state.Name;
        Stack.Become(state.ChipStack);
        AmountInPot = state.AmountInPot;
        amountStolenInPot = state.AmountStolenInPot;
        IsFolded = state.IsFolded;
        initialStack = state.InitialStack;
        isBusted = state.IsBusted;
        isWaitingForTurn = state.IsWaitingForTurn;
        deployedSecretCards.Clear();
        // The cast relies on PlayerState.Read, which accepts only secret kinds in this list.
        deployedSecretCards.AddRange(state.DeployedSecretCards.Select(card => (SecretCard)card.ToCard(table)));
        // Caps the received time, so 900 seconds become 150. Math.Min would let NaN through, but
        // PlayerState.Read has refused it before.
        timeLeftFromNetwork = Math.Min(state.TurnTimeLeft, LongestTurn);
        CannotUseActionCardsForBettingRound = state.IsInJail;
        // The position selects the kind of deck: null restores the fixed order of a Sit&Go, and a
        // number restores a cash game's shuffle bag.
        Deck.Restore(state.ActionCardsToCome, state.BagPosition);
        // The property caps the value at 10 and tells listeners about the change, which the field
        // alone wouldn't do.
        ShotsLeft = state.ShotsLeft;
        numActionCardsAddedForNewHand = state.NumActionCardsAddedForNewHand;
        amountAddedToPotThisBettingRound = state.AmountAddedToPotThisBettingRound;
        HandsLeftToWinToRechargeAbility = state.HandsLeftToWinToRechargeAbility;
        HasDeployedGrannyAbility = state.HasDeployedGrannyAbility;
        TopUp.Restore(state.BigBlindsToAddNextHand);
        actionCardsCollection = state.ActionCardsCollection;
        IsSittingOut = state.IsSittingOut;
        disconnectionTimeBank.ForceSetTimeLeft(state.TimeBankLeft);
        numberOfTimeOuts = state.NumberOfTimeOuts;
    }

    internal CardEffects.OnSeat GetEffects() =>
        new(ActorId, alwaysShowNextCommunityCard, (sbyte)Avatar.spinPower.Boost, [.. AllActionCards.Select(CardEffects.OnCard.Of)]);

    internal void Restore(CardEffects.OnSeat effects)
    {
        alwaysShowNextCommunityCard = effects.SeesNextCards;
        if (Avatar.spinPower.Boost != effects.Luck) Avatar.spinPower.SetSpinPowerBoost(effects.Luck);
        // A copy, so that the removals below don't take cards from the player.
        var cards = AllActionCards.ToList();
        foreach (var effect in effects.Cards)
        {
            // Cards are matched by kind and not by position, so their order may differ. An effect
            // without a matching card is skipped.
            if (cards.Find(card => card.Type == effect.Kind) is not { } card) continue;
            effect.ApplyTo(card);
            // The player may have a second card of this kind. Remove the first one from the list, so that the next search finds the second.
            cards.Remove(card);
        }
    }
}
