/*
 * Picks a bot's name at random from one of two lists, which are read from text resources once,
 * when the class is initialized, and then kept.
 */
namespace Faceoff.GameCore.Multiplayer;

/// <summary>Chooses random names for bots.</summary>
public static class RandomNameGenerator
{
    public static readonly string[] femaleNames = Load("FemaleNames");
    public static readonly string[] maleNames = Load("MaleNames");

    public static string GetRandomName(bool isMale)
    {
        var names = isMale ? maleNames : femaleNames;
        return names[World.Current.Random.Next(names.Length)];
    }

    /// <summary>
    /// Blank lines are dropped, so they can't become names; a missing resource gives an empty
    /// array.
    /// </summary>
    private static string[] Load(string name) =>
        (World.Current.Resources.Text("Data/" + name) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries);
}
