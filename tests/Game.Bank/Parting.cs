using Faceoff.Game.Clients;

namespace Faceoff.Game.Bank;

/// <summary>
/// Why somebody who has gone in the middle of a hand may rightly have more or less of it than the table that plays on has for the seat.
/// </summary>
/// <param name="left">The player's own account of the hand.</param>
/// <param name="stayed">The same hand as a game has seen it that stayed longer.</param>
internal sealed class Parting(BookEntry left, HandPage stayed)
{
    private readonly int seat = left.Page.Own;

    /// <param name="difference">What the player has more than the seat.</param>
    public bool Explains(int difference) =>
        IsOutOfReach(difference) || (left.HasGivenUp && IsOutOfReach(-difference)) || WasUnderWay(difference) || IsBetGivenUp || IsBetReturned || IsPotUnheard;

    /// <summary>Whoever never hears that he or she is counted on has no part of the pot, whatever the others pay the seat. The own bet may be back before that.</summary>
    public bool IsPotUnheard => left.HasUnheardWords && LastBets is { } last && (WithoutBet(last) || WithBet(last));

    /// <summary>Whoever goes gives up the bet, also if the hand is called off later and the others have theirs back.</summary>
    private bool IsBetGivenUp => LastBets is { } last && WithoutBet(last) && stayed.GainOf(seat) - left.OwnGain == last.Bets[seat];

    /// <summary>If the service ends before it has noticed that somebody is gone, the bet comes back, though the others have played on.</summary>
    private bool IsBetReturned => left.IsCalledOff && left.OwnGain == left.Page.GainWithBet(seat);

    /// <summary>The table before the pot was paid, or went back.</summary>
    private TableSight? LastBets => stayed.Moments.LastOrDefault(moment => moment.Table.Pot > 0 && moment.Table.Stacks.ContainsKey(seat)).Table;

    /// <summary>
    /// What nobody who was still there could win of a bet goes home with its player. Whoever leaves by the door while others bet gives up the whole bet, and
    /// that stays in the seat.
    /// </summary>
    private bool IsOutOfReach(int chips)
    {
        if (chips >= -stayed.Sum) return chips == -stayed.Sum;
        // Others may have taken some along as well.
        var bets = stayed.Moments.LastOrDefault(moment => moment.Table.Bets.GetValueOrDefault(seat) > 0).Table?.Bets;
        return bets is not null && bets.Values.Append(0).Any(most => bets[seat] - most == chips);
    }

    /// <summary>A bet was on its way just then, and may count for either side; or cards took chips from the seat before the others could know.</summary>
    private bool WasUnderWay(int chips)
    {
        var gone = left.Page.Until;
        var seen = stayed.Moments
            .Where(moment => moment.Time >= gone - HandPage.LongestWay && moment.Table.Pot > 0 && moment.Table.Stacks.ContainsKey(seat)).ToArray();
        if (seen is not [var first, .., var last]) return false;
        var onTheWay = first.Table.Stacks[seat] - seen.LastOrDefault(moment => moment.Time <= gone + HandPage.LongestWay, first).Table.Stacks[seat];
        return chips == onTheWay || seen.Any(moment => Worth(moment.Table) - Worth(last.Table) is var robbed && (chips == robbed || chips == robbed + onTheWay));
    }

    private int Worth(TableSight table) => table.Stacks[seat] + table.Bets[seat];

    private bool WithoutBet(TableSight table) => left.OwnGain == stayed.GainWith(table.Stacks[seat], seat);

    private bool WithBet(TableSight table) => left.OwnGain == stayed.GainWith(Worth(table), seat);
}
