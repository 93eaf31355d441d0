namespace Faceoff.Online.Accounts;

/// <summary>Brings user names and passwords into a common form: some keyboards write a letter with an accent as one character, others as several.</summary>
internal static class TypedText
{
    /// <summary>Returns the text in normal form. Replaces U+FFFE, for which the framework would throw an exception.</summary>
    public static string Normal(string typed) => typed.Replace('\uFFFE', '\uFFFD').Normalize();
}
