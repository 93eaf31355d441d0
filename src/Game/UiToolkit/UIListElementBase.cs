using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>The icon of a thing in a docking list: a picture and a name on a coloured ground.</summary>
public class UIListElementBase : AbstractUIListElement
{
    private const float TimeToDock = 1.5f;
    private const float TimeToAppear = 0.5f;

    public UiLabel textLable { get; set; } = null!;

    public UiSprite iconSprite { get; set; } = null!;

    public UiSprite bgSprite { get; set; } = null!;

    /// <summary>Flashes over everything when the icon comes and goes.</summary>
    public UiSprite whiteWashSprite { get; set; } = null!;

    /// <summary>The slot that holds the icon, or -1.</summary>
    public int DockedSlotIndex { get; private set; } = -1;

    public bool IsDocked => DockedSlotIndex >= 0;

    /// <summary>The scale of the icon before it falls into its slot. On its way there, the icon is a little larger still.</summary>
    public float ExpandedScale { get; } = 1.5f;

    public override DraggableUIListElement DraggableElement { get; } = new();

    protected override string SoundName => CommonSounds.CARD_DRAG;

    protected virtual UIListElementAnimations Animations => field ??= new(this);

    /// <param name="spriteName">The picture.</param>
    /// <param name="spriteLocalPos">Which part of it shows.</param>
    /// <param name="localizationKey">The text key of the icon's name.</param>
    /// <param name="bgColor">Tints the ground.</param>
    public void SetupIcon(string spriteName, Vector3 spriteLocalPos, string localizationKey, Color32 bgColor)
    {
        iconSprite.SpriteName = spriteName;
        iconSprite.Object.LocalPosition = spriteLocalPos;
        bgSprite.Color = bgColor;
        textLable.Key = localizationKey;
    }

    /// <summary>Takes the icon to its slot.</summary>
    public void Dock(SceneObject parent, Vector3 localDockingPos, int slotIndex, int depth)
    {
        Object.SetParent(parent);
        Animations.DockAnimation(localDockingPos, TimeToDock, () => OnDockComplete(slotIndex, depth));
    }

    public void UnDock() => DockedSlotIndex = -1;

    public void Appear() => Animations.Appear(TimeToAppear, null);

    /// <summary>Has the icon vanish where it is and go back to its pool.</summary>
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
