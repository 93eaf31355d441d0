namespace Faceoff.Online.Accounts;

/// <summary>A user name or a password, whatever keyboard it comes from: some write a letter with accents as one character, some as several.</summary>
internal static class TypedText
{
    /// <summary>Returns the common form. U+FFFE is replaced: nobody can type it, and the framework throws an exception at it.</summary>
    public static string Normal(string typed) => typed.Replace('\uFFFE', '\uFFFD').Normalize();
}
