/*
 * Converts card backs between enum value, name, sprite name and index, and holds the list of backs
 * on offer. The sprite array links them: the part of a sprite name after the underscore must equal
 * a Type member's name.
 */
namespace Faceoff.GameCore.MetaMenus;

/// <summary>The backs that a player can give his or her action cards.</summary>
public static class ActionCardsCustomBack
{
    /// <summary>The pictures of card backs. Clients send each other the index.</summary>
    private static readonly string[] SpriteNames = ["actionCardBg_Normal", "actionCardBg_Alpha"];

    /// <summary>
    /// These values are not the indexes into SpriteNames: Normal is 1 here but has index 0.
    /// </summary>
    public enum Type
    {
        Null = 0,
        Normal = 1,
        Alpha = 2,
    }

    /// <summary>The card backs that the collection book offers, in this order.</summary>
    public static IReadOnlyList<Type> backsOwned { get; private set; } = [];

    public static void SetBacksOwned(params IReadOnlyList<Type> types) => backsOwned = types;

    public static void AppendToBacksOwned(Type type) => backsOwned = [.. backsOwned, type];

    public static int TotalBackCount() => SpriteNames.Length;

    public static int GetBackTypeIndex(Type type) => GetBackTypeIndex(type.ToString());

    public static int GetBackTypeIndex(string typeName)
    {
        // Null matches no sprite, so it logs an error and gives -1, which GetSpriteName turns into
        // an empty name.
        var index = Array.FindIndex(SpriteNames, sprite => sprite.EndsWith(typeName, StringComparison.Ordinal));
        if (index < 0) HxDebug.LogErrorSF("Back Type sprite for {0} not Found", typeName);
        return index;
    }

    public static string GetSpriteName(Type type) => GetSpriteName(type.ToString());

    public static string GetSpriteName(string typeName) => GetBackTypeIndex(typeName) is >= 0 and var index ? SpriteNames[index] : "";

    public static Type GetType(string name)
    {
        if (Enum.TryParse<Type>(name, out var type) && type is Type.Normal or Type.Alpha) return type;
        HxDebug.LogErrorSF("Type not found for string: {0}", name);
        return Type.Normal;
    }

    /// <summary>
    /// Index 1 gives "Alpha" and so Type.Alpha. An index out of range must end as Normal with a
    /// logged error; the "?" ensures that, as Enum.TryParse would accept a plain "2" as Alpha.
    /// </summary>
    public static Type GetType(int index) =>
        index >= 0 && index < SpriteNames.Length ? GetType(SpriteNames[index].Split('_')[1]) : GetType(index.ToString(GameCulture.Numbers) + "?");
}
