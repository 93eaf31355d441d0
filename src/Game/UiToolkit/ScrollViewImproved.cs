using System.Collections;
using System.Numerics;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A scrolled row whose elements can move visibly to their places: heroes to choose from, sacks in the shop, the cards from a sack.</summary>
public class ScrollViewImproved : ScrollViewArrows
{
    private const float TimeToAdd = 1f;

    public override void Show(bool centerOnCurrentViewing, Action? onComplete)
    {
        gridExtension.GridReposition();
        base.Show(centerOnCurrentViewing, onComplete);
    }

    /// <summary>Moves all elements to their places side by side, at the same time.</summary>
    public void AnimatedRepositionAtOnce(float time, Action? onComplete) => AnimatedRepositionAtOnce(time, finalScale: null, onComplete);

    /// <inheritdoc cref="AnimatedRepositionAtOnce(float,Action)"/>
    /// <param name="time">The duration of the movement in seconds.</param>
    /// <param name="finalScale">The scale that the elements have in the end; null to keep their own.</param>
    /// <param name="onComplete">Called when all elements have arrived.</param>
    public void AnimatedRepositionAtOnce(float time, float? finalScale, Action? onComplete)
    {
        StartRoutine(Run());

        IEnumerator Run()
        {
            var elements = gridExtension.GetChildList();
            yield return Motion.All(this, [.. elements.Select((element, index) => AnimatedReposition(element, time, index, finalScale))]);
            gridExtension.GridReposition();
            onComplete?.Invoke();
        }
    }

    /// <summary>Moves the elements to their places one after another.</summary>
    /// <param name="time">The seconds that the movements of all elements take together.</param>
    /// <param name="finalScale">The scale that the elements have in the end; null to keep their own.</param>
    /// <param name="onComplete">Called when the last element has arrived.</param>
    public void AnimatedRepositionRecusively(float time, float? finalScale, Action? onComplete)
    {
        StartRoutine(Run());

        IEnumerator Run()
        {
            var elements = gridExtension.GetChildList();
            for (var i = 0; i < elements.Count; i++) yield return AnimatedReposition(elements[i], time / elements.Count, i, finalScale);
            onComplete?.Invoke();
        }
    }

    /// <summary>Adds an element at the end of the row, and moves it there from its current place.</summary>
    public void AnimatedAdd(SceneObject toAdd, float? finalScale, Action? onComplete)
    {
        gridExtension.AddToGrid(toAdd, addUiDragScrollView: false);
        StartRoutine(Run());

        IEnumerator Run()
        {
            yield return AnimatedReposition(toAdd, TimeToAdd, gridExtension.numberOfElements - 1, finalScale);
            onComplete?.Invoke();
        }
    }

    private IEnumerator AnimatedReposition(SceneObject child, float time, int index, float? finalScale)
    {
        var axis = gridExtension.GetArengmentAxis();
        var (start, end) = (child.LocalPosition, Vector3.Zero);
        end[axis] = gridExtension.GetCellSize()[axis] * index * gridExtension.EndPosDirectionAxisDipendant(axis);
        var (startScale, endScale) = (child.LocalScale, finalScale is { } scale ? new Vector3(scale) : child.LocalScale);
        return Move(time, MyTween.Ease.InOutSine, part =>
        {
            child.LocalPosition = Vector3.Lerp(start, end, part);
            child.LocalScale = Vector3.Lerp(startScale, endScale, part);
        });
    }
}
