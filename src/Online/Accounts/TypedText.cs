namespace Faceoff.Online.Accounts;

/// <summary>A user name or a password, whatever keyboard it comes from: some write a letter with accents as one character, some as several.</summary>
internal static class TypedText
{
    /// <summary>The same for all of them. Nobody can type U+FFFE, at which the framework throws an exception.</summary>
    public static string Normal(string typed) => typed.Replace('\uFFFE', '\uFFFD').Normalize();
}
