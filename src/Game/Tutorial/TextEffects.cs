using System.Collections;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Types out the texts of the tutorials letter by letter.</summary>
public static class TextEffects
{
    /// <summary>Hides the text after this tag, but keeps its space, so that the line breaks don't change.</summary>
    private const string Transparent = "[00000000]";

    private const float SecondsPerLetter = 0.01f;

    public static IEnumerator RevealTextCoroutine(UiLabel label, string text, Action? onComplete = null)
    {
        for (var i = 0; i < text.Length; i++)
        {
            // Show a colour tag such as [FF0000] in one step, as half a tag would appear as text.
            var tag = text.LastIndexOf('[', i);
            if (tag >= 0) i = Math.Max(i, text.IndexOf(']', tag));
            label.Text = string.Concat(text.AsSpan(0, i + 1), Transparent, text.AsSpan(i + 1));
            yield return null;
            // After a slow frame, several letters are due at once. Subtract 1, as the loop itself adds the next letter.
            var behind = (int)(World.Current.Clock.Delta / SecondsPerLetter) - 1;
            // Never skip the last letter: only the loop's step for this letter shows the complete text.
            if (behind > 0 && i < text.Length - 2) i = Math.Min(i + behind, text.Length - 2);
        }

        onComplete?.Invoke();
    }
}
