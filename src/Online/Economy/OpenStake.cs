using System.Globalization;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>The chips that a disconnected player gets back from a table, for each case: the others have played on, or the service has ended.</summary>
internal sealed class OpenStake(EventAttributes attributes)
{
    public string Room { get; } = attributes.Text("room");

    /// <summary>
    /// The id of the player's lost connection to a cash table. The service stores under this id how many of the player's messages arrived. Empty for a
    /// tournament.
    /// </summary>
    public string Line { get; } = attributes.Has("line") ? attributes.Text("line") : "";

    /// <summary>Returns the chips that the player gets back if the service ended during the hand or the tournament.</summary>
    /// <param name="handsToKnow">
    /// How many paid pots the player's client must know of to get its last bets back. If it knows of fewer, the pot with these bets was paid to others after
    /// the disconnect.
    /// </param>
    /// <param name="handsPaid">
    /// How many paid pots the service has stored. A pot that only the player's client knows of doesn't count as paid: the player gets the bets back.
    /// </param>
    public int ChipsAtEnd(int handsToKnow, int handsPaid)
    {
        var handsKnown = attributes.Has("handsPaid") ? attributes.Number("handsPaid", least: 0) : int.MaxValue;
        if (handsKnown < handsToKnow) return ChipsAfter(0);
        return attributes.Number(handsKnown > handsPaid && attributes.Has("chipsIfUnpaid") ? "chipsIfUnpaid" : "chips", least: 0);
    }

    /// <summary>
    /// Returns the chips that a disconnected player gets back if the others play on. The sum depends on how many of the player's messages reached the room.
    /// </summary>
    /// <param name="words">How many of the player's messages the room passed on before the disconnect.</param>
    public int ChipsAfter(int words)
    {
        var due = attributes.Object("chipsByWords");
        var numbers = due.Select(static each => int.TryParse(each.Key, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue).Order().ToArray();
        if (numbers.Length == 0) return 0;
        var last = Math.Max(0, Array.FindLastIndex(numbers, number => number <= words));
        return new EventAttributes(due).Number(numbers[last].ToString(CultureInfo.InvariantCulture), least: 0);
    }
}
