using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// A move or choice as the short text that travels: a <see cref="CommandCode"/>, what belongs to it, and the number of the move. "B-400-7" bets
/// 400 in move 7. <see cref="ActionsLogger.LogAction"/> writes it, and <see cref="CommandReplay"/> plays it again on the other clients.
/// </summary>
public readonly record struct PlayerActionCommand(string Text)
{
    public string Code => Text.IndexOfAny(['-', '|']) is > 0 and var end ? Text[..end] : Text;

    /// <summary>The number of the move that it belongs to; -1 for none.</summary>
    public int Move => int.TryParse(Text.AsSpan(Text.LastIndexOf('-') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var move) ? move : -1;

    public bool IsSittingOut => Text.StartsWith(CommandCode.SitOut + "|T", StringComparison.Ordinal);

    /// <summary>Whether it ends the player's turn; otherwise it is a choice, and more may follow.</summary>
    public bool IsPokerAction =>
        IsSittingOut || Code is CommandCode.CallCheck or CommandCode.AllIn or CommandCode.Fold or CommandCode.Bet or CommandCode.Raise;

    /// <summary>Whether it belongs to a card or ability that is at work: something is chosen for it, or it is called off.</summary>
    public bool IsForCardAtWork => Code is CommandCode.ChooseActionCard or CommandCode.ChooseNewCard or CommandCode.ChoosePlayer or CommandCode.ChooseNewHand
        or CommandCode.ChooseHoleCard or CommandCode.ChooseCommunityCard or CommandCode.Stop;

    public static implicit operator PlayerActionCommand(string text) => new(text);

    /// <summary>The numbers in it: its options, and last the move it belongs to. What is no number is left out.</summary>
    public object[] ExtractOptions()
    {
        var options = new List<object>();
        foreach (var piece in Text.Split('-').Skip(1))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole)) options.Add(whole);
            else if (float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) options.Add(number);
        }

        return [.. options];
    }

    public override string ToString() => Text;
}
