/*
 * Pairs each property's name with an index; an entry converts implicitly to either, and
 * EnumSub.player shares one instance.
 */
namespace Faceoff.Utils.EnumHelpers;

/// <summary>The names of the properties that a player has in a room.</summary>
public sealed class PlayerEnumHelper
{
    public readonly EnumSubElement InitialStack = new(0, "InitialStack");
    public readonly EnumSubElement Deck = new(1, "Deck");
    public readonly EnumSubElement Collection = new(2, "Collection");
    public readonly EnumSubElement Level = new(3, "Level");
    public readonly EnumSubElement Icon = new(4, "Icon");
    public readonly EnumSubElement Hero = new(5, "Hero");
    public readonly EnumSubElement ActionCardBackIndex = new(6, "ActionCardBackIndex");
    /// <summary>
    /// Begins in lower case, unlike the names above; string equality in C# is case-sensitive, so
    /// "QuickJoiner" wouldn't match.
    /// </summary>
    public readonly EnumSubElement quickJoiner = new(7, "quickJoiner");
}
