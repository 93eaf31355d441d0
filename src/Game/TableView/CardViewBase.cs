using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The view of one card, playing card or action card, with all animations that cards have. It decides nothing: rules, dealer and fans call its
/// methods. Views come from pools, and show many cards one after the other.
/// </summary>
public abstract partial class CardViewBase : Component, IChangeLayer, IDepth, IPressHandler
{
    /// <summary>The brightness of a card that is out of play.</summary>
    private const float DimmedLight = 0.5f;

    private Color32[] colors = [];

    /// <summary>Whether the player can look under the card's corner.</summary>
    public bool isBeingPeeked;

    /// <summary>The card's place in a fan that has fixed places; -1 for the next free one.</summary>
    public int predefinedFanIndex = -1;

    /// <summary>The side of the card that is up.</summary>
    public UiSprite faceSprite { get; set; } = null!;

    /// <summary>Shown while the card is highlighted.</summary>
    public UiTexture glow { get; set; } = null!;

    public CardViewBaseGlowHandler glowHandler { get; } = new();

    /// <summary>The burnt edge of the hole in a card that was shot or burns.</summary>
    public UiWidget bulletHole { get; set; } = null!;

    /// <summary>The panel with the card's pictures and texts.</summary>
    public UiPanel overlayPanel { get; set; } = null!;

    /// <summary>The panel behind the card, for example with its glow.</summary>
    public UiPanel underlayPanel { get; set; } = null!;

    /// <summary>Panels on the card that show only a section of their content.</summary>
    public UiPanel[] windows { get; set; } = [];

    /// <summary>The widgets that are darkened when the card is out of play.</summary>
    public UiWidget[] widgetsToDim { get; set; } = [];

    public UiParticles? particles { get; set; }

    /// <summary>The card that is shown.</summary>
    public CardBase? cardBase { get; private set; }

    /// <summary>The fan in which the card lies; null for none.</summary>
    public CardsFan? fan { get; internal set; }

    /// <summary>Whether the card is darkened because it is out of play; false for a burnt card.</summary>
    public bool IsDimmed => !IsHoled && widgetsToDim.Length > 0 && Ink(widgetsToDim[0]) != originalColors[0];

    /// <summary>Whether the player may choose the card.</summary>
    public bool GetCanBeClicked { get; private set; }

    /// <summary>Whether the view is in use, and not in its pool.</summary>
    public bool IsSpawned => Object.Get<PoolObject>() is { isSpawned: true };

    public bool ColliderEnabled
    {
        get => boxCollider is { Enabled: true };
        set
        {
            if (boxCollider is not null) boxCollider.Enabled = value;
        }
    }

    /// <summary>Whether the card reacts to the pointer. In tutorials, the script decides.</summary>
    internal bool IsTouchable
    {
        set => ColliderEnabled = value && (GetCanBeClicked || !FTUEManager.IsInTutorial);
    }

    public int setLayerSortingOrder
    {
        set
        {
            overlayPanel.SortingOrder = underlayPanel.SortingOrder = value;
            foreach (var window in windows) window.SortingOrder = value;
        }
    }

    /// <summary>The card's depth: the card covers others of lower depth.</summary>
    public int lastDepth { get; private set; }

    protected bool IsHoled => bulletHole.Enabled;

    private BoxCollider? boxCollider => field ??= Object.Get<BoxCollider>();

    /// <summary>The colours of <see cref="widgetsToDim"/> while the card isn't dimmed.</summary>
    private Color32[] originalColors
    {
        get
        {
            if (colors.Length != widgetsToDim.Length) UpdateDimmedColors();
            return colors;
        }
    }

    public CardBase? GetCard() => cardBase;

    /// <summary>Shows another card.</summary>
    public virtual void SetCard(CardBase card)
    {
        if (cardBase != card) LetGoOfCard();
        cardBase = card;
        card.view = this;
        ShowFace(card);
        SetHighlighted(false);
    }

    /// <summary>Makes this view look like another one, for animations that show the same card twice.</summary>
    public void ShowCopyOf(CardViewBase original)
    {
        // A view from the pool may still refer to an earlier card. It would show that card again, and react to the pointer.
        LetGoOfCard();
        (cardBase, ColliderEnabled) = (null, false);
        ShowFace(original.cardBase!);
        for (var i = 0; i < widgetsToDim.Length; i++) widgetsToDim[i].Color = original.widgetsToDim[i].Color;
        CutHole(original.bulletHole.Width, original.IsHoled);
        SetDepth(original.lastDepth);
    }

    /// <summary>Shows only the part of the card that a mask of the card's size lets through; null shows all of it again.</summary>
    public void ShowPart(Surface? part)
    {
        var panel = Object.Get<UiPanel>();
        if (part is null) panel?.Destroy();
        else (panel ?? Object.Add<UiPanel>(panel => (panel.Clip, panel.Size) = (UiClip.Mask, faceSprite.Size))).Mask = part;
    }

    /// <summary>Sets the card's depth: it covers cards of lower depth.</summary>
    public virtual void SetDepth(int depth)
    {
        lastDepth = depth;
        underlayPanel.Depth += depth + 1 - overlayPanel.Depth;
        overlayPanel.Depth = depth + 1;
        foreach (var window in windows) window.Depth = overlayPanel.Depth;
    }

    public virtual int GetDepth() => lastDepth;

    public virtual void ChangeLayer(Layer layer)
    {
        Object.Layer = overlayPanel.Object.Layer = underlayPanel.Object.Layer = layer;
        foreach (var window in windows) window.Object.Layer = layer;
    }

    public virtual void SetAlpha(float alpha) => faceSprite.Alpha = alpha;

    /// <summary>Stores the widgets' present colours. The card returns to them when it is no longer dimmed.</summary>
    public void UpdateDimmedColors() => colors = Array.ConvertAll(widgetsToDim, Ink);

    public void SetDimmed(bool value)
    {
        Darken(value ? DimmedLight : 1f);
        if (value) SetHighlighted(false);
    }

    /// <summary>Switches the card's glow on or off.</summary>
    /// <param name="value">Whether the card glows.</param>
    /// <param name="excludeDestroyed">Whether a burnt card never glows.</param>
    /// <param name="excludeDimmed">Whether a card that is out of play never glows.</param>
    public virtual void SetHighlighted(bool value, bool excludeDestroyed = true, bool excludeDimmed = true)
    {
        if (cardBase is null || value == glow.Object.IsActive) return;
        value &= !IsExcluded(excludeDestroyed, excludeDimmed);
        cardBase.IsHighlighted = glow.Object.IsActive = value;
        // The glow may have stopped in the middle of blinking.
        glow.Alpha = 1f;
        if (value) glowHandler.LerpGlow(0f);
    }

    /// <summary>
    /// Sets whether the player may choose the card. A burnt card, or one that is out of play, can't be chosen. Cards that can be chosen glow, except in
    /// tutorials, which highlight cards themselves.
    /// </summary>
    public virtual void SetCanBeClicked(bool value)
    {
        GetCanBeClicked = ColliderEnabled = value && !IsExcluded(excludeDestroyed: true, excludeDimmed: true);
        if (!FTUEManager.IsInTutorial) SetHighlighted(value);
    }

    public void PlayParticles() => particles?.Play();

    public float GetParticlesDuration() => particles?.Duration ?? 0f;

    /// <summary>Resets the view and returns it to its pool.</summary>
    public virtual void Despawn()
    {
        (Object.LocalRotation, Object.LocalScale) = (Quaternion.Identity, Vector3.One);
        predefinedFanIndex = -1;
        CanBeDragged = true;
        ShowPart(null);
        LetGoOfCard();
        if (Object.Get<PoolObject>() is { } pooled) pooled.Despawn();
        else Object.Destroy();
        overlayPanel.Alpha = 1f;
        // A reference to the card would keep the whole table in memory.
        cardBase = null;
    }

    /// <summary>Shows the side of a card that is up. The card may belong to another view.</summary>
    protected virtual void ShowFace(CardBase card) => faceSprite.SpriteName = card.GetSpriteName();

    /// <summary>
    /// Draws the faces of all possible cards in advance. If only this card's face were drawn, a player could find it in the cache on the disk while the card
    /// still lies face down.
    /// </summary>
    protected abstract void ForeseeFaces();

    protected virtual void OnUpdateCards(Notification note)
    {
        if (cardBase is null) return;
        faceSprite.SpriteName = cardBase.GetSpriteName();
        if (!FTUEManager.IsInTutorial) SetHighlighted(cardBase.IsHighlighted);
    }

    protected override void OnCreate()
    {
        UpdateDimmedColors();
        glowHandler.SetGlowTexture(glow);
    }

    protected override void OnEnable()
    {
        foreach (var picture in widgetsToDim) picture.Enabled = true;
        SetDimmed(false);
        CutHole(HOLE_SIZE, isCut: false);
        this.Hear(NotificationType.UpdateCards, OnUpdateCards);
        this.Hear(NotificationType.KillTable, OnKillTable);
        StartTrackingMotion();
        SetHighlighted(false);
    }

    protected override void OnDisable()
    {
        EndPeeking();
        ShowOtherSide();
        SetCanBeClicked(false);
        StopTrackingMotion();
    }

    /// <summary>Detaches the card from this view, so that the card can get another view. This view may still show the card for a while.</summary>
    protected void LetGoOfCard()
    {
        if (cardBase is not { } card || card.view != this) return;
        card.view = null;
        card.OnViewDetached();
    }

    /// <summary>Returns a widget's colour as fully opaque, so that a partly transparent card doesn't count as dimmed.</summary>
    private static Color32 Ink(UiWidget widget) => widget.Color with { A = 255 };

    private static void Paint(UiWidget widget, Color32 ink) => widget.Color = ink.WithAlpha(widget.Alpha);

    private bool IsExcluded(bool excludeDestroyed, bool excludeDimmed) => (excludeDestroyed && IsHoled) || (excludeDimmed && IsDimmed);

    private void OnKillTable(Notification note)
    {
        // The fan may already have returned this view to its pool.
        if (!IsRunning) return;
        OnDragEnd();
        OnPress(false);
        // Remove the card from its fan, too, as the fan is used again at the next table.
        DeleteCard(withAnimation: false, playSound: false);
    }
}
