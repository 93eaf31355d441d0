using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Shows one card of the game, playing card or action card, and can do on screen whatever happens to cards there. It decides nothing: rules,
/// dealer and fans ask for everything. Views come from pools and show many cards in their life.
/// </summary>
public abstract partial class CardViewBase : Component, IChangeLayer, IDepth, IPressHandler
{
    /// <summary>How much of its colours a card keeps that is out of play.</summary>
    private const float DimmedLight = 0.5f;

    private Color32[] colors = [];

    /// <summary>A player lifts the corner to look under it.</summary>
    public bool isBeingPeeked;

    /// <summary>The place in a fan that has fixed places; -1 for the next one.</summary>
    public int predefinedFanIndex = -1;

    /// <summary>The side of the card that is up.</summary>
    public UiSprite faceSprite { get; set; } = null!;

    /// <summary>Shown while the card is highlighted.</summary>
    public UiTexture glow { get; set; } = null!;

    public CardViewBaseGlowHandler glowHandler { get; } = new();

    /// <summary>The scorched rim of the hole in a card that was shot or burns.</summary>
    public UiWidget bulletHole { get; set; } = null!;

    /// <summary>Holds the card itself. A hole is cut through all that is in it.</summary>
    public UiPanel overlayPanel { get; set; } = null!;

    /// <summary>Holds what lies under the card.</summary>
    public UiPanel underlayPanel { get; set; } = null!;

    /// <summary>Panels that lie on the card and show only a part of what is in them.</summary>
    public UiPanel[] windows { get; set; } = [];

    /// <summary>What is darkened when the card is out of play.</summary>
    public UiWidget[] widgetsToDim { get; set; } = [];

    public UiParticles? particles { get; set; }

    /// <summary>The card that is shown.</summary>
    public CardBase? cardBase { get; private set; }

    /// <summary>The fan that the card lies in; none while it is on its own.</summary>
    public CardsFan? fan { get; internal set; }

    /// <summary>Out of play, and shown so. A card with a hole in it is another matter.</summary>
    public bool IsDimmed => !IsHoled && widgetsToDim.Length > 0 && Ink(widgetsToDim[0]) != originalColors[0];

    /// <summary>The player may pick the card.</summary>
    public bool GetCanBeClicked { get; private set; }

    /// <summary>The view has been taken from its pool.</summary>
    public bool IsSpawned => Object.Get<PoolObject>() is { isSpawned: true };

    public bool ColliderEnabled
    {
        get => boxCollider is { Enabled: true };
        set
        {
            if (boxCollider is not null) boxCollider.Enabled = value;
        }
    }

    /// <summary>Whether the pointer meets the card. Lessons say themselves which ones it does.</summary>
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

    /// <summary>The depth that was set last.</summary>
    public int lastDepth { get; private set; }

    protected bool IsHoled => bulletHole.Enabled;

    private BoxCollider? boxCollider => field ??= Object.Get<BoxCollider>();

    /// <summary>The colours of a card in play. They are there before the card has been seen.</summary>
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

    /// <summary>Looks like another view does now, and leaves that its card: one half of a card that is split.</summary>
    public void ShowCopyOf(CardViewBase original)
    {
        // The view may have had a card in an earlier life: it would show that again, and answer to the pointer.
        LetGoOfCard();
        (cardBase, ColliderEnabled) = (null, false);
        ShowFace(original.cardBase!);
        for (var i = 0; i < widgetsToDim.Length; i++) widgetsToDim[i].Color = original.widgetsToDim[i].Color;
        CutHole(original.bulletHole.Width, original.IsHoled);
        SetDepth(original.lastDepth);
    }

    /// <summary>Shows only what a picture as large as the card lets through, and everything again without one.</summary>
    public void ShowPart(Surface? part)
    {
        var panel = Object.Get<UiPanel>();
        if (part is null) panel?.Destroy();
        else (panel ?? Object.Add<UiPanel>(panel => (panel.Clip, panel.Size) = (UiClip.Mask, faceSprite.Size))).Mask = part;
    }

    /// <summary>Puts the card above those of lower depth.</summary>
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

    /// <summary>Takes the colours of the moment as those of a card in play.</summary>
    public void UpdateDimmedColors() => colors = Array.ConvertAll(widgetsToDim, Ink);

    public void SetDimmed(bool value)
    {
        Darken(value ? DimmedLight : 1f);
        if (value) SetHighlighted(false);
    }

    /// <summary>Lights the card up, or no longer.</summary>
    /// <param name="value">Whether it is lit.</param>
    /// <param name="excludeDestroyed">Not if there is a hole in it.</param>
    /// <param name="excludeDimmed">Not if it is out of play.</param>
    public virtual void SetHighlighted(bool value, bool excludeDestroyed = true, bool excludeDimmed = true)
    {
        if (cardBase is null || value == glow.Object.IsActive) return;
        value &= !IsExcluded(excludeDestroyed, excludeDimmed);
        cardBase.IsHighlighted = glow.Object.IsActive = value;
        // It may have gone out in the middle of a blink.
        glow.Alpha = 1f;
        if (value) glowHandler.LerpGlow(0f);
    }

    /// <summary>
    /// Lets the player pick the card, or no longer; never one that is out of play or has a hole in it. Cards that can be picked are lit, unless a
    /// tutorial points at them itself.
    /// </summary>
    public virtual void SetCanBeClicked(bool value)
    {
        GetCanBeClicked = ColliderEnabled = value && !IsExcluded(excludeDestroyed: true, excludeDimmed: true);
        if (!FTUEManager.IsInTutorial) SetHighlighted(value);
    }

    public void PlayParticles() => particles?.Play();

    public float GetParticlesDuration() => particles?.Duration ?? 0f;

    /// <summary>Gives the view back to its pool, as new. At a seat that is not shown it may never have been seen.</summary>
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
        // In its pool, the card would keep the whole table.
        cardBase = null;
    }

    /// <summary>Draws a card, whoever's view it has.</summary>
    protected virtual void ShowFace(CardBase card) => faceSprite.SpriteName = card.GetSpriteName();

    /// <summary>
    /// Has a closed card's face drawn before anybody sees it, and with it all others that the card could have: whoever looks into the folder of drawn
    /// pictures would know it by its own.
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

    /// <summary>The card may get another view now; this one goes on showing it until it is gone.</summary>
    protected void LetGoOfCard()
    {
        if (cardBase is not { } card || card.view != this) return;
        card.view = null;
        card.OnViewDetached();
    }

    /// <summary>How transparent a widget is has nothing to do with whether it is dimmed.</summary>
    private static Color32 Ink(UiWidget widget) => widget.Color with { A = 255 };

    private static void Paint(UiWidget widget, Color32 ink) => widget.Color = ink.WithAlpha(widget.Alpha);

    private bool IsExcluded(bool excludeDestroyed, bool excludeDimmed) => (excludeDestroyed && IsHoled) || (excludeDimmed && IsDimmed);

    private void OnKillTable(Notification note)
    {
        // Its fan may have heard of it first and given the card back.
        if (!IsRunning) return;
        OnDragEnd();
        OnPress(false);
        // Fans outlive the table: none may keep a card that is back in its pool.
        DeleteCard(withAnimation: false, playSound: false);
    }
}
