using System.Globalization;
using Faceoff.Online.Accounts;

namespace Faceoff.Online.Economy;

/// <summary>What a player has left at a table without knowing how much of it is still his or hers.</summary>
internal sealed class OpenStake(EventAttributes attributes)
{
    public string Room { get; } = attributes.Text("room");

    /// <summary>The id of the lost connection; empty for a tournament, where it doesn't matter which messages had arrived.</summary>
    public string Line { get; } = attributes.Has("line") ? attributes.Text("line") : "";

    /// <summary>Returns the chips that are due if the hand or the tournament has ended with the service.</summary>
    /// <param name="handsToKnow">How many paid hands the player must know of. One who knows of fewer was disconnected before the service ended, and the table
    /// had gone on.</param>
    /// <param name="handsPaid">How many paid hands the service has written down. If the player knows of more, the last one doesn't count: its bets go
    /// back.</param>
    public int ChipsAtEnd(int handsToKnow, int handsPaid)
    {
        var handsKnown = attributes.Has("handsPaid") ? attributes.Number("handsPaid", least: 0) : int.MaxValue;
        if (handsKnown < handsToKnow) return ChipsAfter(0);
        return attributes.Number(handsKnown > handsPaid && attributes.Has("chipsIfUnpaid") ? "chipsIfUnpaid" : "chips", least: 0);
    }

    /// <summary>Returns the chips that are due if the table has gone on without the player.</summary>
    /// <param name="words">How many of the player's messages the room has passed on. The last entry up to this number decides, or else the first one.</param>
    public int ChipsAfter(int words)
    {
        var due = attributes.Object("chipsByWords");
        var numbers = due.Select(static each => int.TryParse(each.Key, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue).Order().ToArray();
        if (numbers.Length == 0) return 0;
        var last = Math.Max(0, Array.FindLastIndex(numbers, number => number <= words));
        return new EventAttributes(due).Number(numbers[last].ToString(CultureInfo.InvariantCulture), least: 0);
    }
}
