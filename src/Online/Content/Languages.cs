namespace Faceoff.Online.Content;

/// <summary>The game's languages, named as in the clients' requests.</summary>
public static class Languages
{
    public const string English = "English";
    public const string Italian = "Italian";

    public static bool Known(string language) => language is English or Italian;
}
