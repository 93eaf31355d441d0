using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>An icon with a name that the player can drag into a docking list (a row of slots).</summary>
public class UIListElementBase : AbstractUIListElement
{
    private const float TimeToDock = 1.5f;
    private const float TimeToAppear = 0.5f;

    public UiLabel textLable { get; set; } = null!;

    public UiSprite iconSprite { get; set; } = null!;

    public UiSprite bgSprite { get; set; } = null!;

    /// <summary>A white flash over the icon when the icon appears or vanishes.</summary>
    public UiSprite whiteWashSprite { get; set; } = null!;

    /// <summary>The index of the slot that holds this icon; -1 for none.</summary>
    public int DockedSlotIndex { get; private set; } = -1;

    public bool IsDocked => DockedSlotIndex >= 0;

    /// <summary>The icon's scale while it is lifted over its slot, minus 0.5: at 1.5, the icon becomes twice as large.</summary>
    public float ExpandedScale { get; } = 1.5f;

    public override DraggableUIListElement DraggableElement { get; } = new();

    protected override string SoundName => CommonSounds.CARD_DRAG;

    protected virtual UIListElementAnimations Animations => field ??= new(this);

    /// <param name="spriteName">The name of the picture.</param>
    /// <param name="spriteLocalPos">The picture's position: it decides which part is visible.</param>
    /// <param name="localizationKey">The text key of the icon's name.</param>
    /// <param name="bgColor">The colour of the background.</param>
    public void SetupIcon(string spriteName, Vector3 spriteLocalPos, string localizationKey, Color32 bgColor)
    {
        iconSprite.SpriteName = spriteName;
        iconSprite.Object.LocalPosition = spriteLocalPos;
        bgSprite.Color = bgColor;
        textLable.Key = localizationKey;
    }

    /// <summary>Moves the icon into a slot of its docking list.</summary>
    public void Dock(SceneObject parent, Vector3 localDockingPos, int slotIndex, int depth)
    {
        Object.SetParent(parent);
        Animations.DockAnimation(localDockingPos, TimeToDock, () => OnDockComplete(slotIndex, depth));
    }

    public void UnDock() => DockedSlotIndex = -1;

    public void Appear() => Animations.Appear(TimeToAppear, null);

    /// <summary>Lets this list icon vanish where it is, and returns it to its pool.</summary>
    public void Disolve()
    {
        DraggableElement.goBackToInitPosition = false;
        Animations.Disolve(DraggableElement.timeToGoBack, Despawn);
    }

    public override void OnSpawn()
    {
        base.OnSpawn();
        UnDock();
        DraggableElement.goBackToInitPosition = false;
        Panel.Alpha = 1f;
        whiteWashSprite.Alpha = 0f;
    }

    protected virtual void OnDockComplete(int slotIndex, int depth)
    {
        DockedSlotIndex = slotIndex;
        SetDepth(depth + 1);
        DraggableElement.goBackToInitPosition = true;
    }
}
