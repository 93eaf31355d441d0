/*
 * Pairs the name of each switch with its position in the list, so that one entry converts
 * implicitly to a string or to an int, as the caller needs.
 */
namespace Faceoff.Utils.EnumHelpers;

/// <summary>The compile-time switches of a developer's build.</summary>
public sealed class CustomDefinesEnumHelper
{
    public readonly EnumSubElement DEBUG_MENU = new(0, "DEBUG_MENU");
    public readonly EnumSubElement MULTI_INSTANCE = new(1, "MULTI_INSTANCE");
    public readonly EnumSubElement HXDEBUG = new(2, "HXDEBUG");
    public readonly EnumSubElement ENABLE_CHEAT = new(3, "ENABLE_CHEAT");
    public readonly EnumSubElement SHOW_DEBUG_LOGS = new(4, "SHOW_DEBUG_LOGS");
    public readonly EnumSubElement ADHOC_TESTING = new(5, "ADHOC_TESTING");
    public readonly EnumSubElement KABOOM = new(6, "KABOOM");
    public readonly EnumSubElement PAUSE_ON_KABOOM = new(7, "PAUSE_ON_KABOOM");
    public readonly EnumSubElement PURCHASE_TESTING = new(8, "PURCHASE_TESTING");
    public readonly EnumSubElement COMING_SOON = new(9, "COMING_SOON");
    public readonly EnumSubElement DISABLE_DECK_VALIDATION = new(10, "DISABLE_DECK_VALIDATION");
    public readonly EnumSubElement DISABLE_MIN_DECK_VALIDATION = new(11, "DISABLE_MIN_DECK_VALIDATION");
    /// <summary>
    /// Its index equals the number of switches above it: they take 0 to 11, so this is 12. A switch
    /// added at the end takes 12 and moves this to 13.
    /// </summary>
    public readonly EnumSubElement MAX = new(12, "MAX");
}
