/*
 * Checks the byte form of room messages: values go through ToBytes and FromBytes and must come
 * back with the same content and type. Values that the format can't carry must throw before
 * anything is sent, and a few messages are compared with fixed bytes. Damaged input must not throw
 * or take up much memory. The tests share the Everything table and only read it.
 */
using Faceoff.Online.Protocol.Rooms;
using Faceoff.Online.Protocol.Rooms.Messages;

namespace Faceoff.Online.Tests.Rooms;

public class RoomMessageTests
{
    /// <summary>
    /// The number 7 appears both as int and as long, so a format that loses the width of a number
    /// is caught by the type comparison.
    /// </summary>
    private static readonly Dictionary<string, object?> Everything = new()
    {
        ["none"] = null,
        ["flag"] = true,
        ["byte"] = (byte)200,
        ["int"] = 7,
        ["lowest"] = int.MinValue,
        ["long"] = 7L,
        ["float"] = 0.1f,
        ["text"] = "pä55 \U0001F0A1",
        ["bytes"] = new byte[] { 0, 255 },
        ["ints"] = new[] { 1, -2, int.MaxValue },
        ["no ints"] = Array.Empty<int>(),
        ["floats"] = new[] { 0.25f, float.NaN },
        ["texts"] = new[] { "Ann", "" },
        ["rows"] = new[] { new[] { 3, 1 }, [] },
        ["table"] = new Dictionary<string, object?> { ["inner"] = new Dictionary<string, object?> { ["int"] = 1 } },
    };

    /// <summary>
    /// An array of this enum passes for a byte[] in a runtime type test, which is why NeverSent
    /// contains one.
    /// </summary>
    private enum Suit : byte
    {
        Spades,
    }

    /// <summary>
    /// At run time, an sbyte[] also passes for a byte[] and a uint[] for an int[], so a simple type
    /// test would let them through. The string[1] holds a null, and Nested(5) is five tables deep.
    /// </summary>
    public static TheoryData<object> NeverSent => [7.5, 'c', 7u, new sbyte[1], new uint[1], new[] { Suit.Spades }, new string[1], Nested(5)];

    [Fact]
    public void Values_arrive_as_the_types_that_were_sent()
    {
        var message = Assert.IsType<RoomEvent>(RoomMessage.FromBytes(new RoomEvent(3, 12, Everything).ToBytes()));
        Assert.Equal((3, 12), (message.Sender, message.Code));
        Assert.Equivalent(Everything, message.Content, strict: true);
        var arrived = Assert.IsType<Dictionary<string, object?>>(message.Content);
        Assert.All(Everything, entry => Assert.Equal(entry.Value?.GetType(), arrived[entry.Key]?.GetType()));
    }

    [Theory]
    [MemberData(nameof(NeverSent))]
    public void What_no_room_carries_is_refused_before_it_leaves(object value) =>
        Assert.Throws<ArgumentException>(() => new RoomEvent(0, 0, value).ToBytes());

    /// <summary>
    /// A round trip would still succeed if writing and reading changed together; fixed bytes reveal
    /// such a change.
    /// </summary>
    [Fact]
    public void A_client_that_was_written_long_ago_still_understands_each_byte()
    {
        var table = new Dictionary<string, object?> { ["a"] = new[] { 7 }, ["b"] = true };
        var own = new Dictionary<string, object?> { ["c"] = null, ["d"] = 7 };
        Assert.Equal("06043C82A161089107A16201C391A161A14182A16300A1640307", Bytes(new CreateRoom(4, 60, table, ["a"], "A", own)));
        Assert.Equal("12030C05CA40200000", Bytes(new RoomEvent(3, 12, 2.5f)));
        Assert.Equal("1391A1780282A161089107A16201C391A179", Bytes(new RoomListChange([new ListedRoom("x", 2, table)], ["y"])));
        Assert.Equal("0C02C3", Bytes(new PlayerLeft(2, true)));

        static string Bytes(RoomMessage message) => Convert.ToHexString(message.ToBytes());
    }

    [Fact]
    public void Damaged_bytes_are_no_message()
    {
        var whole = new RoomEvent(3, 12, Everything).ToBytes();
        // Each shorter prefix, from 0 bytes to one byte less than the whole, must give null, and
        // so must one extra byte at the end.
        for (var length = 0; length < whole.Length; length++) Assert.Null(RoomMessage.FromBytes(whole.AsMemory(0, length)));
        Assert.Null(RoomMessage.FromBytes((byte[])[.. whole, 0]));

        // Randomly changed bytes may still be a valid message, but must not cause an exception, or take up much memory.
        var random = new Random(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 50_000; i++)
        {
            var damaged = (byte[])whole.Clone();
            for (var changes = random.Next(1, 6); changes > 0; changes--) damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            RoomMessage.FromBytes(damaged);
        }

        // The average includes the clone of each round, so 50,000 rounds may allocate
        // 1,000,000,000 bytes together.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 50_000, 0, 20_000);
    }

    /// <summary>
    /// Nested(2) gives a table with a table that holds 0. The depth must be at least 1, or the
    /// recursion doesn't end.
    /// </summary>
    private static Dictionary<string, object?> Nested(int depth) => new() { ["deeper"] = depth == 1 ? 0 : Nested(depth - 1) };
}
