namespace Holdem;

/// <summary>The moves that a player can make in his or her turn, and the allowed bets: up to the size of the pot.</summary>
internal sealed class MovesOnOffer(Player player)
{
    private readonly int[] _tempBettingOrRaisingOptions = new int[4];

    /// <summary>Whether a higher bet counts as a raise, because there already is a bet or a big blind.</summary>
    public bool IsRaise => player.AmountOwed != 0 || Table.IsInPreflop;

    private Table Table => player.Table;

    private Pot MainPot => Table.getPot();

    private int PotLimit => MainPot.Amount + (int)(MainPot.amountToCall * 1.5f);

    /// <summary>
    /// Returns the bets on offer if the player owes nothing: small, half the pot, the pot, and all-in. All-in is -1 (not offered) if the
    /// stack is much larger than the pot. The next call reuses the array.
    /// </summary>
    public int[] GetBetOptions()
    {
        HxDebug.Assert(GameConstants.USE_POT_LIMIT, "We do not handle bet options for non-pot limit yet");
        return Options(
            Math.Max(Table.BigBlindAmount, MainPot.Amount / 4), MainPot.Amount / 2, Math.Min(player.ChipStack, PotLimit), player.ChipStack);
    }

    /// <summary>
    /// Returns the totals for a raise: the smallest, three times the bet, the pot limit, and all-in (-1 if the stack is much larger than the pot).
    /// </summary>
    public int[] GetRaiseOptions()
    {
        HxDebug.Assert(GameConstants.USE_POT_LIMIT, "We do not handle bet options for non-pot limit yet");
        var total = player.ChipStack + player.amountAddedToPotThisBettingRound;
        var options = Options(Table.MinRaise(), 3 * MainPot.amountToCall, Math.Min(total, PotLimit), total);
        HxDebug.LogSF("Min amount {0}, potLimit {1}, maxAmount {2}", options[0], PotLimit, options[2]);
        return options;
    }

    /// <summary>Whether the rules allow this command now. Only bets, action cards and abilities are checked: for all others, returns true.</summary>
    public bool Includes(PlayerActionCommand command) => command.Code switch
    {
        CommandCode.Bet or CommandCode.Raise or CommandCode.AllIn => IsBetOnOffer(command),
        CommandCode.PlayActionCard => !GameController.Instance.UsingActionOrHeroPower && command.ExtractOptions() is [int owner, int card, _] &&
            owner == player.ActorId && player.actionCards.ElementAtOrDefault(card) is { IsOnOffer: true },
        CommandCode.PlayAbility => !GameController.Instance.UsingActionOrHeroPower && player.Ability is { IsOnOffer: true },
        _ => true,
    };

    private bool IsBetOnOffer(PlayerActionCommand command)
    {
        var options = IsRaise ? GetRaiseOptions() : GetBetOptions();
        var most = options[3] != -1 ? options[3] : options[2];
        return command.Code == CommandCode.AllIn
            ? most >= player.ChipStack + (IsRaise ? player.amountAddedToPotThisBettingRound : 0)
            : command.ExtractOptions() is [int amount, _] && amount >= Math.Min(options[0], most) && amount <= most;
    }

    private int[] Options(int small, int medium, int large, int everything)
    {
        _tempBettingOrRaisingOptions[0] = small;
        _tempBettingOrRaisingOptions[1] = medium;
        _tempBettingOrRaisingOptions[2] = large;
        _tempBettingOrRaisingOptions[3] = player.ChipStack - large < 10 * Table.BigBlindAmount ? everything : -1;
        return _tempBettingOrRaisingOptions;
    }
}
