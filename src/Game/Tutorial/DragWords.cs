namespace Faceoff.GameCore.Tutorial;

/// <summary>Chooses the text that explains how to drag: with the pointer, or with keys.</summary>
internal static class DragWords
{
    /// <param name="text">The key of the text for the pointer. The text for keys has the same key with ".keys" at the end.</param>
    public static string KeyOf(string text) => World.Current.Machine.Pointer.IsLedByKeys ? text + ".keys" : text;
}
