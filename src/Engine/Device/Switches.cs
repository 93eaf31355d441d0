namespace Faceoff.Engine.Device;

/// <summary>
/// The state of a set of keys or buttons. A frame sees all presses and releases since the last one, even if a key was pressed and released in
/// between.
/// </summary>
internal struct Switches
{
    private UInt128 held, wentDown, wentUp;
    private UInt128 frameHeld, frameWentDown, frameWentUp;

    public readonly bool IsDown(int index) => (frameHeld & Bit(index)) != 0;

    public readonly bool WentDown(int index) => (frameWentDown & Bit(index)) != 0;

    public readonly bool WentUp(int index) => (frameWentUp & Bit(index)) != 0;

    public readonly bool AnyWentDown => frameWentDown != 0;

    /// <summary>Whether any key or button is held, or was pressed or released since the current frame began.</summary>
    public readonly bool AreInUse => (held | frameHeld | wentDown | wentUp) != 0;

    public void Feed(int index, bool down)
    {
        var bit = Bit(index);
        if ((held & bit) != 0 == down) return;
        held ^= bit;
        if (down) wentDown |= bit;
        else wentUp |= bit;
    }

    public void BeginFrame()
    {
        (frameHeld, frameWentDown, frameWentUp) = (held, wentDown, wentUp);
        wentDown = wentUp = 0;
    }

    private static UInt128 Bit(int index) => UInt128.One << index;
}
