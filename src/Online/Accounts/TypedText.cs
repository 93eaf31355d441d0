namespace Faceoff.Online.Accounts;

/// <summary>Brings user names and passwords from all keyboards into one form: some write a letter with accents as one character, some as several.</summary>
internal static class TypedText
{
    /// <summary>Returns the common form. U+FFFE is replaced: nobody can type it, and the framework throws an exception at it.</summary>
    public static string Normal(string typed) => typed.Replace('\uFFFE', '\uFFFD').Normalize();
}
