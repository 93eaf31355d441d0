/*
 * Holds a snapshot of a player, which Player.GetState fills and Player.Restore applies. Write
 * turns it into a plain run of bytes without field names, and Read takes the values back by
 * position, so a new or moved field must change in both at the same place. Read also checks values
 * on which Restore relies. Matches compares a local snapshot with the master client's and stops at
 * the first difference. The table type isn't in the bytes, though the layout depends on it: both
 * clients must already agree on it.
 */
using Faceoff.Online.Protocol.Rooms;

namespace Holdem;

/// <summary>The data of one player in the table state that the master client sends.</summary>
internal sealed record PlayerState
{
    /// <summary>
    /// The seat index if there is no room. Matches doesn't compare it.
    /// </summary>
    public int ActorId { get; init; }
    /// <summary>
    /// Hero.UNKNOWN marks an empty seat.
    /// </summary>
    public byte HeroIndex { get; init; }
    /// <summary>
    /// An index for ActionCardsCustomBack.GetType. 0 also stands for a player whose back is Null.
    /// </summary>
    public int ActionCardBack { get; init; }
    public required HandState HoleCards { get; init; }
    /// <summary>
    /// In the player's order, which matters: Matches compares the kinds index by index.
    /// </summary>
    public required ActionCardState[] ActionCards { get; init; }
    public required string Name { get; init; }
    public int ChipStack { get; init; }
    public int AmountInPot { get; init; }
    public int AmountStolenInPot { get; init; }
    public bool IsFolded { get; init; }
    /// <summary>
    /// The stack at the start of the hand, as Player.Reset copies ChipStack to it.
    /// </summary>
    public int InitialStack { get; init; }
    public bool IsBusted { get; init; }
    /// <summary>
    /// Matches ignores this for a folded or busted player. It can use the local flags for that, as
    /// it has compared both with the remote ones before.
    /// </summary>
    public bool IsWaitingForTurn { get; init; }
    /// <summary>
    /// Each card must be of a secret kind, as Player.Restore casts it to SecretCard.
    /// </summary>
    public required ActionCardState[] DeployedSecretCards { get; init; }
    /// <summary>
    /// In seconds; 0 unless it is this player's turn.
    /// </summary>
    public float TurnTimeLeft { get; init; }
    /// <summary>
    /// Carries the player's cannotUseActionCardsForBettingRound under another name.
    /// </summary>
    public bool IsInJail { get; init; }

    /// <summary>In a Sit&amp;Go, the kinds of the remaining action cards, in order. In a cash game, the kinds of all cards in the shuffle bag.</summary>
    public required byte[] ActionCardsToCome { get; init; }

    /// <summary>The position in the shuffle bag of action cards; null in a Sit&amp;Go.</summary>
    public int? BagPosition { get; init; }

    /// <summary>
    /// From 0 to 10, the same limit as in the setter of Player.ShotsLeft.
    /// </summary>
    public byte ShotsLeft { get; init; }
    public byte NumActionCardsAddedForNewHand { get; init; }
    public int AmountAddedToPotThisBettingRound { get; init; }
    public byte HandsLeftToWinToRechargeAbility { get; init; }
    public bool HasDeployedGrannyAbility { get; init; }
    public int BigBlindsToAddNextHand { get; init; }
    public required byte[] ActionCardsCollection { get; init; }
    public bool IsSittingOut { get; init; }
    /// <summary>
    /// Whole seconds, without the fraction that the player's time bank has.
    /// </summary>
    public int TimeBankLeft { get; init; }
    public int NumberOfTimeOuts { get; init; }

    /// <summary>
    /// Reads what Write has written. Call it only when the current table type is known: in a cash
    /// game four bytes for the bag position follow the cards to come, in a Sit&amp;Go none. With
    /// the wrong type, each later value would be read from the wrong place.
    /// </summary>
    public static PlayerState Read(StateReader reader)
    {
        // The order of the initialisers is the order of the bytes: don't change it.
        var state = new PlayerState
        {
            ActorId = reader.ReadInt32(),
            HeroIndex = reader.ReadByte(),
            ActionCardBack = reader.Int(0, ActionCardsCustomBack.TotalBackCount() - 1),
            HoleCards = HandState.Read(reader, isCommunityHand: false),
            ActionCards = reader.List(ActionCardState.Read),
            Name = RoomPlayer.NameOf(reader.ReadString()),
            ChipStack = reader.Chips(),
            AmountInPot = reader.Chips(),
            AmountStolenInPot = reader.Chips(),
            IsFolded = reader.ReadBoolean(),
            InitialStack = reader.Chips(),
            IsBusted = reader.ReadBoolean(),
            IsWaitingForTurn = reader.ReadBoolean(),
            DeployedSecretCards = reader.List(ActionCardState.Read),
            TurnTimeLeft = reader.ReadSingle(),
            IsInJail = reader.ReadBoolean(),
            ActionCardsToCome = reader.Kinds(reader.Int(0, byte.MaxValue * byte.MaxValue)),
            BagPosition = IsSitAndGo ? null : reader.ReadInt32(),
            ShotsLeft = reader.Byte(0, 10),
            NumActionCardsAddedForNewHand = reader.ReadByte(),
            AmountAddedToPotThisBettingRound = reader.Chips(),
            HandsLeftToWinToRechargeAbility = reader.ReadByte(),
            HasDeployedGrannyAbility = reader.ReadBoolean(),
            BigBlindsToAddNextHand = reader.Chips(),
            ActionCardsCollection = reader.Kinds(reader.ReadByte()),
            IsSittingOut = reader.ReadBoolean(),
            TimeBankLeft = reader.ReadInt32(),
            NumberOfTimeOuts = reader.Chips(),
        };
        // Only a real hero or the mark of an empty seat passes; the numbers from Hero.MAX on are
        // refused, except for UNKNOWN.
        reader.Require(state.HeroIndex is < (byte)Hero.MAX or (byte)Hero.UNKNOWN, "hero");
        // NaN and infinity are valid bytes for a float, and NaN would get past the cap in
        // Player.Restore.
        reader.Require(float.IsFinite(state.TurnTimeLeft), "time");
        // A bag of 40 cards allows positions from -1 to 39. For an empty bag, Math.Max raises the
        // limit to 1, so that -1 and 0 pass. A Sit&Go has no position to check.
        reader.Require(state.BagPosition is null || (state.BagPosition >= -1 && state.BagPosition < Math.Max(state.ActionCardsToCome.Length, 1)), "bag");
        // Refuses other cards here, before the cast to SecretCard in Player.Restore can fail on
        // them.
        reader.Require(Array.TrueForAll(state.DeployedSecretCards, static card => ActionCard.IsSecret(card.Kind)), "secret cards");
        return state;
    }

    /// <summary>
    /// The order and the width of each value must be the same as in Read, including the widths of
    /// the counts.
    /// </summary>
    public void Write(BinaryWriter writer)
    {
        writer.Write(ActorId);
        writer.Write(HeroIndex);
        writer.Write(ActionCardBack);
        HoleCards.Write(writer);
        WriteCards(ActionCards);
        writer.Write(Name);
        writer.Write(ChipStack);
        writer.Write(AmountInPot);
        writer.Write(AmountStolenInPot);
        writer.Write(IsFolded);
        writer.Write(InitialStack);
        writer.Write(IsBusted);
        writer.Write(IsWaitingForTurn);
        WriteCards(DeployedSecretCards);
        writer.Write(TurnTimeLeft);
        writer.Write(IsInJail);
        // BinaryWriter writes a byte array without its length, so the count goes first. It is an
        // int, as a cash game's bag can be longer than one byte can count: Read accepts up to 255
        // * 255 = 65025 cards.
        writer.Write(ActionCardsToCome.Length);
        writer.Write(ActionCardsToCome);
        // Nothing marks a missing position in the bytes. Read decides by the table type whether to
        // expect one, so this must be null in a Sit&Go and only there, as PlayerDeck.BagPosition
        // ensures.
        if (BagPosition is { } position) writer.Write(position);
        writer.Write(ShotsLeft);
        writer.Write(NumActionCardsAddedForNewHand);
        writer.Write(AmountAddedToPotThisBettingRound);
        writer.Write(HandsLeftToWinToRechargeAbility);
        writer.Write(HasDeployedGrannyAbility);
        writer.Write(BigBlindsToAddNextHand);
        // Unlike the count of the cards to come, this one is a single byte, so the collection can
        // have 255 cards at most.
        writer.Write((byte)ActionCardsCollection.Length);
        writer.Write(ActionCardsCollection);
        writer.Write(IsSittingOut);
        writer.Write(TimeBankLeft);
        writer.Write(NumberOfTimeOuts);

        void WriteCards(ActionCardState[] cards)
        {
            // One byte for the count limits each list to 255 cards. Read gets both lists back
            // through reader.List.
            writer.Write((byte)cards.Length);
            foreach (var card in cards) card.Write(writer);
        }
    }

    /// <summary>
    /// Compares a player on this client with the same player on the master client. Ignores times and chips bought for the next hand, which may differ.
    /// </summary>
    public bool Matches(PlayerState remote) =>
        StateCheck.Same(HeroIndex, remote.HeroIndex, "Hero Id mismatch {0} vs {1}") &&
        StateCheck.Same(ActionCardBack, remote.ActionCardBack, "Action Card Back mismatch {0} vs {1}") &&
        StateCheck.Within(HoleCards.Matches(remote.HoleCards), "Player hole cards mismatch") &&
        StateCheck.Same(ActionCards.Length, remote.ActionCards.Length, "Player action cards count mismatch {0} vs {1}") &&
        StateCheck.SameItems(ActionCards, remote.ActionCards, "Player action card index {2} mismatch {0} vs {1}", IsSameKind) &&
        StateCheck.Same(Name, remote.Name, "Player name mismatch {0} vs {1}") &&
        StateCheck.Same(ChipStack, remote.ChipStack, "Player chipstack mismatch {0} vs {1}") &&
        StateCheck.Same(AmountInPot, remote.AmountInPot, "Player amount in pot mismatch {0} vs {1}") &&
        StateCheck.Same(AmountStolenInPot, remote.AmountStolenInPot, "Player amount stolen in pot mismatch {0} vs {1}") &&
        StateCheck.Same(IsFolded, remote.IsFolded, "Player folded status mismatch {0}") &&
        StateCheck.Same(InitialStack, remote.InitialStack, "Player initial stack mismatch {0} vs {1}") &&
        StateCheck.Same(IsBusted, remote.IsBusted, "Player busted state mismatch {0}") &&
        (IsOutOfHand || StateCheck.Same(IsWaitingForTurn, remote.IsWaitingForTurn, "Player is waiting for turn mismatch {0}")) &&
        StateCheck.Same(DeployedSecretCards.Length, remote.DeployedSecretCards.Length, "Player deployed secret cards count mismatch {0} vs {1}") &&
        StateCheck.SameItems(DeployedSecretCards, remote.DeployedSecretCards, "Player depoyed secret card index {2} mismatch {0} vs {1}", IsSameKind) &&
        StateCheck.Same(IsInJail, remote.IsInJail, "Player cannotUseActionCardsForBettingRound mismatch {0} vs {1}") &&
        HasSameCardsToCome(remote) &&
        StateCheck.Same(ShotsLeft, remote.ShotsLeft, "Player shotsLeft mismatch {0} vs {1}") &&
        StateCheck.Same(
            NumActionCardsAddedForNewHand, remote.NumActionCardsAddedForNewHand, "Player numActionCardsAddedForNewHand mismatch {0} vs {1}") &&
        StateCheck.Same(
            AmountAddedToPotThisBettingRound, remote.AmountAddedToPotThisBettingRound, "Player amountThisBettingRound mismatch {0} vs {1}") &&
        StateCheck.Same(
            HandsLeftToWinToRechargeAbility, remote.HandsLeftToWinToRechargeAbility, "Player handsLeftToRechargeAbility mismatch {0} vs {1}") &&
        StateCheck.Same(HasDeployedGrannyAbility, remote.HasDeployedGrannyAbility, "Player hasDeployedGrannyAbility mismatch {0} vs {1}") &&
        StateCheck.Same(
            ActionCardsCollection.Length, remote.ActionCardsCollection.Length, "num action cards in collection mismatch {0} vs {1}") &&
        StateCheck.SameItems(
            ActionCardsCollection, remote.ActionCardsCollection, "mismatch in contents of action cards collection at index {2}") &&
        StateCheck.Same(IsSittingOut, remote.IsSittingOut, "mismatch in is sitting out {0} vs {1}") &&
        StateCheck.Same(NumberOfTimeOuts, remote.NumberOfTimeOuts, "mismatch in Number of Time outs: Local: {0} vs Remote: {1}");

    /// <summary>Whether the player has no more turns in this hand.</summary>
    private bool IsOutOfHand => IsFolded || IsBusted;

    /// <summary>
    /// Must stay the same condition as PlayerDeck.IsPlayedOnce, which decides on the sending client
    /// whether there is a bag position.
    /// </summary>
    private static bool IsSitAndGo => GameController.Instance.CurrentTableType == TableType.SitAndGo;

    /// <summary>
    /// Two cards of the same kind count as equal here even if the rest of their state differs.
    /// Matches compares the lengths of the lists first, so the items are compared only for lists of
    /// equal length.
    /// </summary>
    private static bool IsSameKind(ActionCardState a, ActionCardState b) => a.Kind == b.Kind;

    /// <summary>Compares the remaining action cards: in a Sit&amp;Go their kinds and order, in a cash game only the number.</summary>
    private bool HasSameCardsToCome(PlayerState remote) => BagPosition is not null
        ? StateCheck.Same(
            ActionCardsToCome.Length, remote.ActionCardsToCome.Length, "Player actionCardPlayerDeckShuffleBag length mismatch {0} vs {1}")
        : StateCheck.Same(
            ActionCardsToCome.Length, remote.ActionCardsToCome.Length, "Player nonRepeatingShuffledActionCards length mismatch {0} vs {1}") &&
          StateCheck.SameItems(ActionCardsToCome, remote.ActionCardsToCome, "Player nonRepeatingShuffledActionCards mismatch at {2}");
}
