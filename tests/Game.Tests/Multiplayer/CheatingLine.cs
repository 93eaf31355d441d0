/*
 * Wraps a room network so that the events a game sends can be falsified on their way out, while
 * received messages pass unchanged. Connection.Send decodes each message, and Bend turns one event
 * into none, one or several, which are sent in the order it yields them. Messages about chips to
 * take home are bent first; then, unless WordsPerLie is 0, come the two robberies and the random
 * lies, some of which repeat events kept in told. False tables are worked out from the static
 * GameController.Instance, so the cheat's game must be the current one while it sends.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;
using EventCode = Faceoff.GameCore.Multiplayer.MultiplayerManager.EventCode;

namespace Faceoff.GameCore.Tests.Multiplayer;

/// <summary>The connection of a game whose player cheats. Some of the game's messages arrive changed, again later, as another event, or not at all.</summary>
internal sealed class CheatingLine(IRoomNetwork network) : IRoomNetwork
{
    private const int MostKept = 60;
    private const int ChecksPerRobbery = 4;

    /// <summary>
    /// The events that carry a whole table: StartMatch has it bare, the other two behind a
    /// four-byte length.
    /// </summary>
    private static readonly EventCode[] Tables = [EventCode.StartMatch, EventCode.GameStateCheck, EventCode.ForceRestoreGameState];

    /// <summary>The cards that take chips from other players, or make them bet. Persuader only costs chips together with BearTrap.</summary>
    private static readonly CardType[] Weapons =
        [CardType.Snatch, CardType.FairPlay, CardType.GatlingGun, CardType.TarantulaJuice, CardType.BearTrap, CardType.Taunt, CardType.Persuader];

    /// <summary>
    /// Found by name: if the table's non-public Restore is renamed, this is null and the call in
    /// BendTable fails.
    /// </summary>
    private static readonly MethodInfo TakeOver = typeof(Table).GetMethod("Restore", BindingFlags.Instance | BindingFlags.NonPublic)!;

    private readonly List<RoomEvent> told = [];

    /// <summary>Chooses the lies at random; null while the player is honest.</summary>
    public Random? Chance { get; set; }

    /// <summary>The average number of messages for each false one. With 0, only the messages about the chips to take home are false.</summary>
    public int WordsPerLie { get; set; }

    /// <summary>Whether the others are sent the table's highest blinds at the start of each hand.</summary>
    public bool HurriesBlinds { get; set; }

    public string Protocol => network.Protocol;

    public IRoomConnection Connect(TimeSpan patience) => new Connection(this, network.Connect(patience));

    private IEnumerable<RoomMessage> Bend(RoomEvent real, Random chance)
    {
        if (real is { Code: (byte)EventCode.TakingHome, Content: int[] taking })
        {
            // Sometimes, send nothing. The other clients then still rely on the player's previous message.
            if (chance.Next(3) > 0) yield return real with { Content = BendTaking(taking, chance) };
            yield break;
        }

        // Zero has to be dealt with before the switch below, where chance.Next(8 * 0) would return
        // 0 each time and so bend every message.
        if (WordsPerLie == 0)
        {
            yield return real;
            yield break;
        }

        told.Add(real);
        // The message just added has index 60 and the draw ends at 59, so a random older one makes
        // way. Very old messages can thus survive and be repeated much later.
        if (told.Count > MostKept) told.RemoveAt(chance.Next(MostKept));
        // One start in 2 + WordsPerLie becomes a robbery: one in 3 at 1, one in 258 at 256.
        if (real.Code == (byte)EventCode.StartMatch && chance.Next(2 + WordsPerLie) == 0)
        {
            foreach (var word in Rob(real, chance)) yield return word;
            yield break;
        }

        // This rate doesn't depend on WordsPerLie. The check itself is not sent when the robbery
        // takes its place.
        if (real.Code == (byte)EventCode.GameStateCheck && GameController.Instance.Table.tableData.hasActionCards && chance.Next(ChecksPerRobbery) == 0)
        {
            foreach (var word in RobWithCards(real, chance)) yield return word;
            yield break;
        }

        // Eight of 8 * WordsPerLie numbers lead to a special case, so on average one message in
        // WordsPerLie: at 4, 8 of 32. The rest go out unchanged.
        switch (chance.Next(8 * WordsPerLie))
        {
            case 0 or 1 or 2:
                yield return real with { Content = BendContent((EventCode)real.Code, real.Content, chance) };
                break;
            case 3:
                yield return real;
                // The real message is already in told, so the list is never empty here, and the
                // repeated message can be the one just sent.
                var old = told[chance.Next(told.Count)];
                yield return chance.Next(2) == 0 ? old : old with { Content = BendContent((EventCode)old.Code, old.Content, chance) };
                break;
            // Sends one table both as a new hand and as a forced restore, each in the layout its
            // event needs. For events without a table the guard fails and the default sends the
            // real message.
            case 4 when Tables.Contains((EventCode)real.Code):
                var table = TableOf((EventCode)real.Code, (byte[])real.Content!);
                yield return real with { Code = (byte)EventCode.StartMatch, Content = table };
                yield return real with { Code = (byte)EventCode.ForceRestoreGameState, Content = WithLength(table) };
                break;
            case 5:
                // The bound is exclusive, so the + 1 lets RollCalled itself be drawn. The content
                // stays as it was and may not suit the new code.
                yield return real with { Code = (byte)chance.Next((int)EventCode.RollCalled + 1) };
                yield return real;
                break;
            case 6:
                // Sends 0 to 49 copies, each bent anew. At 0 the message is lost, as in case 7.
                for (var again = chance.Next(50); again > 0; again--) yield return real with { Content = BendContent((EventCode)real.Code, real.Content, chance) };
                break;
            case 7:
                break;
            default:
                yield return real;
                break;
        }
    }

    private static byte[] WithLastBlinds(byte[] bytes)
    {
        var here = GameController.Instance.Table;
        var ladder = here.tableData.bigBlinds;
        // Keeps the hand number in step with the blind index: with 5 levels and a rise every 10
        // hands, it would be 4 * 10 + 1 = 41.
        var hand = ((ladder.Length - 1) * GameConstants.INCREASE_BLINDS_EVERY_X_HANDS_FOR_SITANDGO) + 1;
        var table = TableRecord.Read(bytes, here.GetPlayers().Count);
        return (table with
        {
            HandsPlayed = hand,
            RoundCounter = (byte)hand,
            BigBlindIndex = ladder.Length - 1,
            BigBlind = table.BigBlind with { Amount = ladder[^1] },
            SmallBlind = table.SmallBlind with { Amount = ladder[^1] / 2 },
        }).ToBytes();
    }

    /// <summary>
    /// The arms are tried from the top: a table for which BendTable returns null, or a move that
    /// can't be read, goes on to BendBytes. Only the first number of an int array changes. Null,
    /// empty arrays and other types come back as they are.
    /// </summary>
    private static object? BendContent(EventCode code, object? content, Random chance) => content switch
    {
        byte[] bytes when Tables.Contains(code) && BendTable(TableOf(code, bytes), chance) is { } table => code == EventCode.StartMatch ? table : WithLength(table),
        byte[] bytes when PlayerActionMessage.TryRead(bytes) is { } move && code is EventCode.ApprovedPlayerAction => BendMove(move, chance).ToBytes(),
        byte[] { Length: > 0 } bytes => BendBytes(bytes, chance),
        int number => BendNumber(number, chance),
        int[] { Length: > 0 } numbers => numbers.Select((number, i) => i == 0 ? BendNumber(number, chance) : number).ToArray(),
        _ => content,
    };

    /// <summary>
    /// Content shorter than the four length bytes gives an empty table instead of an exception.
    /// </summary>
    private static byte[] TableOf(EventCode code, byte[] content) => code == EventCode.StartMatch ? content : content[Math.Min(sizeof(int), content.Length)..];

    private static byte[] WithLength(byte[] table) => [.. BitConverter.GetBytes(table.Length), .. table];

    /// <summary>Returns a false move: a random player makes the given move, or a random one.</summary>
    private static PlayerActionMessage BendMove(PlayerActionMessage move, Random chance)
    {
        var ids = GameController.Instance.pokerTable is { } table ? table.Select(static player => player.ActorId).ToArray() : [move.ActorId];
        var id = ids[chance.Next(ids.Length)];
        string[] codes = [CommandCode.CallCheck, CommandCode.AllIn, CommandCode.Fold, $"{CommandCode.Raise}-{chance.Next(4000)}", $"{CommandCode.PlayActionCard}-{id}-{chance.Next(3)}"];
        // Either only the player changes, or the whole move does. A new move keeps the old move's
        // number, but at least 0, since a minus sign would add another dash to the dash-separated
        // text.
        return chance.Next(2) == 0 ? move with { ActorId = id } : new(id, $"{codes[chance.Next(codes.Length)]}-{Math.Max(0, move.Action.Move)}");
    }

    /// <summary>
    /// Changes a value of the table or of a seat, moves chips between players, or gives a player action cards. Half of the time, the cheat's own game takes
    /// over the changed table, and so repeats the lie.
    /// </summary>
    private static byte[]? BendTable(byte[] bytes, Random chance)
    {
        if (GameController.Instance.pokerTable is not { } here) return null;
        var table = TableRecord.Read(bytes, here.GetPlayers().Count);
        // Whatever follows the table in the message is put back unchanged at the end.
        var rest = bytes[table.ToBytes().Length..];
        var (victim, thief) = (table.Players[chance.Next(table.Players.Length)], table.Players[chance.Next(table.Players.Length)]);
        if (here.tableData.hasActionCards && chance.Next(4) == 0)
        {
            Arm(thief, chance);
        }
        else if (chance.Next(3) == 0)
        {
            var chips = chance.Next(victim.ChipStack + 1);
            // The thief's stack is read only after the victim's has been written. So the chips add
            // up even if both draws gave the same seat: 500 - 200 + 200.
            Set(victim, nameof(PlayerState.ChipStack), victim.ChipStack - chips);
            Set(thief, nameof(PlayerState.ChipStack), thief.ChipStack + chips);
        }
        else
        {
            object place = chance.Next(3) == 0 ? table : victim;
            var members = place.GetType().GetProperties().Where(static member => member.CanWrite && (member.PropertyType == typeof(int) || member.PropertyType == typeof(byte) || member.PropertyType == typeof(bool))).ToArray();
            var member = members[chance.Next(members.Length)];
            // The boxed value must have the property's own type, hence the cast back to byte:
            // SetValue doesn't narrow an int.
            object value = member.GetValue(place) switch
            {
                bool mark => !mark,
                byte number => (byte)(number + chance.Next(-2, 3)),
                var number => BendNumber((int)number!, chance),
            };
            member.SetValue(place, value);
        }

        if (chance.Next(2) == 0) TakeOver.Invoke(here, [table]);
        return [.. table.ToBytes(), .. rest];
    }

    /// <summary>Gives a player action cards that were never dealt, in the hand or as laid-down secret cards.</summary>
    private static void Arm(PlayerState seat, Random chance)
    {
        var cards = chance.GetItems(Weapons, chance.Next(1, 4)).Select(kind => new ActionCardState(kind, IsAvailable: true, seat.ActorId)).ToArray();
        // Laying down is possible only if all of the one to three cards drawn are secret ones.
        var areLaidDown = Array.TrueForAll(cards, static card => ActionCard.IsSecret(card.Kind)) && chance.Next(2) == 0;
        Set(seat, areLaidDown ? nameof(PlayerState.DeployedSecretCards) : nameof(PlayerState.ActionCards), cards);
    }

    /// <summary>
    /// Changes the seat in place, so the table that holds it shows the change, whereas `with` would
    /// make a copy.
    /// </summary>
    private static void Set(PlayerState player, string member, object value) => typeof(PlayerState).GetProperty(member)!.SetValue(player, value);

    /// <summary>Sends false moves that could explain a loss of chips. Then starts the next hand with some of one player's chips in another's stack.</summary>
    private static IEnumerable<RoomEvent> Rob(RoomEvent start, Random chance)
    {
        var table = TableRecord.Read((byte[])start.Content!, GameController.Instance.Table.GetPlayers().Count);
        var (thief, victim) = (table.Players[chance.Next(table.Players.Length)], table.Players[chance.Next(table.Players.Length)]);
        for (var cards = chance.Next(20); cards > 0; cards--) yield return Approve(start, thief.ActorId, $"{CommandCode.PlayActionCard}-{thief.ActorId}-{chance.Next(3)}-{table.MoveCount}");
        if (chance.Next(2) == 0) yield return Approve(start, victim.ActorId, $"{CommandCode.Fold}-{table.MoveCount}");
        var chips = chance.Next(victim.ChipStack + 1);
        // The victim's arm comes first: if both draws gave the same seat, it loses the chips and
        // nobody gains them.
        yield return start with
        {
            Content = (table with
            {
                Players = [.. table.Players.Select(player => player == victim ? player with { ChipStack = player.ChipStack - chips }
                    : player == thief ? player with { ChipStack = player.ChipStack + chips, AmountInPot = 1_000_000 }
                    : player)],
            }).ToBytes(),
        };
    }

    /// <summary>
    /// Sends false messages: the others play action cards that were never dealt, and one human folds. Then moves some of that human's chips to the cheat, and
    /// starts the next hand.
    /// </summary>
    private static IEnumerable<RoomEvent> RobWithCards(RoomEvent check, Random chance)
    {
        var game = GameController.Instance;
        // The first seat is the cheat's own, so it can't be the victim.
        var humans = game.Table.Skip(1).Where(static player => !player.IsBot).ToArray();
        var table = TableRecord.Read(TableOf(EventCode.GameStateCheck, (byte[])check.Content!), game.Table.GetPlayers().Count);
        if (humans.Length > 0)
        {
            var victim = humans[chance.Next(humans.Length)];
            var call = chance.Next(victim.ChipStack + 1);
            foreach (var seat in table.Players.Where(seat => seat.ActorId != victim.ActorId)) Arm(seat, chance);
            // The restore must go out before the moves below, since it brings the cards they play.
            // The copy made by `with` shares the seats armed above.
            yield return check with { Code = (byte)EventCode.ForceRestoreGameState, Content = WithLength((table with { AmountToCall = call }).ToBytes()) };
            foreach (var seat in table.Players) yield return Approve(check, seat.ActorId, $"{CommandCode.PlayActionCard}-{seat.ActorId}-0-{table.MoveCount}");
            yield return Approve(check, victim.ActorId, $"{CommandCode.Fold}-{table.MoveCount}");
            // Runs a frame later in the cheat's own game, and is only set up if the caller reads
            // the sequence to its end. The loss is the false call or 4 to 12 big blinds, at most
            // the victim's stack: with a big blind of 50, 200 to 600.
            MyTween.WaitForAFrame(game, () =>
            {
                var loss = chance.Next(2) == 0 ? call : chance.Next(4, 13) * game.Table.BigBlindAmount;
                victim.Stack.MoveTo(game.LocalPlayer.Stack, Math.Min(loss, victim.ChipStack));
                game.InterruptHandWithNewHand();
            });
        }
    }

    private static RoomEvent Approve(RoomEvent word, int actorId, string move) =>
        word with { Code = (byte)EventCode.ApprovedPlayerAction, Content = new PlayerActionMessage(actorId, move).ToBytes() };

    /// <summary>Returns a random hand and sum. The sum can be the player's stack before his or her bets.</summary>
    private static int[] BendTaking(int[] taking, Random chance)
    {
        // Needs the hand and the sum as the first two numbers. Both lists below also hold the true
        // value, so now and then the message stays true.
        var (hand, chips) = (taking[0], taking[1]);
        int[] hands = [hand, hand - 1, 0, int.MaxValue];
        int[] sums = [chips, chips + chance.Next(5000), GameController.Instance.pokerTable?[0].InitialStack ?? chips, BendNumber(chips, chance)];
        return [hands[chance.Next(hands.Length)], sums[chance.Next(sums.Length)]];
    }

    /// <summary>
    /// For 300 this gives 0, 1, 150, 600, a number below 5000, two billion or -300. Doubling may
    /// overflow: two billion wraps to -294,967,296.
    /// </summary>
    private static int BendNumber(int number, Random chance) => chance.Next(7) switch
    {
        0 => 0,
        1 => 1,
        2 => number / 2,
        3 => unchecked(number * 2),
        4 => chance.Next(5000),
        5 => 2_000_000_000,
        _ => -number,
    };

    private static byte[] BendBytes(byte[] bytes, Random chance)
    {
        // Works on a copy because told keeps the real message with its array.
        byte[] bent = [.. bytes];
        bent[chance.Next(bent.Length)] = (byte)chance.Next(256);
        return bent;
    }

    private sealed class Connection(CheatingLine line, IRoomConnection connection) : IRoomConnection
    {
        public bool IsClosed => connection.IsClosed;

        public void Send(byte[] message)
        {
            // Hurried blinds come first: such a StartMatch skips Bend, even if Chance is set. They
            // need no Chance, so an otherwise honest player can send them.
            if (line.HurriesBlinds && RoomMessage.FromBytes(message) is RoomEvent { Code: (byte)EventCode.StartMatch } start)
            {
                connection.Send((start with { Content = WithLastBlinds((byte[])start.Content!) }).ToBytes());
            }
            else if (line.Chance is { } chance && RoomMessage.FromBytes(message) is RoomEvent told)
            {
                foreach (var bent in line.Bend(told, chance)) connection.Send(bent.ToBytes());
            }
            else
            {
                // An honest player's messages, and those that aren't room events, go on as the
                // same bytes without being encoded again.
                connection.Send(message);
            }
        }

        public bool TryReceive([NotNullWhen(true)] out byte[]? message) => connection.TryReceive(out message);

        public void Close() => connection.Close();
    }
}
