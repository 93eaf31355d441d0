using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A row of equal slots into which the player drops icons, such as the deck below the collection book.</summary>
public class UIListElementSlotManager : Component, IChangeLayer
{
    /// <summary>The end of the row where the first slot is.</summary>
    public enum Side
    {
        Top = 0,
        Bottom = 1,
        Left = 2,
        Right = 3,
    }

    /// <summary>The end of the row where the first slot is. That end lies at the object's position.</summary>
    public Side slotStartAt { get; set; }

    /// <summary>The depth of the row's slots; their icons lie one step higher.</summary>
    public int slotsDepth { get; set; }

    /// <summary>Shows and hides the row of slots.</summary>
    public UIElementTransition screenView { get; set; } = null!;

    /// <summary>The background of the row of slots; null for none.</summary>
    public UiSprite? bgSprite { get; set; }

    /// <summary>How much wider and higher the background is than the row of slots.</summary>
    public float bgOffset { get; set; }

    public Template slotPrefab { get; set; } = null!;

    public int numberOfSlots { get; set; } = 1;

    public UIListElementSlot[] cardSlots { get; set; } = [];

    public int numberOfSlotsInUse => cardSlots.Count(static slot => !slot.canDock);

    private Vector3 Direction => slotStartAt switch
    {
        Side.Top => -Vector3.UnitY,
        Side.Bottom => Vector3.UnitY,
        Side.Left => Vector3.UnitX,
        _ => -Vector3.UnitX,
    };

    /// <summary>Makes the row's slots, unless the scene already has them, and fits the background to them.</summary>
    public void Init()
    {
        if (cardSlots.Length == 0) cardSlots = [.. Enumerable.Range(0, numberOfSlots).Select(MakeSlot)];
        numberOfSlots = cardSlots.Length;
        foreach (var (i, slot) in cardSlots.Index())
        {
            slot.Setup(i);
            slot.SetDepth(slotsDepth);
        }

        if (bgSprite is null) return;
        var (topLeft, bottomRight) = (Corner(-1f, 1f), Corner(1f, -1f));
        bgSprite.Size = Vector2.Abs(bottomRight - topLeft) + new Vector2(bgOffset);
        bgSprite.Object.LocalPosition = new((topLeft + bottomRight) / 2f, 0f);
        bgSprite.Depth = slotsDepth - 1;
    }

    public void Show() => screenView.Show();

    public void Hide(Action? onComplete) => screenView.Hide(onComplete);

    public int GetDepth() => slotsDepth;

    public void DockInFirstAvailable(DeckViewerActionCardIcon icon) => DockInSlot(FirstAvailable(), icon);

    /// <summary>The first free slot, or -1.</summary>
    public int FirstAvailable() => Array.FindIndex(cardSlots, static slot => slot.canDock);

    public void DockInSlot(int index, DeckViewerActionCardIcon? icon)
    {
        if (index < 0 || index >= cardSlots.Length || icon is null) HxDebug.LogErrorSF("Invalid Index: {0}, or Icon is Null: {1}", index, icon is null);
        else cardSlots[index].DockCardIcon(icon);
    }

    public void UnDock(int index) => cardSlots[index].UnDockIcon();

    public bool AlreadyInSlot(CardType cardType) => Array.Exists(cardSlots, slot => slot.CompareToDocked(cardType));

    public void ChangeLayer(Layer layer)
    {
        foreach (var slot in cardSlots) slot.ChangeLayer(layer);
    }

    public Vector2 GetWorldTopLeftCorner() => ToWorld(Corner(-1f, 1f));

    public Vector2 GetWorldBottomRightCorner() => ToWorld(Corner(1f, -1f));

    private UIListElementSlot MakeSlot(int index)
    {
        var slot = slotPrefab.Clone(Object).Require<UIListElementSlot>();
        slot.Object.LocalPosition = Direction * new Vector3(slot.GetBoundsSize(), 0f) * (index + 0.5f);
        return slot;
    }

    /// <summary>Returns a corner of the row in its own coordinates: x is -1 (left) or 1 (right), y -1 (bottom) or 1 (top).</summary>
    private Vector2 Corner(float x, float y)
    {
        var (first, last) = (Corner(cardSlots[0], x, y), Corner(cardSlots[^1], x, y));
        return new(x < 0f ? MathF.Min(first.X, last.X) : MathF.Max(first.X, last.X), y < 0f ? MathF.Min(first.Y, last.Y) : MathF.Max(first.Y, last.Y));
    }

    private static Vector2 Corner(UIListElementSlot slot, float x, float y)
    {
        var place = slot.Object.LocalPosition;
        return new Vector2(place.X, place.Y) + (slot.GetBoundsSize() * new Vector2(x, y) / 2f);
    }

    private Vector2 ToWorld(Vector2 local)
    {
        var world = Object.ToWorldPoint(new(local, 0f));
        return new(world.X, world.Y);
    }
}
