namespace Holdem;

public sealed partial class Player
{
    /// <summary>The chips that each player got out of the pot.</summary>
    public sealed class CollectedFromPotInfo
    {
        public readonly List<Player> players = [];

        /// <summary>The chips that each player got out of the pot, in the order of <see cref="players"/>.</summary>
        public readonly List<int> amounts = [];

        public int numBustedPlayers;

        public void Add(Player player, int amount)
        {
            var index = players.IndexOf(player);
            if (index >= 0)
            {
                amounts[index] += amount;
                return;
            }

            players.Add(player);
            amounts.Add(amount);
        }
    }

    /// <summary>Chips that a card moved from one player to another, or into the pot if destPlayer is null.</summary>
    public sealed record CollectedFromPlayerInfo(Player srcPlayer, Player? destPlayer, int amount);
}
