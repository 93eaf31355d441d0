using System.Text.Json.Nodes;
using Faceoff.Online.Accounts;
using Faceoff.Online.Content;

namespace Faceoff.Online.Economy;

/// <summary>Pays out rewards, in the same step in which they are claimed: whoever is cut off in between has both or neither.</summary>
public sealed class RewardDesk(GoodsPicker picker)
{
    /// <summary>Gives the player all that a reward text such as "2Sack-Rare_500Chips" holds.</summary>
    /// <param name="work">The claim.</param>
    /// <param name="rewards">The text.</param>
    /// <param name="reason">What the books say for it.</param>
    /// <returns>How the account stands now. "grantedGoods" names the cards and heroes, if there are any: only here is it known which.</returns>
    public JsonObject Pay(AccountWork work, string rewards, string reason)
    {
        var granted = new JsonArray();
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
                    Give(work, reward, granted);
                    break;
            }
        }

        var books = Books.Of(work);
        if (granted.Count > 0)
            books["grantedGoods"] = granted;
        return books;
    }

    private void Give(AccountWork work, Reward reward, JsonArray granted)
    {
        var type = reward.Type == Reward.Hero ? Parcel.Hero : Parcel.ActionCard;
        for (var count = 0; count < reward.Amount && picker.Give(work, type, reward.Rarity) is { } given; count++)
            granted.Add((JsonNode)given);
    }
}
