namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// The last announcement of each player at a cash table: the chips that he or she takes home when leaving now. All clients receive an announcement before the
/// service reports that its player is gone. So the leaver and the others agree on the chips, however the player leaves.
/// </summary>
internal sealed class LastWords
{
    /// <summary>The most chips that a player can take home: more than any table holds.</summary>
    private const int MostChips = int.MaxValue / 2;

    private readonly Dictionary<int, Word> words = [];

    /// <param name="word">The number of the last hand that the player has begun, and the chips that he or she would take home now.</param>
    public void Hear(int[] word, int actorId)
    {
        if (word is not [var hand, >= 0 and <= MostChips and var chips]) throw new InvalidDataException();
        words[actorId] = new(hand, chips);
    }

    /// <summary>Stores a player's stack as the chips that he or she takes home, unless the player's own announcement of them has arrived.</summary>
    /// <param name="hand">The number of the previous hand.</param>
    public void Assume(int hand, Player player) => words.TryAdd(player.ActorId, new(hand, player.ChipStack));

    /// <summary>Returns and removes a leaver's last announcement of the chips to take home.</summary>
    /// <returns>The record of the chips that the leaver takes home; null if there is no record.</returns>
    public Word? Take(int actorId) => words.Remove(actorId, out var word) ? word : null;

    /// <param name="Hand">The number of the last hand that the player is known to have begun.</param>
    /// <param name="Chips">All chips that the player takes home.</param>
    public readonly record struct Word(int Hand, int Chips);
}
