namespace Faceoff.Online.Content;

/// <summary>The languages of the game, by the names it uses for them.</summary>
public static class Languages
{
    public const string English = "English";
    public const string Italian = "Italian";

    public static bool Known(string language) => language is English or Italian;
}
