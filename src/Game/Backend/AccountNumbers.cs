using Faceoff.Online.Protocol.Accounts;

namespace Faceoff.GameCore.Backend;

/// <summary>The numbers of the player's profile that the account keeps, under their names there.</summary>
internal sealed class AccountNumbers
{
    private readonly Dictionary<string, (SecureIntValue Number, int WhenNew)> all = [];

    /// <param name="name">In the account. The service takes only names that it knows.</param>
    /// <param name="key">In the preferences, where the number is until the account has told it.</param>
    /// <param name="whenNew">What it is for a new player.</param>
    public SecureIntValue Add(string name, string key, int whenNew)
    {
        var number = new SecureIntValue(key, whenNew);
        all.Add(name, (number, whenNew));
        return number;
    }

    /// <summary>Takes what the account has kept.</summary>
    /// <param name="account">Has the number of a name, or none.</param>
    public void Take(Func<string, int?> account)
    {
        foreach (var (name, (number, whenNew)) in all) number.Value = account(name) ?? whenNew;
    }

    public void WriteTo(NamedEvent save)
    {
        foreach (var (name, (number, _)) in all) save.Set(name, number.Value);
    }
}
