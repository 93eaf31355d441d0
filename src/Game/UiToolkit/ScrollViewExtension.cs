using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// A scrolled row that can move to any of its elements, and knows which one the player looks at. The scene must be built so that the first element is shown
/// when the scroll view's local position is 0.
/// </summary>
public class ScrollViewExtension : Component
{
    private Routine? positioning;
    private int _currentViewing;
    private int moves;

    public UiScrollView scrollView { get; set; } = null!;

    public UiGridExtension gridExtension { get; set; } = null!;

    /// <summary>Shows and hides this scrollable row with everything around it.</summary>
    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>Whether the player can already scroll the row when it is created.</summary>
    public bool startAsInterectable { get; set; } = true;

    /// <summary>Whether the row or its elements are moving to their places.</summary>
    public bool movingElements => moves > 0;

    /// <summary>Whether the scroll view has not been shown yet.</summary>
    protected bool justWokeUp { get; private set; } = true;

    /// <summary>The index of the element that the player looks at, which wraps around. Setting it doesn't move the row.</summary>
    public int CurrentViewing
    {
        get => _currentViewing;
        set => _currentViewing = LimitIndex(value);
    }

    public int LimitIndex(int value)
    {
        var count = gridExtension.numberOfElements;
        return value < 0 ? count - 1 : value >= count ? 0 : value;
    }

    /// <param name="centerOnCurrentViewing">Whether to start at the element viewed last, not at the first.</param>
    /// <param name="onComplete">Called when the row is visible.</param>
    public virtual void Show(bool centerOnCurrentViewing, Action? onComplete)
    {
        screenBase.Show(onComplete);
        if (!justWokeUp)
        {
            ContinueShowing();
            return;
        }

        scrollView.Object.Get<UiPanel>()?.UpdateAnchors();
        MyTween.WaitForAFrame(this, () =>
        {
            justWokeUp = false;
            ContinueShowing();
        });

        void ContinueShowing()
        {
            if (centerOnCurrentViewing && gridExtension.numberOfElements > 0) PositionOnSpecificElemnet(CurrentViewing, isAnimated: false);
            else PositionOnFirstElement();
        }
    }

    public virtual void Hide(Action? onComplete) => screenBase.Hide(onComplete);

    public bool IsActive() => screenBase.IsShowing;

    public void SetInteraction(bool value) => gridExtension.SetInteraction(value);

    public Vector2 GetPanelSize() => gridExtension.GetPanelSize();

    public Layer GetLayer() => scrollView.Panel.Object.Layer;

    public void PositionOnFirstElement() => PlaceAt(GetLocalPositionForFirstElement());

    public void PositionOnLastElement() => PlaceAt(GetLocalPositionForLastElement());

    /// <summary>Scrolls to one of the row's elements, as far as the row can be scrolled.</summary>
    /// <param name="index">The element's index in the row.</param>
    /// <param name="isAnimated">Whether the player sees the row move; otherwise it jumps.</param>
    /// <param name="time">The seconds that the movement takes.</param>
    public void PositionOnSpecificElemnet(int index, bool isAnimated, float time = 0.5f)
    {
        scrollView.Panel.UpdateAnchors();
        var axis = gridExtension.GetArengmentAxis();
        var target = scrollView.Object.LocalPosition;
        target[axis] = -gridExtension.GetChildList()[index].LocalPosition[axis];
        if (isAnimated) MoveTo(target, time);
        else PlaceAt(target);
    }

    protected static Vector3 GetLocalPositionForFirstElement() => Vector3.Zero;

    protected Vector3 GetLocalPositionForLastElement()
    {
        var data = gridExtension.GetPositioningData();
        var place = scrollView.Object.LocalPosition;
        place[data.axis] = -data.endPosDirection * data.gridCellSize[data.axis] * (gridExtension.GetChildList().Count - 1);
        return place;
    }

    protected override void OnStart()
    {
        gridExtension.Init(scrollView.Panel);
        SetInteraction(startAsInterectable);
    }

    /// <summary>Animates the row: calls <paramref name="onUpdate"/> in each frame with the progress from 0 to 1.</summary>
    protected IEnumerator Move(float time, MyTween.Ease ease, Action<float> onUpdate)
    {
        moves++;
        try
        {
            yield return Motion.ValueTo(0f, 1f, time, onUpdate, ease);
        }
        finally
        {
            moves--;
        }
    }

    private void PlaceAt(Vector3 place)
    {
        positioning?.Stop();
        scrollView.MoveContentTo(scrollView.Reachable(place));
    }

    private void MoveTo(Vector3 place, float time)
    {
        positioning?.Stop();
        var (start, end) = (scrollView.Object.LocalPosition, scrollView.Reachable(place));
        positioning = StartRoutine(Move(time, MyTween.Ease.Linear, part =>
        {
            // The movement ends when the player starts to drag the row.
            if (scrollView.IsHeld) positioning?.Stop();
            else scrollView.MoveContentTo(Vector3.Lerp(start, end, part));
        }));
    }
}
