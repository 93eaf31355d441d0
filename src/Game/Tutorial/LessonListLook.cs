using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tutorial;

/// <summary>The layout of a dialog with a numbered list of all tutorials.</summary>
/// <typeparam name="T">The dialog with the list.</typeparam>
internal abstract class LessonListLook<T> : DialogLook<T>
    where T : Component, new()
{
    private const float RowHeight = 92f;

    private static readonly Vector2 ButtonSize = new(384f, 80f);

    protected override Vector2 Size => new(880f, 504f);

    /// <param name="board">The buttons' parent.</param>
    /// <param name="clicked">Called with the index of the clicked tutorial.</param>
    /// <returns>The buttons, in the order of the tutorials.</returns>
    protected UiButton[] BuildLessons(SceneObject board, Action<int> clicked) => [.. FTUETutorialSelectorDialog.tutorialLanguageKeys.Select((key, i) =>
    {
        // The buttons fill one column after the other.
        var (column, row) = (i / 3, i % 3);
        var place = new Vector2((column - 0.5f) * (ButtonSize.X + 16f), 124f - (row * RowHeight));
        var (button, words) = Parts.Button(board, ButtonFace.Plain, key, place, ButtonSize, () => clicked(i), 32f);
        (words.Pivot, words.Alignment) = (AnchorSide.Left, AnchorSide.Left);
        words.Object.LocalPosition = new(-130f, 4f, 0f);
        words.Width = 300f;
        var number = Parts.Title(button.Object, "", new(-154f, 4f), new(40f, 50f), 40f);
        (number.Text, number.Color) = ((i + 1).ToString(GameCulture.Numbers), Parts.Brass);
        return button;
    })];
}
