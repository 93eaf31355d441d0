namespace Faceoff.GameCore.Tutorial;

/// <summary>Chooses the text that explains how to drag: with the pointer, or with keys.</summary>
internal static class DragWords
{
    /// <param name="text">The text key. For players who use the keyboard, ".keys" is added to it.</param>
    public static string KeyOf(string text) => World.Current.Machine.Pointer.IsLedByKeys ? text + ".keys" : text;
}
