/*
 * Registers listeners with the static NotificationCenter, posts to them and compares what they
 * wrote into one list of words. The listeners append to heard in the order they are called, and
 * AssertHeard joins the words, compares them and empties the list, so each check covers only what
 * was posted since the one before.
 */
namespace Faceoff.GameCore.Tests.Foundation;

public class NotificationCenterTests : GameRun
{
    private const NotificationType Chips = NotificationType.ChipsChanged;
    private readonly List<string> heard = [];

    [Fact]
    public void Listeners_that_come_or_go_during_a_post_count_from_the_next_one()
    {
        var first = true;
        NotificationCenter.AddListener(A, Chips);
        NotificationCenter.AddListener(B, Chips);
        NotificationCenter.AddListener(C, Chips);
        // Inner listens to another type, so its word shows where a nested post runs: within A,
        // before B hears the outer one.
        NotificationCenter.AddListener(Inner, NotificationType.GoldChanged);

        NotificationCenter.Post(Chips, 5);
        AssertHeard("A5 inner B5 C5");
        NotificationCenter.Post(Chips);
        // The second post has no data, so the words carry no number. C is gone and D has joined,
        // though C still heard the first post and D did not.
        AssertHeard("A B D");

        void A(Notification note)
        {
            heard.Add("A" + note.data);
            if (!first) return;
            first = false;
            NotificationCenter.RemoveListener(C, Chips);
            NotificationCenter.AddListener(D, Chips);
            NotificationCenter.Post(NotificationType.GoldChanged);
        }

        void B(Notification note) => heard.Add("B" + note.data);
        void C(Notification note) => heard.Add("C" + note.data);
        void D(Notification note) => heard.Add("D" + note.data);
        void Inner(Notification note) => heard.Add("inner");
    }

    [Fact]
    public void A_listener_that_throws_ends_the_post()
    {
        NotificationCenter.AddListener(Throw, Chips);
        NotificationCenter.AddListener(Hear, Chips);
        // The exception reaches the caller of Post. Hear was added after Throw and so is not
        // called.
        Assert.Throws<InvalidOperationException>(() => NotificationCenter.Post(Chips));
        AssertHeard("");

        static void Throw(Notification note) => throw new InvalidOperationException();
    }

    [Fact]
    public void The_same_method_of_the_same_object_registers_once_per_type()
    {
        NotificationCenter.AddListener(Hear, Chips, "Test");
        NotificationCenter.AddListener(Hear, NotificationType.GoldChanged);
        // The id "Test" does not make a registration different: the same method and type without
        // it is still a duplicate, and the count stays at 2.
        var error = Assert.Throws<AssertionFailedException>(() => NotificationCenter.AddListener(Hear, Chips));
        Assert.Equal("You have already registered this delegate for ChipsChanged", error.Message);
        Assert.Equal(2, NotificationCenter.GetTotalListenersCount());

        NotificationCenter.OutputPendingIds(clear: false);
        // A pending entry is the id followed by the type. The GoldChanged listener was added
        // without an id and is not listed.
        Assert.Equal(["TestChipsChanged"], TakeLines(LogLevel.Log));
        NotificationCenter.RemoveListener(Hear, Chips, "Test");
        // Removing a listener that is already gone changes nothing, so the count below falls by
        // one, not two.
        NotificationCenter.RemoveListener(Hear, Chips, "Test");
        NotificationCenter.OutputPendingIds(clear: false);
        Assert.Empty(TakeLines(LogLevel.Log));
        Assert.Equal(1, NotificationCenter.GetTotalListenersCount());
    }

    private void Hear(Notification note) => heard.Add(note.type.ToString());

    private void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', heard));
        heard.Clear();
    }
}
