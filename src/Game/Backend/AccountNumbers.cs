using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The numbers of the player's profile that are stored in the account, such as XP and level.</summary>
internal sealed class AccountNumbers
{
    private readonly Dictionary<string, (SecureIntValue Number, int WhenNew)> all = [];

    /// <param name="name">The number's name in the account. The service takes only names that it knows.</param>
    /// <param name="key">The number's key in the preferences, which store it on this machine.</param>
    /// <param name="whenNew">The number's value for a new player.</param>
    public SecureIntValue Add(string name, string key, int whenNew)
    {
        var number = new SecureIntValue(key, whenNew);
        all.Add(name, (number, whenNew));
        return number;
    }

    /// <summary>Takes over the values that the account has stored.</summary>
    /// <param name="account">Returns the account's value for a name; null if it has none.</param>
    public void Take(Func<string, int?> account)
    {
        foreach (var (name, (number, whenNew)) in all) number.Value = account(name) ?? whenNew;
    }

    public void WriteTo(NamedEvent save)
    {
        foreach (var (name, (number, _)) in all) save.Set(name, number.Value);
    }
}
