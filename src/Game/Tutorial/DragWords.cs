namespace Faceoff.GameCore.Tutorial;

/// <summary>Chooses the text that explains dragging to this player: with the pointer, or with keys.</summary>
internal static class DragWords
{
    /// <param name="text">The key of the text for the pointer. That for keys has the same key with an ending.</param>
    public static string KeyOf(string text) => World.Current.Machine.Pointer.IsLedByKeys ? text + ".keys" : text;
}
