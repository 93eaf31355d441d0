using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The profile as this game and the account have last told each other. A save says what is different from it; all else may have been changed on
/// another machine meanwhile, and stays as it is there.
/// </summary>
/// <param name="members">All that a save holds, as the account has told it; nothing for a player who is new there.</param>
internal sealed class ToldProfile(JsonObject members)
{
    private const string Xp = "xp";

    private JsonObject members = members;

    /// <summary>The player is given XP that the account has booked by itself.</summary>
    public void AddXp(int amount)
    {
        if (members.ContainsKey(Xp)) members[Xp] = XpIn(members) + amount;
    }

    /// <summary>Adds to a save what is new in it.</summary>
    public void Compare(NamedEvent save)
    {
        var (before, now) = (members, save.Attributes.DeepClone().AsObject());
        members = now;
        save.Set(AccountEvents.XpGained, XpIn(now) - XpIn(before))
            .Set(AccountEvents.Changed, string.Join(',', now.Where(member => !JsonNode.DeepEquals(member.Value, before[member.Key])).Select(static member => member.Key)));
    }

    /// <summary>The account has refused a save: what was new in it is still to be told.</summary>
    public void TakeBack(NamedEvent save)
    {
        members[Xp] = XpIn(members) - save.Attributes[AccountEvents.XpGained]!.GetValue<long>();
        foreach (var name in save.Attributes[AccountEvents.Changed]!.GetValue<string>().Split(',').Where(static name => name != Xp)) members.Remove(name);
    }

    private static long XpIn(JsonObject profile) => profile[Xp]?.GetValue<long>() ?? 0;
}
