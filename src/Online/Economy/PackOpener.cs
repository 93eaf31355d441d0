using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;

namespace Faceoff.Online.Economy;

/// <summary>Draws the cards of a pack. The player owns new cards at once, and gets gold for cards that he or she already owned.</summary>
public sealed class PackOpener(GameContent content, Random random)
{
    /// <returns>The drawn cards, each with the gold that the player got instead, if any.</returns>
    public JsonArray Open(AccountWork work, Rarity rarity)
    {
        var pack = content.CardPacks[(int)rarity];
        var (owned, level, gold) = (Belongings.All(work), Profile.Level(work), 0);
        var (bag, cards) = (new List<CardKind>(), new JsonArray());
        for (var number = 0; number < pack.Cards; number++)
        {
            var card = Take(bag, number == 0 ? pack.ForSure : pack.Draw(random.NextDouble()));
            var shortCode = Goods.Card(card.Name);
            var drawn = new JsonObject { ["shortCode"] = shortCode };
            if (!card.IsUnlockedAt(level) && owned.TryAdd(shortCode, 1))
            {
                Belongings.Add(work, shortCode, 1);
            }
            else
            {
                var worth = content.CardPacks[(int)card.Rarity].Gold;
                drawn["gold"] = worth;
                gold += worth;
            }

            cards.Add((JsonNode)drawn);
        }

        if (gold > 0) Wallet.Change(work, Wallet.Gold, gold, $"cards twice in a {rarity} pack");
        return cards;
    }

    /// <summary>Takes a random card of a rarity out of the bag. If the bag has none left, first adds all cards of that rarity.</summary>
    private CardKind Take(List<CardKind> bag, Rarity rarity)
    {
        if (!bag.Exists(card => card.Rarity == rarity))
            bag.AddRange(content.Cards.Where(card => card.Rarity == rarity).SelectMany(static card => Enumerable.Repeat(card, card.TimesInBag)));
        var left = bag.FindAll(card => card.Rarity == rarity);
        var taken = left[random.Next(left.Count)];
        bag.Remove(taken);
        return taken;
    }
}
