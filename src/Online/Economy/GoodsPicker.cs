using Faceoff.Online.Accounts;
using Faceoff.Online.Content;

namespace Faceoff.Online.Economy;

/// <summary>Chooses heroes, cards and speech bubbles for sacks and rewards, always a good that the player doesn't own yet.</summary>
public sealed class GoodsPicker(GameContent content, Random random)
{
    /// <summary>Gives the player a new item of this type, and returns its short code; null if the player has them all.</summary>
    public string? Give(AccountWork work, string type, Rarity? rarity)
    {
        var owned = Belongings.All(work);
        var missing = Candidates(work, type, rarity).Where(code => !owned.ContainsKey(code)).ToList();
        if (missing.Count == 0) return null;
        var chosen = missing[random.Next(missing.Count)];
        Belongings.Add(work, chosen, 1);
        return chosen;
    }

    private IEnumerable<string> Candidates(AccountWork work, string type, Rarity? rarity)
    {
        switch (type)
        {
            case Parcel.ActionCard:
                var level = Profile.Level(work);
                return from card in content.Cards
                       where card.Rarity == rarity && !card.IsUnlockedAt(level)
                       select Goods.Card(card.Name);
            case Parcel.Hero:
                return content.Prices.Heroes.Keys.Select(Goods.Hero);
            default:
                return Enumerable.Range(0, content.SpeechBubbles.Count).Where(index => content.SpeechBubbles[index].Price > 0).Select(Goods.SpeechBubble);
        }
    }
}
