namespace Faceoff.GameCore.UiToolkit;

/// <summary>A scrolled row with an arrow on either side, which moves the row by one element. After the last element comes the first.</summary>
public class ScrollViewArrows : ScrollViewExtension
{
    private const float PageTime = 0.5f;

    public UIElementTransition? leftArrowUiElement { get; set; }

    public UIElementTransition? rightArrowUiElement { get; set; }

    /// <summary>Called with the index of the element to which an arrow leads. The listener sets <see cref="ScrollViewExtension.CurrentViewing"/>.</summary>
    public Action<int>? onArrowClick { get; set; }

    /// <summary>Whether the arrows and <see cref="SpecificScroll"/> can move the row.</summary>
    public bool enabledArrows { get; set; } = true;

    public override void Show(bool centerOnCurrentViewing, Action? onComplete)
    {
        SetArrowsActive(true);
        base.Show(centerOnCurrentViewing, onComplete);
    }

    public override void Hide(Action? onComplete)
    {
        base.Hide(onComplete);
        SetArrowsActive(false);
    }

    public void SetArrowsActive(bool value)
    {
        if (leftArrowUiElement is null || rightArrowUiElement is null) return;
        foreach (var arrow in (ReadOnlySpan<UIElementTransition>)[leftArrowUiElement, rightArrowUiElement])
        {
            if (value) arrow.Show();
            else arrow.Hide();
        }
    }

    public void OnLeftArrowClick() => ArrowScroll(isLeft: true);

    public void OnRightArrowClick() => ArrowScroll(isLeft: false);

    /// <summary>Moves the row to the element with this index.</summary>
    public void SpecificScroll(int index)
    {
        var count = gridExtension.numberOfElements;
        if (!enabledArrows || count == 0) return;
        HxDebug.AssertSF(index >= 0 && index < count, "Index {0} must be between 0 and {1}", index, count);
        PositionOnSpecificElemnet(index, isAnimated: true, PageTime);
    }

    private void ArrowScroll(bool isLeft)
    {
        var next = LimitIndex(CurrentViewing + (isLeft ? -1 : 1));
        SpecificScroll(next);
        onArrowClick?.Invoke(next);
    }
}
