namespace Holdem;

/// <content>The seat's action cards: in the hand, and the secret ones that lie before it.</content>
public sealed partial class Player
{
    private const float JailPitchVariation = 0.1f;

    /// <summary>The seat's hand of action cards, in the order dealt, which is the same on all clients.</summary>
    public readonly List<ActionCard> actionCards = [];

    /// <summary>The secret cards the seat has laid down, the first one first.</summary>
    public readonly List<SecretCard> deployedSecretCards = [];

    /// <summary>Cards dealt for this hand that the seat's pile has still to show.</summary>
    public byte numActionCardsAddedForNewHand;

    /// <summary>The kinds the seat owns.</summary>
    public byte[] actionCardsCollection;

    /// <summary>The pots to win until the hero's ability is charged.</summary>
    public byte HandsLeftToWinToRechargeAbility;

    private bool cannotUseActionCardsForBettingRound;

    /// <summary>The hero's protection lies before the seat until the next hand.</summary>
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

    /// <summary>Those in the hand, and then the secret ones that lie there.</summary>
    public IEnumerable<ActionCard> AllActionCards => actionCards.Concat(deployedSecretCards);

    public HeroBaseAbility? Ability => Avatar.abilityButton.Ability;

    /// <summary>In jail: the seat can use neither cards nor its hero's ability.</summary>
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

    /// <summary>Gives up the latest cards for which a full hand has no room. One that is being played is on its way out.</summary>
    /// <returns>What has gone.</returns>
    public List<ActionCard> DropActionCardsWithoutRoom()
    {
        var room = GameConstants.MAXIMUM_ACTION_CARDS_IN_HAND + actionCards.Count(static card => card.IsAtWork);
        var kept = Math.Min(actionCards.Count, room);
        var dropped = actionCards.GetRange(kept, actionCards.Count - kept);
        actionCards.RemoveRange(kept, dropped.Count);
        return dropped;
    }

    /// <summary>Lets two cards change places in the seat's fan. Rules and commands go by the order dealt.</summary>
    public void SwapActionCards(int index1, int index2)
    {
        var fan = Avatar.tableCustomDeck.GetFan();
        // One of them may be on its way.
        if (Math.Max(index1, index2) < fan.Count) fan.SwapCards(index1, index2, swapVisually: true);
    }

    /// <summary>What swallows the next card or ability aimed at the seat, if anything does.</summary>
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
