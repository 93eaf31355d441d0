using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;

namespace Faceoff.Online.Economy;

/// <summary>Pays out rewards in the same transaction as the claim: if the service is interrupted, neither of them is stored.</summary>
public sealed class RewardDesk(GameContent content, GoodsPicker picker)
{
    /// <summary>Gives the player all that a reward text such as "2Sack-Rare_500Chips" holds.</summary>
    /// <param name="work">The request that claims the reward.</param>
    /// <param name="rewards">The rewards as text, such as "500Chips".</param>
    /// <param name="reason">The reason for the change of chips or gold.</param>
    /// <returns>
    /// The new balances and numbers of sacks. "grantedGoods" names the new cards and heroes. "grantedGold" is the gold that replaces cards or heroes if the
    /// player already owns all of them.
    /// </returns>
    public JsonObject Pay(AccountWork work, string rewards, string reason)
    {
        var (granted, worth) = (new JsonArray(), 0);
        foreach (var reward in Reward.Parse(rewards))
        {
            switch (reward.Type)
            {
                case Reward.Chips:
                    Wallet.Change(work, Wallet.Chips, reward.Amount, reason);
                    break;
                case Reward.Gold:
                    Wallet.Change(work, Wallet.Gold, reward.Amount, reason);
                    break;
                case Reward.Sack:
                    Belongings.Add(work, Goods.Sack(reward.Rarity!.Value), reward.Amount);
                    break;
                case Reward.Xp:
                    Profile.AddXp(work, reward.Amount);
                    break;
                default:
                    worth += Give(work, reward, granted);
                    break;
            }
        }

        if (worth > 0) Wallet.Change(work, Wallet.Gold, worth, reason);
        var books = Books.Of(work);
        if (granted.Count > 0) books["grantedGoods"] = granted;
        if (worth > 0) books["grantedGold"] = worth;
        return books;
    }

    /// <returns>The gold for the cards or heroes that can't be given, as the player already owns all of that kind; 0 if all are given.</returns>
    private int Give(AccountWork work, Reward reward, JsonArray granted)
    {
        var (type, worth) = (reward.Type == Reward.Hero ? Parcel.Hero : Parcel.ActionCard, 0);
        for (var count = 0; count < reward.Amount; count++)
        {
            if (picker.Give(work, type, reward.Rarity) is { } given) granted.Add((JsonNode)given);
            else worth += content.WorthOf(type, reward.Rarity);
        }

        return worth;
    }
}
