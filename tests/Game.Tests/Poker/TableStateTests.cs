using System.Reflection;
using Faceoff.GameCore.Tests;

namespace Holdem.Tests;

/// <summary>The table state that clients send each other: its bytes, how they are read, and what happens to damaged ones.</summary>
public sealed class TableStateTests : TableRun
{
    /// <summary>The expected bytes are written by hand, as a fault that reader and writer share would not show otherwise.</summary>
    [Fact]
    public void A_table_travels_in_these_bytes()
    {
        Seat(CashTable, 1000, 1000);
        Table.moveCount = 7;
        Table.getCommunityCards().Add(Card.Create("2S"));
        Table.getCommunityCards().Add(new Card(3, 1, null, isBurnt: true, faceUp: false));
        Table.ShowNextCard();
        Table.GetDeck().Override(["QH"]);
        (Table.DealerPosition, Pot.amountToCall) = (1, 50);
        Pot.AddPlayer(Table[0]);
        var player = Table[0];
        (player.AmountInPot, player.amountAddedToPotThisBettingRound, player.isWaitingForTurn) = (50, 50, true);
        (player.ShotsLeft, player.numActionCardsAddedForNewHand, player.HandsLeftToWinToRechargeAbility) = (10, 1, 2);
        player.actionCardsCollection = [3, 5];
        player.AddHoleCard(Card.Create("AS"));
        player.AddActionCard(ActionCard.CreateCard(CardType.Tell)!);
        player.actionCards[0].isAvailable = true;
        player.Deck.PrepareDeckForHand([(byte)CardType.ExplosiveBarrel, (byte)CardType.Persuader]);

        string[] expected =
        [
            "07", // moves
            "02 01  02 04 00 FFFFFFFF  03 01 01 FFFFFFFF  00", // board: two cards, one open, one burnt, no value
            "02", // seats
            "00000000 00 00000000", // player A: actor, hero, card back
            "01  0E 04 00 00000000  00", // the ace of spades in hand
            "01  03 01 00000000", // an action card that can be played
            "01 41 E8030000 32000000 00000000 00 E8030000 00 01 00", // name, stack, in the pot, stolen, folded, first stack, busted, to act, secret cards
            "000000C0 00", // turn time left: 0 minus the 2 seconds that only the master client's clock adds; not in jail
            "02000000 19 17 01000000", // the bag of cards to come, and the position in it
            "0A 01 32000000 02 00 00000000 02 03 05 00 3C000000 00000000", // shots ... collection, sitting out, time bank, missed turns
            "01000000 01 00000000  00 00  00  01 42 E8030000 00000000 00000000 00 E8030000 00 00 00  00000000 00", // player B: the same fields
            "00000000 FFFFFFFF  00 00 00000000 00 00 00000000 00 00 3C000000 00000000",
            "01  0C 03 00 FFFFFFFF", // deck
            "00", // action deck
            "00", // hands started
            "32000000 32000000 01 00000000", // pot, to call, who is in
            "00000000 01000000", // on turn, dealer
            "19000000 00  32000000 00", // blinds
            "FFFFFFFF 0A 00000000 00000000", // last bettor, shots at the start, step of the blinds, hands played
        ];
        Assert.Equal(string.Concat(expected).Replace(" ", ""), Convert.ToHexString(Table.SerializeForNetwork()));
    }

    [Fact]
    public void Every_client_finds_the_players_on_its_own_seats()
    {
        var state = PlayedTable();
        var payers = (Table[Table.SmallBlindPos].Name, Table[Table.BigBlindPos].Name);
        Seat(TestTable.CashGame(), 0, 0, 0);
        foreach (var (seat, player) in Table.Index()) player.SetActorId(((seat + 1) % 3) + 1);
        Table[1].Level = 17;
        Assert.False(Table.CheckTableState(state));
        TakeLines(LogLevel.Error);
        Assert.True(Table.DeserializeFromNetwork(state));
        Assert.Equal(["B", "C", "A"], Table.Select(static player => player.Name));
        Assert.Equal([2, 3, 1], Table.Select(static player => player.ActorId));
        Assert.Equal([0, 1, 2], Table.Select(static player => player.GetHoleCards().getCard(0).LocalSeatIndex));
        Assert.Equal([true, true, true, false, false], Enumerable.Range(0, 5).Select(index => Table.getCommunityCards().getCard(index).IsFaceUp));
        Assert.Equal((2, 17), (Table.DealerPosition, Table[1].Level));
        Assert.Equal(payers, (Table[Table.SmallBlindPos].Name, Table[Table.BigBlindPos].Name));
        Assert.True(Table.CheckTableState(state));
    }

    [Fact]
    public void The_first_difference_is_named()
    {
        var state = PlayedTable();
        Table.getCommunityCards().getCard(0).isBurnt = true;
        Table.DealerPosition = 1;
        Assert.True(Table.CheckTableState(state));
        Assert.Equal(["Dealer index mismatch 2 vs 1"], TakeLines(LogLevel.Error));
        Table[2].ChipStack--;
        Assert.False(Table.CheckTableState(state));
        Assert.Equal("Player chipstack mismatch 872 vs 873", TakeLines(LogLevel.Error)[0]);
    }

    /// <summary>If you add a value on which clients may disagree, add it to this list.</summary>
    /// <param name="bagPosition">The position in the bag of action cards; null in a tournament.</param>
    /// <param name="inBag">The properties of a bag of action cards in which clients may differ.</param>
    [Theory]
    [InlineData(0, "Players.ActionCardsToCome", "Players.BagPosition")]
    [InlineData(null)]
    public void Any_difference_counts_except_in_these_values(int? bagPosition, params string[] inBag)
    {
        PlayedTable();
        var state = TableRecord.Read([.. Table.SerializeForNetwork(), .. Table.SerializeCardEffects()], seats: 3);
        ActionCardState[] cards = [new(CardType.BearTrap, IsAvailable: true, Owner: 1)];
        state = state with
        {
            ActionDeck = cards,
            Players = Array.ConvertAll(state.Players, player => player with
            {
                HoleCards = player.HoleCards with { Value = [2] },
                ActionCards = cards,
                DeployedSecretCards = cards,
                ActionCardsToCome = [1],
                BagPosition = bagPosition,
                ActionCardsCollection = [1],
            }),
        };

        var overlooked = Changes(state).Where(change => state.Matches((TableRecord)change.Copy)).Select(static change => change.Name).Distinct().ToArray();
        TakeLines(LogLevel.Error);
        // These values needn't be compared, as they are the same in every table state that this table can read.
        string[] given = ["Players.Length", "Board.IsCommunityHand", "Players.HoleCards.IsCommunityHand"];
        Assert.Equal(
            [
                "Board.Cards.IsBurnt", "Board.Cards.Owner",
                "Players.HoleCards.Cards.IsBurnt", "Players.HoleCards.Cards.Owner", "Players.ActionCards.IsAvailable", "Players.ActionCards.Owner",
                "Players.DeployedSecretCards.IsAvailable", "Players.DeployedSecretCards.Owner", "Players.TurnTimeLeft", .. inBag,
                "Players.BigBlindsToAddNextHand", "Players.TimeBankLeft",
                "Deck.IsBurnt", "Deck.Owner", "ActionDeck.IsAvailable", "ActionDeck.Owner",
                "PlayersInPot", "Dealer", "SmallBlind.Position", "BigBlind.Position", "BigBlindIndex", "HandsPlayed",
            ],
            overlooked.Except(given));
    }

    [Fact]
    public void A_state_that_is_cut_short_is_refused_and_changes_nothing()
    {
        var state = PlayedTable();
        Table[0].ChipStack = 5;
        var before = Table.SerializeForNetwork();
        for (var length = 0; length < state.Length; length++)
        {
            Assert.False(Table.DeserializeFromNetwork(state[..length]));
            Assert.Single(TakeLines(LogLevel.Error));
        }

        Assert.False(Table.DeserializeFromNetwork([.. state, 0]));
        Assert.Single(TakeLines(LogLevel.Error));
        Assert.Equal(before, Table.SerializeForNetwork());
    }

    /// <summary>A later hand would divide by a big blind of 0, or compute a blind too high for an int.</summary>
    [Theory]
    [InlineData(18, 0)]
    [InlineData(8, int.MaxValue)]
    public void Blinds_that_break_a_later_hand_are_refused(int fromEnd, int value)
    {
        var state = PlayedTable();
        BitConverter.TryWriteBytes(state.AsSpan(state.Length - fromEnd), value);
        Assert.False(Table.DeserializeFromNetwork(state));
        Assert.Single(TakeLines(LogLevel.Error));
    }

    /// <summary>Wrong bytes are either refused, so that the old table stays, or they give a complete table.</summary>
    [Theory]
    [InlineData(5_000)]
    [InlineData(100_000, Explicit = true)]
    public void Random_bytes_never_leave_half_a_table(int times)
    {
        var state = PlayedTable();
        var random = new SeededRandom(3);
        var refused = 0;
        for (var i = 0; i < times; i++)
        {
            var bytes = (byte[])state.Clone();
            for (var changes = random.Next(1, 4); changes > 0; changes--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            if (Table.DeserializeFromNetwork(bytes))
            {
                Assert.True(Table.CheckTableState(bytes), string.Join('\n', TakeLines(LogLevel.Error)));
                // Return to the original table. The game may refuse this if the player would lose chips: then create a new table.
                if (!Table.DeserializeFromNetwork(state)) state = PlayedTable();
            }
            else
            {
                refused++;
                // The only error or warning in the log must say why the table state was refused.
                var reason = Assert.Single((string[])[.. TakeLines(LogLevel.Error), .. TakeLines(LogLevel.Warning)]);
                Assert.Matches("Refused a table state|can't be this one", reason);
                Assert.Equal(state, Table.SerializeForNetwork());
            }

            // The previous table's cards fly off.
            Play(2, 0.3);
            Lines.Clear();
        }

        Assert.InRange(refused, times / 4, times);
    }

    /// <summary>Returns copies of a value that each differ from it in one property, and that property's name.</summary>
    private static IEnumerable<(string Name, object Copy)> Changes(object? value, string name = "") => value switch
    {
        null or Array { Length: 0 } => [],
        bool flag => [(name, !flag)],
        string text => [(name, text + "!")],
        IConvertible number => [(name, Convert.ChangeType(number.ToInt32(null) + 1, number.GetTypeCode(), null))],
        Array list => Enumerable.Range(0, list.Length)
            .SelectMany(index => Changes(list.GetValue(index), name)
                .Select(change => (change.Name, CopyWith(list, copy => ((Array)copy).SetValue(change.Copy, index)))))
            .Prepend((name + ".Length", Array.CreateInstance(list.GetType().GetElementType()!, 0))),
        _ =>
            from property in value.GetType().GetProperties()
            where property.CanWrite
            from change in Changes(property.GetValue(value), $"{name}.{property.Name}".TrimStart('.'))
            select (change.Name, CopyWith(value, copy => property.SetValue(copy, change.Copy))),
    };

    private static object CopyWith(object value, Action<object> change)
    {
        var copy = typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.NonPublic | BindingFlags.Instance)!.Invoke(value, null)!;
        change(copy);
        return copy;
    }

    /// <summary>A table of three after the flop, as its master client A sends it.</summary>
    private byte[] PlayedTable()
    {
        Room.Stay.MoveTo(StayPhase.Looking);
        Room.Stay.MoveTo(StayPhase.Gathering);
        Seat(TestTable.CashGame(), 1000, 1000, 1000);
        StartHand();
        NextPlayer().RaiseTo(115, logAction: false);
        NextPlayer().Call(logAction: false);
        NextPlayer().Call(logAction: false);
        EndBettingRound();
        Table.CurrentSeatIndex = 1;
        var dealt = ActionCard.CreateCard(CardType.Brawl)!;
        dealt.isAvailable = true;
        Table[0].AddActionCard(dealt);
        return Table.SerializeForNetwork();
    }
}
