using System.Collections;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>
/// A scrolled list with drawers. The player opens or closes a drawer by pressing the header above it, and everything below the drawer moves. This
/// component belongs on the scroll view's object.
/// </summary>
public sealed class UIAccordion : Component
{
    /// <summary>Seconds in which the list still checks its scroll limits after an accordion drawer has moved.</summary>
    private const float TimeToComeToRest = 0.2f;

    /// <summary>Seconds in which an accordion drawer opens or closes.</summary>
    public static readonly float animationTime = 0.5f;

    private readonly List<UIAccordionElement> elements = [];
    private Routine? layout;
    private float checkWithinBoundsTime;

    /// <summary>Called when an accordion drawer begins to open or close.</summary>
    public Action? onStart { get; set; }

    /// <summary>Called in each frame while an accordion drawer opens or closes.</summary>
    public Action? onUpdate { get; set; }

    /// <summary>Called when an accordion drawer has opened or closed.</summary>
    public Action? onComplete { get; set; }

    public UiScrollView scrollview { get; private set; } = null!;

    /// <summary>Whether accordion headers are disabled while a drawer moves.</summary>
    public bool disableButtonsDuringAnimation { get; set; } = true;

    /// <summary>Whether several accordion drawers can be open.</summary>
    public bool allowMultipleAccordionsAtOnce { get; set; }

    /// <summary>The space between two parts of the list.</summary>
    public float padding { get; set; }

    /// <summary>The accordion's drawers and their headers.</summary>
    public UIAccordianInfo[] accordionInfo { get; set; } = [];

    /// <summary>The index of the accordion drawer last opened or closed, or -1.</summary>
    public int currentAccordionID { get; private set; } = -1;

    /// <summary>The current height of the whole list.</summary>
    public float Height
    {
        get
        {
            var height = Math.Max(0, elements.Count - 1) * padding;
            foreach (var element in elements) height += element.SizeY;
            return height;
        }
    }

    /// <summary>Opens an accordion drawer, or closes an open one.</summary>
    public void Open(int id, bool immediate)
    {
        currentAccordionID = id;
        if (disableButtonsDuringAnimation) EnableButtons(false);
        for (var other = 0; !allowMultipleAccordionsAtOnce && other < accordionInfo.Length; other++)
        {
            if (other != id && accordionInfo[other].accordionDrawer.IsOpen) accordionInfo[other].accordionDrawer.Close(false, null, null, null);
        }

        var (openButton, drawer) = accordionInfo[id];
        drawer.ToggleOpen(immediate, onStart, OnMoving, OnMoved);
        RepositionChildren(immediate);
        if (drawer.IsOpen) Object.Get<UICenterOnChildExtra>()?.CenterOn(openButton.Object.Position, immediate: false);
    }

    public void CloseAll(bool immediate)
    {
        foreach (var info in accordionInfo) info.accordionDrawer.Close(immediate, null, null, null);
        RepositionChildren(immediate);
    }

    /// <summary>Places the list's headers and drawers one below another.</summary>
    public void RepositionChildren(bool immediate = true)
    {
        layout?.Stop();
        if (immediate) Stack(1f);
        else layout = StartRoutine(Move());

        IEnumerator Move()
        {
            foreach (var element in elements) element.movesFrom = element.Object.LocalPosition.Y;
            yield return Motion.ValueTo(0f, 1f, animationTime, Stack);
        }
    }

    public void CentreOnFirstChild(bool immediate)
    {
        if (elements.Count > 0) Object.Get<UICenterOnChildExtra>()?.CenterOn(elements[0].Object.Position, immediate);
    }

    /// <summary>Sets whether the accordion's headers can be pressed. Their look stays the same, so that the list doesn't flicker.</summary>
    public void EnableButtons(bool enable)
    {
        foreach (var info in accordionInfo) info.openButton.Object.Require<BoxCollider>().Enabled = enable;
    }

    protected override void OnCreate()
    {
        scrollview = Object.Require<UiScrollView>();
        for (var i = 0; i < accordionInfo.Length; i++)
        {
            var id = i;
            accordionInfo[i].openButton.Clicked.Add(() => Open(id, immediate: false));
        }

        foreach (var child in Object.Children)
        {
            if (child.Get<UIAccordionElement>() is { } element) elements.Add(element);
        }

        RepositionChildren(immediate: true);
    }

    protected override void OnEnable()
    {
        CentreOnFirstChild(immediate: true);
        checkWithinBoundsTime = TimeToComeToRest;
    }

    protected override void OnDisable()
    {
        CloseAll(immediate: true);
        EnableButtons(true);
    }

    protected override void OnLateUpdate()
    {
        if (checkWithinBoundsTime <= 0f) return;
        checkWithinBoundsTime -= Clock.Delta;
        scrollview.UpdateScrollBars();
        // An opened drawer's header is pulled to the middle. Stop that if the scroll limits don't let it get there.
        if (scrollview.RestrictWithinBounds(instant: true) && checkWithinBoundsTime <= 0f) scrollview.Stop();
    }

    /// <param name="part">How far headers and drawers have moved to their new places, from 0 to 1.</param>
    private void Stack(float part)
    {
        if (elements.Count == 0) return;
        var y = elements[0].Object.LocalPosition.Y;
        for (var i = 1; i < elements.Count; i++)
        {
            y -= padding + elements[i - 1].SizeY;
            var element = elements[i];
            element.Object.LocalPosition = element.Object.LocalPosition with { Y = float.Lerp(element.movesFrom, y, part) };
        }
    }

    private void OnMoving()
    {
        checkWithinBoundsTime = TimeToComeToRest;
        onUpdate?.Invoke();
    }

    private void OnMoved()
    {
        EnableButtons(true);
        onComplete?.Invoke();
    }

    /// <summary>A drawer and the header that opens it.</summary>
    public readonly record struct UIAccordianInfo(UiButton openButton, UIAccordionDrawer accordionDrawer);
}
