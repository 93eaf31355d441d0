namespace Faceoff.GameCore.Multiplayer;

/// <summary>
/// What each player at a cash table has said last to take home when going now. Everybody hears it before the service tells that somebody is gone: so the
/// leaver and those who play on mean the same moment, whatever the leaver has heard of the hand, and however he or she goes.
/// </summary>
internal sealed class LastWords
{
    /// <summary>More than all tables together hold.</summary>
    private const int MostChips = int.MaxValue / 2;

    private readonly Dictionary<int, Word> words = [];

    /// <param name="word">The hand that the player has come to, and the chips.</param>
    public void Hear(int[] word, int actorId)
    {
        if (word is not [var hand, >= 0 and <= MostChips and var chips]) throw new InvalidDataException();
        words[actorId] = new(hand, chips);
    }

    /// <summary>
    /// Whoever begins a hand says so. For a seat that has said nothing yet, the chips from before it count: a late joiner has not heard the last word of
    /// somebody whose line is dead.
    /// </summary>
    /// <param name="hand">The one before.</param>
    public void Assume(int hand, Player player) => words.TryAdd(player.ActorId, new(hand, player.ChipStack));

    /// <summary>Somebody is gone: nobody asks a second time.</summary>
    /// <returns>Nothing for whoever never had chips at the table.</returns>
    public Word? Take(int actorId) => words.Remove(actorId, out var word) ? word : null;

    /// <param name="Hand">Whoever hasn't begun a hand has paid nothing in it.</param>
    /// <param name="Chips">All that goes home.</param>
    public readonly record struct Word(int Hand, int Chips);
}
