namespace Faceoff.Engine.Ui;

/// <summary>Places its object's children: on its first frame, and when <see cref="Reposition"/> or <see cref="IsPending"/> asks for it.</summary>
public abstract class UiLayout : Component
{
    public UiSorting Sorting { get; set; }

    public Comparison<SceneObject>? CustomSort { get; set; }

    /// <summary>Whether inactive children leave no gap.</summary>
    public bool HidesInactive { get; set; } = true;

    /// <summary>Whether the children glide to their places.</summary>
    public bool IsSmooth { get; set; }

    /// <summary>Whether the whole layout is moved into the visible area of its panel after the children have been placed.</summary>
    public bool StaysWithinPanel { get; set; }

    /// <summary>Set this to place the children on the next frame.</summary>
    public bool IsPending { get; set; }

    /// <summary>Called each time the children have been placed.</summary>
    public Action? Repositioned { get; set; }

    /// <summary>Returns the children to place, in the order of <see cref="Sorting"/>.</summary>
    public List<SceneObject> GetChildList()
    {
        var list = new List<SceneObject>(Object.Children.Count);
        foreach (var child in Object.Children)
        {
            if (!HidesInactive || child.IsActive) list.Add(child);
        }

        // Children that count as equal keep their order.
        Comparison<SceneObject>? order = Sorting switch
        {
            UiSorting.Alphabetic => static (a, b) => string.CompareOrdinal(a.Name, b.Name),
            UiSorting.Horizontal => static (a, b) => UiSpring.PlaceOf(a).X.CompareTo(UiSpring.PlaceOf(b).X),
            UiSorting.Vertical => static (a, b) => UiSpring.PlaceOf(b).Y.CompareTo(UiSpring.PlaceOf(a).Y),
            UiSorting.Custom => CustomSort,
            _ => null,
        };
        return order is null ? list : [.. list.Order(Comparer<SceneObject>.Create(order))];
    }

    /// <summary>Makes an object a child of this one, and places it on the next frame.</summary>
    public void AddChild(SceneObject child)
    {
        child.SetParent(Object);
        IsPending = true;
    }

    /// <summary>Places the children now.</summary>
    public void Reposition()
    {
        IsPending = false;
        ResetPosition(GetChildList());
        if (StaysWithinPanel && Object.GetInParents<UiPanel>() is { Clip: not UiClip.None } panel) KeepWithin(panel);
        Repositioned?.Invoke();
    }

    protected internal override void OnStart() => Reposition();

    protected internal override void OnUpdate()
    {
        if (IsPending) Reposition();
    }

    /// <summary>Gives each child in the list its place. The list may be empty.</summary>
    protected abstract void ResetPosition(List<SceneObject> list);

    protected void Place(SceneObject child, float x, float y)
    {
        var place = child.LocalPosition with { X = x, Y = y };
        if (IsSmooth && child.IsActiveInHierarchy)
        {
            UiSpring.Begin(child, place, 15f);
            return;
        }

        UiSpring.Stop(child);
        child.LocalPosition = place;
    }

    private void KeepWithin(UiPanel panel)
    {
        var way = UiScrollView.WayBack(UiBounds.Of(Object, panel.Object), panel, pivot: null);
        Object.Position += panel.Object.ToWorldDirection(new(way, 0f));
    }
}
