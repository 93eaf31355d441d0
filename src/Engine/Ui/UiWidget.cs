using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Anything that a panel draws: a picture, a label, flying sparks. A widget belongs to the nearest panel above it. Its triangles are made again only
/// when its look has changed, and are moved only when the widget or its panel has moved.
/// </summary>
public abstract partial class UiWidget : UiRect
{
    private int depth;
    private float alpha = 1f;
    private Color32 color = Color32.White;
    private UiCut? cut;

    protected UiWidget() => Size = new(100f);

    /// <summary>The place in the drawing order of the panel. A widget covers those with a lower depth.</summary>
    public int Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            Panel?.MarkUnsorted();
        }
    }

    /// <summary>The tint, its alpha included.</summary>
    public Color32 Color
    {
        get => color.WithAlpha(alpha);
        set
        {
            Alpha = value.A / 255f;
            value = value with { A = 255 };
            if (color == value) return;
            color = value;
            MarkChanged();
        }
    }

    public float Alpha
    {
        get => alpha;
        set
        {
            value = Math.Clamp(value, 0f, 1f);
            if (alpha == value) return;
            alpha = value;
            placeIsOld = true;
        }
    }

    /// <summary>The tint without <see cref="Alpha"/>, which is only applied to the finished triangles.</summary>
    protected Color32 Tint => color;

    /// <summary>An edge beyond which the widget is hidden; null for none. Widgets can share it.</summary>
    public UiCut? Cut
    {
        get => cut;
        set
        {
            if (cut == value) return;
            cut = value;
            MarkChanged();
        }
    }

    /// <summary>How often the widget needs a new picture to look smooth when it moves.</summary>
    public Pace Pace { get; set; } = Pace.Quick;

    /// <summary>Whether the widget grows only for a moment, and so isn't drawn anew for its larger size.</summary>
    public bool IsPassing { get; set; }

    /// <summary>Whether the box collider on the same object always has the widget's size.</summary>
    public bool ResizesCollider { get; set; }

    /// <summary>The widget's area in the world, even before it is first drawn.</summary>
    public UiBounds WorldBounds => UiBounds.Nothing.With(LocalMin, LocalMax, Object.ToWorld);

    /// <summary>The panel that draws the widget; null while it is disabled.</summary>
    public UiPanel? Panel { get; private set; }

    /// <summary>Among widgets of the same depth, the one created later lies above.</summary>
    internal long Order => Object.Serial;

    /// <summary>Updates the widget's <see cref="Panel"/> after the widget, or an object above it, has got a new parent.</summary>
    public void ParentHasChanged()
    {
        var panel = IsRunning ? Object.GetInParents<UiPanel>() ?? OwnPanel() : null;
        if (panel == Panel) return;
        // Remove the widget now: a hidden panel would otherwise keep it in memory after it was destroyed.
        Panel?.Remove(this);
        Panel = panel;
        (placeIsOld, placedAt) = (true, null);
        panel?.Add(this);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ParentHasChanged();
    }

    protected internal override void OnDisable()
    {
        ParentHasChanged();
        ForgetPictures();
    }

    protected internal override void OnFamilyChanged() => ParentHasChanged();

    protected override void OnResized()
    {
        MarkChanged();
        if (ResizesCollider && Object?.Get<BoxCollider>() is { } collider) collider.Fit(this);
    }

    /// <summary>
    /// Returns a new panel for a widget outside the interface, such as a chip on the table. The panel is added to the root of the widget's object tree.
    /// </summary>
    private UiPanel OwnPanel()
    {
        var top = Object;
        while (top.Parent is not null) top = top.Parent;
        return top.Add<UiPanel>();
    }
}
