using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;

namespace Faceoff.Engine.Ui;

/// <summary>Shows drawn art, such as the face of a button, a frame or an icon.</summary>
public class UiSprite : UiWidget
{
    private Atlas? atlas;
    private Sprite? sprite;
    private SpriteLook look = new(Amount: 1f);
    private float light;

    /// <summary>The last shown sprite, which stays until the next one has been drawn.</summary>
    private Sprite? shown;

    /// <summary>The atlas in which <see cref="SpriteName"/> is looked up.</summary>
    public Atlas? Atlas
    {
        get => atlas;
        set
        {
            if (atlas == value) return;
            var name = SpriteName;
            atlas = value;
            if (name.Length > 0) Sprite = atlas?.Find(name);
        }
    }

    /// <summary>The name of the sprite in the atlas; empty for no sprite.</summary>
    public string SpriteName
    {
        get => sprite?.Name ?? "";
        set
        {
            if (SpriteName != value) Sprite = atlas?.Find(value);
        }
    }

    /// <summary>The sprite, from the atlas or from anywhere else.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            MarkChanged();
        }
    }

    /// <summary>Whether the borders keep their width and only the middle is stretched.</summary>
    public bool IsSliced
    {
        get => look.IsSliced;
        set => Look = look with { IsSliced = value };
    }

    public Flip Flip
    {
        get => look.Flip;
        set => Look = look with { Flip = value };
    }

    /// <summary>The direction in which <see cref="FillAmount"/> fills the sprite.</summary>
    public FillDirection FillDirection
    {
        get => look.Fill;
        set => Look = look with { Fill = value };
    }

    /// <summary>How much of the sprite shows, 0 to 1.</summary>
    public float FillAmount
    {
        get => look.Amount;
        set => Look = look with { Amount = Math.Clamp(value, 0f, 1f) };
    }

    /// <summary>Whether the sprite fills from right to left, from top to bottom or anticlockwise, depending on <see cref="FillDirection"/>.</summary>
    public bool IsFillInverted
    {
        get => look.IsInverted;
        set => Look = look with { IsInverted = value };
    }

    /// <summary>How much lighter than its art the sprite is shown; below 0, it is darker.</summary>
    public float Light
    {
        get => light;
        set
        {
            if (light == value) return;
            light = value;
            MarkChanged();
        }
    }

    private SpriteLook Look
    {
        set
        {
            if (look == value) return;
            look = value;
            MarkChanged();
        }
    }

    /// <summary>Gives the widget the sprite's natural size.</summary>
    public void MakePixelPerfect()
    {
        if (sprite is not null) Size = sprite.Size;
    }

    /// <summary>Draws a sprite in advance that the widget will show at its current size.</summary>
    public void Foresee(string name)
    {
        if (atlas?.Has(name) == true) atlas.Find(name)!.DrawAhead(SharpDensity, LocalBox, look);
    }

    /// <summary>Draws in advance all sprites that the widget may show.</summary>
    internal void DrawAhead()
    {
        if (sprite is null) return;
        sprite.DrawAhead(SharpDensity, LocalBox, look);
        if (Object.Get<UiButton>() is not { } button) return;
        Foresee(SpriteName + UiButton.PressedEnding);
        Foresee(button.DisabledSprite);
    }

    protected internal override void OnDisable()
    {
        shown = null;
        base.OnDisable();
    }

    protected override void Fill(Geometry shape)
    {
        if (sprite is null) return;
        DrawSprite(shape, sprite, look);
        // Until the new sprite is ready, the old one stays. Otherwise a button would vanish when it is first pressed, and a card when it is turned.
        if (shape.Indices.Length > 0 || !shape.IsUnfinished) shown = sprite;
        else if (shown is not null) DrawSprite(shape, shown, look);
        if (light <= 0f) return;

        // Draw the sprite once more, to add light to it. The vertices of the second drawing begin at this index.
        var drawn = shape.Vertices.Length;
        sprite.Draw(shape, LocalBox, Color32.White, look);
        var step = (byte)Math.Min(255f, light * 255f);
        // Add less green if red reaches its maximum: a red sprite would otherwise look yellow.
        var green = Tint.R + step > byte.MaxValue ? (byte)(step * 0.65f) : step;
        foreach (ref var corner in shape.Vertices[drawn..]) corner.Tint = new(step, green, step, 0);
    }

    protected virtual void DrawSprite(Geometry shape, Sprite sprite, in SpriteLook look) =>
        sprite.Draw(shape, LocalBox, light < 0f ? Color32.Lerp(Tint, Color32.Black, -light) : Tint, look);
}
