using System.Globalization;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>
/// The chips that a disconnected player has left at a table. The game sends one number for the case that the table has gone on, and another one for the case
/// that the service has ended. The service knows which case it is.
/// </summary>
internal sealed class OpenStake(EventAttributes attributes)
{
    public string Room { get; } = attributes.Text("room");

    /// <summary>
    /// The id of the lost connection, by which the service knows which messages have arrived; empty for a tournament, where that doesn't matter.
    /// </summary>
    public string Line { get; } = attributes.Has("line") ? attributes.Text("line") : "";

    /// <summary>Returns the chips that the player gets back if the service ended during the hand or the tournament.</summary>
    /// <param name="handsToKnow">The number of hands that the table had surely paid before the service ended. If the player's game knows of fewer, it was
    /// disconnected earlier, and the bets don't come back.</param>
    /// <param name="handsPaid">The number of paid hands that the service has noted. If the player's game knows of more, the service ended before it noted the
    /// last hand, and the bets of that hand come back.</param>
    public int ChipsAtEnd(int handsToKnow, int handsPaid)
    {
        var handsKnown = attributes.Has("handsPaid") ? attributes.Number("handsPaid", least: 0) : int.MaxValue;
        if (handsKnown < handsToKnow) return ChipsAfter(0);
        return attributes.Number(handsKnown > handsPaid && attributes.Has("chipsIfUnpaid") ? "chipsIfUnpaid" : "chips", least: 0);
    }

    /// <summary>Returns the chips that the player gets back if the table has gone on. They depend on the player's last message that arrived.</summary>
    /// <param name="words">How many of the player's messages the room has passed on. The game has sent a list of the chips after certain messages: the last of
    /// these that was passed on counts, or the first entry if none was.</param>
    public int ChipsAfter(int words)
    {
        var due = attributes.Object("chipsByWords");
        var numbers = due.Select(static each => int.TryParse(each.Key, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue).Order().ToArray();
        if (numbers.Length == 0) return 0;
        var last = Math.Max(0, Array.FindLastIndex(numbers, number => number <= words));
        return new EventAttributes(due).Number(numbers[last].ToString(CultureInfo.InvariantCulture), least: 0);
    }
}
