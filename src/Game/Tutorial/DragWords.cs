namespace Faceoff.GameCore.Tutorial;

/// <summary>Says how something is dragged the way the player goes about: with the hand, or with keys.</summary>
internal static class DragWords
{
    /// <param name="text">The one for the hand. That for keys has its name with an ending.</param>
    public static string KeyOf(string text) => World.Current.Machine.Pointer.IsLedByKeys ? text + ".keys" : text;
}
