namespace Faceoff.GameCore.Shell;

/// <summary>
/// A menu, a dialog or a panel that shows and hides all its parts together: the <see cref="UIElementTransition"/>s and other screens below its object. They are
/// collected once, at first use.
/// </summary>
public sealed class ScreenBase : ScreenElementBase
{
    private readonly List<ScreenElementBase> parts = [];
    private bool hasGathered;

    /// <summary>Elements in the screen that other code shows and hides.</summary>
    public IReadOnlyList<UIElementTransition> elementsToIgnore { get; set; } = [];

    protected override bool IsSetUp =>
        !Parts.Exists(static part => part is UIElementTransition { isInitialized: false, Object.IsActiveInHierarchy: true });

    /// <summary>All parts of this screen: first the screens inside it, then the other elements.</summary>
    private List<ScreenElementBase> Parts
    {
        get
        {
            if (!hasGathered) Gather();
            return parts;
        }
    }

    public override void StopPreviouseTransition()
    {
        foreach (var part in Parts)
        {
            if (part is UIElementTransition) part.StopPreviouseTransition();
        }
    }

    protected override void ShowInternal(Action onComplete)
    {
        var completed = Count(onComplete);
        foreach (var part in Parts) part.Show(completed);
    }

    protected override void HideInternal(bool isInstantHide, Action onComplete)
    {
        var completed = Count(onComplete);
        for (var i = Parts.Count - 1; i >= 0; i--)
        {
            if (isInstantHide) Parts[i].InstantHide(completed);
            else Parts[i].Hide(completed);
        }
    }

    /// <summary>Returns a callback for all parts of the screen. When the last part has called it, the screen's transition ends.</summary>
    private Action Count(Action onComplete)
    {
        var partsToComplete = Parts.Count;
        if (partsToComplete == 0) onComplete();
        return () =>
        {
            if (--partsToComplete == 0) onComplete();
        };
    }

    private void Gather()
    {
        hasGathered = true;
        var elements = new List<UIElementTransition>();
        foreach (var child in Object.Children) Gather(child, elements);
        // The screen's own object is only animated if there are no other screens in it.
        if (parts.Count == 0 && Object.Get<UIElementTransition>() is { } own) elements.Insert(0, own);
        elements.RemoveAll(elementsToIgnore.Contains);
        parts.AddRange(elements);
    }

    /// <summary>Finds this screen's parts in an object and its children. Another screen counts as one part.</summary>
    private void Gather(SceneObject at, List<UIElementTransition> elements)
    {
        if (at.Get<ScreenBase>() is { } screen)
        {
            parts.Add(screen);
            return;
        }

        if (at.Get<UIElementTransition>() is { } element) elements.Add(element);
        foreach (var child in at.Children) Gather(child, elements);
    }
}
