using System.Globalization;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>
/// The chips that a disconnected player has left at a table. The game sends the chips for a table that has gone on, and those for a service that has ended; the
/// service chooses.
/// </summary>
internal sealed class OpenStake(EventAttributes attributes)
{
    public string Room { get; } = attributes.Text("room");

    /// <summary>
    /// The id of the lost connection, by which the service knows which messages have arrived; empty for a tournament, where that doesn't matter.
    /// </summary>
    public string Line { get; } = attributes.Has("line") ? attributes.Text("line") : "";

    /// <summary>Returns the chips that come back if the service ended during the hand or the tournament.</summary>
    /// <param name="handsToKnow">The number of paid hands of which every connected game knew when the service ended. A game that knows of fewer was
    /// disconnected earlier, and doesn't get its bets back.</param>
    /// <param name="handsPaid">How many paid hands the service has noted. If the player's game knows of more, the last one doesn't count, and its bets come
    /// back.</param>
    public int ChipsAtEnd(int handsToKnow, int handsPaid)
    {
        var handsKnown = attributes.Has("handsPaid") ? attributes.Number("handsPaid", least: 0) : int.MaxValue;
        if (handsKnown < handsToKnow) return ChipsAfter(0);
        return attributes.Number(handsKnown > handsPaid && attributes.Has("chipsIfUnpaid") ? "chipsIfUnpaid" : "chips", least: 0);
    }

    /// <summary>Returns the chips that come back if the table has gone on without the player.</summary>
    /// <param name="words">How many of the player's messages the room has passed on. The game has sent the chips for several such numbers: the highest one that
    /// is not above this number counts, or else the lowest one.</param>
    public int ChipsAfter(int words)
    {
        var due = attributes.Object("chipsByWords");
        var numbers = due.Select(static each => int.TryParse(each.Key, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue).Order().ToArray();
        if (numbers.Length == 0) return 0;
        var last = Math.Max(0, Array.FindLastIndex(numbers, number => number <= words));
        return new EventAttributes(due).Number(numbers[last].ToString(CultureInfo.InvariantCulture), least: 0);
    }
}
