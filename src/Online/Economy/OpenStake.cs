using System.Globalization;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>A disconnected player's chips at a table. The game sends two numbers: one if the table has gone on, and one if the service has ended.</summary>
internal sealed class OpenStake(EventAttributes attributes)
{
    public string Room { get; } = attributes.Text("room");

    /// <summary>The id of the lost connection; empty for a tournament, where it doesn't matter which messages have arrived.</summary>
    public string Line { get; } = attributes.Has("line") ? attributes.Text("line") : "";

    /// <summary>Returns the chips that the player gets back if the service ended during the hand or the tournament.</summary>
    /// <param name="handsToKnow">How many hands were surely paid. If the player's game knows of fewer, it was disconnected earlier: no bets come back.</param>
    /// <param name="handsPaid">The number of paid hands that the service has noted. If the player's game knows of more, the last hand's bets come back.</param>
    public int ChipsAtEnd(int handsToKnow, int handsPaid)
    {
        var handsKnown = attributes.Has("handsPaid") ? attributes.Number("handsPaid", least: 0) : int.MaxValue;
        if (handsKnown < handsToKnow) return ChipsAfter(0);
        return attributes.Number(handsKnown > handsPaid && attributes.Has("chipsIfUnpaid") ? "chipsIfUnpaid" : "chips", least: 0);
    }

    /// <summary>Returns the chips that the player gets back if the table has gone on.</summary>
    /// <param name="words">How many of the player's messages the room has passed on. In the game's list of chips by message, the last entry up to this number
    /// counts, or else the first.</param>
    public int ChipsAfter(int words)
    {
        var due = attributes.Object("chipsByWords");
        var numbers = due.Select(static each => int.TryParse(each.Key, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue).Order().ToArray();
        if (numbers.Length == 0) return 0;
        var last = Math.Max(0, Array.FindLastIndex(numbers, number => number <= words));
        return new EventAttributes(due).Number(numbers[last].ToString(CultureInfo.InvariantCulture), least: 0);
    }
}
