namespace Holdem;

/// <content>The player's action cards: those in the hand, and the deployed secret cards.</content>
public sealed partial class Player
{
    private const float JailPitchVariation = 0.1f;

    /// <summary>The action cards in the player's hand, in the order in which they were dealt, which is the same on all clients.</summary>
    public readonly List<ActionCard> actionCards = [];

    /// <summary>The secret cards that the player has deployed, in their order.</summary>
    public readonly List<SecretCard> deployedSecretCards = [];

    /// <summary>The number of cards dealt for this hand that have no view yet.</summary>
    public byte numActionCardsAddedForNewHand;

    /// <summary>The kinds of action cards that the player owns.</summary>
    public byte[] actionCardsCollection;

    /// <summary>Pots to win until the hero's ability is charged.</summary>
    public byte HandsLeftToWinToRechargeAbility;

    private bool cannotUseActionCardsForBettingRound;

    /// <summary>Whether Granny Pearl's ability protects the player, at most until the next hand.</summary>
    public bool HasDeployedGrannyAbility
    {
        get;
        set
        {
            field = value;
            Avatar.ShowScarf(value);
        }
    }

    public bool HasRoomForActionCard => actionCards.Count < GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND;

    /// <summary>The action cards in the hand, followed by the deployed secret cards.</summary>
    public IEnumerable<ActionCard> AllActionCards => actionCards.Concat(deployedSecretCards);

    public HeroBaseAbility? Ability => Avatar.abilityButton.Ability;

    /// <summary>Whether the player is in jail, and can use neither action cards nor the hero's ability.</summary>
    public bool CannotUseActionCardsForBettingRound
    {
        get => cannotUseActionCardsForBettingRound;
        set
        {
            cannotUseActionCardsForBettingRound = value;
            Avatar.ShowInJail(value);
            if (value) SimpleSoundManager.Play(CommonSounds.JAILED)?.SetRandomPitch(JailPitchVariation);
        }
    }

    public void AddActionCard(ActionCard card)
    {
        card.LocalSeatIndex = localSeatIndex;
        actionCards.Add(card);
    }

    public void RemoveActionCard(ActionCard card)
    {
        actionCards.Remove(card);
        if (card is SecretCard secretCard) deployedSecretCards.Remove(secretCard);
    }

    /// <summary>Removes the last cards if the hand has too many. A card that is being played doesn't count, as it is about to leave the hand.</summary>
    /// <returns>The removed cards.</returns>
    public List<ActionCard> DropActionCardsWithoutRoom()
    {
        var room = GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND + actionCards.Count(static card => card.IsAtWork);
        var kept = Math.Min(actionCards.Count, room);
        var dropped = actionCards.GetRange(kept, actionCards.Count - kept);
        actionCards.RemoveRange(kept, dropped.Count);
        return dropped;
    }

    /// <summary>Swaps two cards in the player's fan, only on the screen: rules and commands use the order dealt.</summary>
    public void SwapActionCards(int index1, int index2)
    {
        var fan = Avatar.tableCustomDeck.GetFan();
        // One of the cards may still be on its way into the fan.
        if (Math.Max(index1, index2) < fan.Count) fan.SwapCards(index1, index2, swapVisually: true);
    }

    /// <summary>Returns the card or ability that denies the next card aimed at this player; null for none.</summary>
    public ICardDenier? GetADeployedCardDenier()
    {
        if (!HasDeployedGrannyAbility) return deployedSecretCards.Find(static card => card is ICardDenier && !card.isConsumed) as ICardDenier;
        HxDebug.Assert(Ability is ICardDenier, "This is not a Granny ability!");
        return (ICardDenier)Ability;
    }

    public T? GetDeployedSceretCard<T>()
        where T : SecretCard => (T?)deployedSecretCards.Find(static card => card is T && !card.isConsumed);

    public LuckyCharms? GetDeployedLuckyCharms() => GetDeployedSceretCard<LuckyCharms>();

    public Taunt? GetDeployedTaunt() => GetDeployedSceretCard<Taunt>();

    public bool HasAlreadyDeployedThisSecretCard(ActionCard card) => deployedSecretCards.Exists(deployed => deployed.Type == card.Type);

    public bool HasAlreadyDeployedSecretCard<T>()
        where T : SecretCard => deployedSecretCards.Exists(static card => card is T);

    public void DecrementHandsLeftToWinToRechargeAbility(int num)
    {
        HandsLeftToWinToRechargeAbility = (byte)Math.Max(HandsLeftToWinToRechargeAbility - num, 0);
        Avatar.abilityButton.UpdateState(withAnimation: true);
    }

    public void ResetHandsLeftToWinToRechargeAbility()
    {
        HandsLeftToWinToRechargeAbility = IsPlaying ? HeroAbilityData.Get((Hero)heroIndex).handsToRecharge : (byte)0;
        Avatar.abilityButton.UpdateState(withAnimation: true);
    }
}
