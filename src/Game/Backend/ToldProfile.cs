using System.Text.Json.Nodes;
using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>
/// The player's profile as the account has stored it, as far as this game knows. A save compares the current profile with this one to find the changed values.
/// </summary>
/// <param name="members">The account's values by name; empty for a new player.</param>
internal sealed class ToldProfile(JsonObject members)
{
    private const string Xp = "xp";

    private JsonObject members = members;

    /// <summary>Counts XP that the account has already booked, so that the next profile save doesn't add them again.</summary>
    public void AddXp(int amount)
    {
        if (members.ContainsKey(Xp)) members[Xp] = XpIn(members) + amount;
    }

    /// <summary>Adds the XP gained and the names of all changed values to the event that saves the profile.</summary>
    public void Compare(NamedEvent save)
    {
        var (before, now) = (members, save.Attributes.DeepClone().AsObject());
        members = now;
        save.Set(AccountEvents.XpGained, XpIn(now) - XpIn(before))
            .Set(AccountEvents.Changed, string.Join(',', now.Where(member => !JsonNode.DeepEquals(member.Value, before[member.Key])).Select(static member => member.Key)));
    }

    /// <summary>Undoes <see cref="Compare"/> for a refused save, so that the next one reports the changes again.</summary>
    public void TakeBack(NamedEvent save)
    {
        members[Xp] = XpIn(members) - save.Attributes[AccountEvents.XpGained]!.GetValue<long>();
        foreach (var name in save.Attributes[AccountEvents.Changed]!.GetValue<string>().Split(',').Where(static name => name != Xp)) members.Remove(name);
    }

    private static long XpIn(JsonObject profile) => profile[Xp]?.GetValue<long>() ?? 0;
}
