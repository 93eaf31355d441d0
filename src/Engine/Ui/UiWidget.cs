using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;

namespace Faceoff.Engine.Ui;

/// <summary>
/// Anything that a panel draws: a picture, a label, a swarm of sparks. It belongs to the nearest panel above. Its triangles are made only
/// when something about it changed, and moved to their place on screen only when it or its panel moved.
/// </summary>
public abstract partial class UiWidget : UiRect
{
    private int depth;
    private float alpha = 1f;
    private Color32 color = Color32.White;
    private UiCut? cut;

    protected UiWidget() => Size = new(100f);

    /// <summary>The place among the widgets of the same panel; higher ones cover lower ones.</summary>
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

    /// <summary>The colour to draw with. <see cref="Alpha"/> is no part of it: it is applied to the finished triangles.</summary>
    protected Color32 Tint => color;

    /// <summary>What cuts the widget off in addition to its panel, if anything does. Widgets can share a cut.</summary>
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

    /// <summary>How often it has to be shown anew to look smooth.</summary>
    public Pace Pace { get; set; } = Pace.Quick;

    /// <summary>Whether the widget grows only for a moment, and so isn't drawn anew for its larger size.</summary>
    public bool IsPassing { get; set; }

    /// <summary>Whether the box collider on the same object always has the widget's size.</summary>
    public bool ResizesCollider { get; set; }

    /// <summary>The room it takes up in the world, right from its creation.</summary>
    public UiBounds WorldBounds => UiBounds.Nothing.With(LocalMin, LocalMax, Object.ToWorld);

    /// <summary>The panel that draws the widget; null while it is disabled.</summary>
    public UiPanel? Panel { get; private set; }

    /// <summary>Where the widget stands among others of the same depth.</summary>
    internal long Order => Object.Serial;

    /// <summary>Finds the panel again after the widget has come under another parent.</summary>
    public void ParentHasChanged()
    {
        var panel = IsRunning ? Object.GetInParents<UiPanel>() ?? OwnPanel() : null;
        if (panel == Panel) return;
        // Removed at once: a hidden panel would otherwise keep a destroyed widget for as long as it is hidden.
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

    /// <summary>A widget that stands outside the interface, such as a chip on the table, is drawn by a panel on its topmost object.</summary>
    private UiPanel OwnPanel()
    {
        var top = Object;
        while (top.Parent is not null) top = top.Parent;
        return top.Add<UiPanel>();
    }
}
