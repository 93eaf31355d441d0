/*
 * Runs RevealTextCoroutine on a label with frames of a chosen length and compares the label's text
 * after each one. The callback must come only after the last part was shown.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.Tutorial;

/// <summary>The typewriter of the tutorials.</summary>
public sealed class TextEffectsTests : GameRun
{
    /// <summary>
    /// At about 0.01 seconds a character, a frame of 0.055 adds five: "A" becomes "Aces h".
    /// </summary>
    [Theory]
    [InlineData("Aces", 0.01, "A", "Ac", "Ace", "Aces")]
    [InlineData("[2ED6E6]A[-]b", 0.01, "[2ED6E6]", "[2ED6E6]A", "[2ED6E6]A[-]", "[2ED6E6]A[-]b")]
    [InlineData("A [b", 0.01, "A", "A ", "A [", "A [b")]
    [InlineData("Aces high", 0.055, "A", "Aces h", "Aces high")]
    [InlineData("A [-]cd", 0.045, "A", "A [-]", "A [-]cd")]
    public void A_text_is_typed_out(string text, double frame, params string[] shown)
    {
        var label = new SceneObject("Label").Add<UiLabel>();
        var isDone = false;
        Play(1, frame);
        label.StartRoutine(TextEffects.RevealTextCoroutine(label, text, () => isDone = true));
        foreach (var part in shown)
        {
            Assert.False(isDone);
            // The label holds the whole text from the start, with a colour code before the part
            // not yet typed.
            Assert.Equal($"{part}[00000000]{text[part.Length..]}", label.Text);
            Play(1, frame);
        }

        Assert.True(isDone);
    }
}
