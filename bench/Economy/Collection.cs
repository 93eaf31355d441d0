using System.Text.Json.Nodes;
using Faceoff.Online.Content;

namespace Faceoff.Bench.Economy;

/// <summary>How many things a player has collected, or how many there are in the game.</summary>
/// <param name="Cards">Kinds of action cards.</param>
/// <param name="Heroes">Bought heroes. The free heroes of the week don't count.</param>
/// <param name="Sayings">Speech bubbles that cost something.</param>
/// <param name="Achievements">Achievements whose reward was claimed.</param>
/// <param name="Missions">Missions whose reward was claimed.</param>
internal sealed record Collection(int Cards, int Heroes, int Sayings, int Achievements, int Missions)
{
    public int Things => Cards + Heroes + Sayings;

    /// <summary>Counts all things in the game.</summary>
    public static Collection Whole(GameContent content) => new(
        content.Cards.Count, content.Prices.Heroes.Count, content.SpeechBubbles.Count(static saying => saying.Price > 0),
        content.Goals.Values.Count(static goal => !goal.IsMission), content.Goals.Values.Count(static goal => goal.IsMission));

    public static Collection Of(GameContent content, JsonObject goods, int level, IReadOnlySet<string> claimed) => new(
        content.Cards.Count(card => card.IsUnlockedAt(level) || goods.ContainsKey(Goods.Card(card.Name))),
        content.Prices.Heroes.Keys.Count(hero => goods.ContainsKey(Goods.Hero(hero))),
        Enumerable.Range(0, content.SpeechBubbles.Count).Count(index => content.SpeechBubbles[index].Price > 0 && goods.ContainsKey(Goods.SpeechBubble(index))),
        content.Goals.Values.Count(goal => !goal.IsMission && claimed.Contains(goal.ShortCode)),
        content.Goals.Values.Count(goal => goal.IsMission && claimed.Contains(goal.ShortCode)));
}
