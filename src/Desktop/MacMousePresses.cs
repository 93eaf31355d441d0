using System.Runtime.InteropServices;

namespace Faceoff.Desktop;

/// <summary>Counts the presses on macOS, which has a counter for each kind of mouse event.</summary>
internal sealed partial class MacMousePresses : MousePresses
{
    private const int WholeSession = 0;

    /// <summary>The system's codes for presses of the left, right and any other mouse button.</summary>
    private static readonly int[] Presses = [1, 3, 25];

    private uint before = Count();

    public override int Take()
    {
        var now = Count();
        (var since, before) = (unchecked(now - before), now);
        return (int)since;
    }

    private static uint Count()
    {
        var count = 0u;
        foreach (var kind in Presses) count = unchecked(count + CGEventSourceCounterForEventType(WholeSession, kind));
        return count;
    }

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    private static partial uint CGEventSourceCounterForEventType(int state, int kind);
}
