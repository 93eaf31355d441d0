using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <content>Holes in a card: a small bullet hole, and one that grows until the card is burnt up.</content>
public abstract partial class CardViewBase
{
    /// <summary>The side length of the picture of a bullet hole in a card, in interface units.</summary>
    public const float HOLE_SIZE = 200f;

    private const float BurntSize = 1100f;
    private const float TimeToBurn = 1f;
    private const float TimeOfFlames = 0.8f;
    private const float TimeToDarken = 0.5f;
    private const float DarkensAfter = 0.25f;

    private int burnHoleAnimId = -1;
    private int burnDimHoleAnimId = -1;

    /// <summary>Burns a hole through the card that grows until nothing is left.</summary>
    public virtual void Burn(Action? onComplete)
    {
        SetDimmed(false);
        CutHole(HOLE_SIZE, isCut: true);
        FXUtils.InstanceIfAny?.BurnAt(bulletHole.Object, TimeOfFlames, Object.LocalScale.X);
        SimpleSoundManager.Play(CommonSounds.CARD_BURN);
        burnHoleAnimId = MyTween.ValueTo(
            this, 0f, 1f, TimeToBurn, value => CutHole(HOLE_SIZE + (BurntSize * value), isCut: true), ease: MyTween.Ease.InCubic,
            onComplete: () =>
            {
                burnHoleAnimId = -1;
                onComplete?.Invoke();
            });
        if (burnHoleAnimId < 0) onComplete?.Invoke();
        burnDimHoleAnimId = MyTween.ValueTo(
            this, 1f, 0f, TimeToDarken, Darken, DarkensAfter, onComplete: () => burnDimHoleAnimId = -1);
    }

    /// <summary>Replaces the card's pictures by a copy that burns. The texts on the card stay.</summary>
    internal BurnCardHelper BeginToBurn()
    {
        var copy = new BurnCardHelper(Object, overlayPanel.Depth, [.. widgetsToDim.OfType<UiSprite>()]);
        foreach (var picture in widgetsToDim) picture.Enabled = false;
        return copy;
    }

    /// <summary>Stops the burning of the card. The hole in it keeps its size, and the callback of <see cref="Burn"/> is never called.</summary>
    public void BurnStop()
    {
        if (burnHoleAnimId == -1) return;
        FXUtils.InstanceIfAny?.BurnAtStop();
        MyTween.StopAnimation(this, [burnHoleAnimId, burnDimHoleAnimId]);
    }

    /// <summary>Cuts a hole into the card, or closes it.</summary>
    /// <param name="size">The side length of the hole's picture.</param>
    /// <param name="isCut">True to cut the hole, false to close it.</param>
    protected void CutHole(float size, bool isCut)
    {
        (overlayPanel.Size, overlayPanel.Mask) = (new(size), BurntHole.Mask);
        overlayPanel.Clip = isCut ? UiClip.Mask : UiClip.None;
        bulletHole.Size = new(size);
        bulletHole.Enabled = isCut;
    }

    /// <summary>Sets the card's brightness: 1 for its own colours, 0 for black.</summary>
    protected void Darken(float light)
    {
        for (var i = 0; i < widgetsToDim.Length; i++) Paint(widgetsToDim[i], Color32.Lerp(Color32.Black, originalColors[i], light));
    }
}
