using System.Globalization;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// A move or choice as the short text that is sent to the other clients: a <see cref="CommandCode"/>, its arguments, and the number of the move. "B-400-7" bets
/// 400 in move 7. <see cref="ActionsLogger.LogAction"/> writes it, and <see cref="CommandReplay"/> replays it on the other clients.
/// </summary>
public readonly record struct PlayerActionCommand(string Text)
{
    public string Code => Text.IndexOfAny(['-', '|']) is > 0 and var end ? Text[..end] : Text;

    /// <summary>The number of the move to which the command belongs; -1 if it has none.</summary>
    public int Move => int.TryParse(Text.AsSpan(Text.LastIndexOf('-') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var move) ? move : -1;

    public bool IsSittingOut => Text.StartsWith(CommandCode.SitOut + "|T", StringComparison.Ordinal);

    /// <summary>Whether the command ends the player's turn; otherwise it uses a card or an ability.</summary>
    public bool IsPokerAction =>
        IsSittingOut || Code is CommandCode.CallCheck or CommandCode.AllIn or CommandCode.Fold or CommandCode.Bet or CommandCode.Raise;

    /// <summary>Whether the command belongs to a card or ability in progress: a choice for it, or its cancelling.</summary>
    public bool IsForCardAtWork => Code is CommandCode.ChooseActionCard or CommandCode.ChooseNewCard or CommandCode.ChoosePlayer or CommandCode.ChooseNewHand
        or CommandCode.ChooseHoleCard or CommandCode.ChooseCommunityCard or CommandCode.Stop;

    /// <summary>
    /// The same command with another text: "CP-2-04" for "CP-2-4". If a player makes the same choice twice in a turn, the second isn't taken for a copy.
    /// </summary>
    public PlayerActionCommand Rewritten => Text.Insert(Text.LastIndexOf('-') + 1, "0");

    /// <summary>The same command without the changes made by <see cref="Rewritten"/>.</summary>
    public PlayerActionCommand Original => Text[..(Text.LastIndexOf('-') + 1)] + Move.ToString(CultureInfo.InvariantCulture);

    public static implicit operator PlayerActionCommand(string text) => new(text);

    /// <summary>Returns the numbers in the command: 400 and 7 for "B-400-7", a bet of 400 in move 7.</summary>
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
