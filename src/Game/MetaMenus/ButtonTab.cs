using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A tab at the edge of the collection book. The open tab slides out; the others are partly hidden by the cover.</summary>
public sealed class ButtonTab : Component
{
    private const float SlideTime = 0.2f;

    private Vector3 originalLocalPos;
    private Routine? movement;

    /// <summary>How far a closed tab slides under the collection book's cover.</summary>
    public float distanceToTravel { get; set; } = 8f;

    /// <summary>Shown while the tab is open.</summary>
    public UiSprite openSprite { get; set; } = null!;

    /// <summary>Shown while the tab is closed.</summary>
    public UiSprite closedSprite { get; set; } = null!;

    public bool isRetracted { get; private set; }

    public void Extend() => Move(isRetracted: false);

    public void Retract() => Move(isRetracted: true);

    protected override void OnCreate()
    {
        originalLocalPos = Object.LocalPosition;
        Object.LocalPosition = PlaceWhen(isRetracted);
    }

    private Vector3 PlaceWhen(bool isRetracted) => originalLocalPos - new Vector3(isRetracted ? distanceToTravel : 0f, 0f, 0f);

    private void Move(bool isRetracted)
    {
        this.isRetracted = isRetracted;
        (openSprite.Object.IsActive, closedSprite.Object.IsActive) = (!isRetracted, isRetracted);
        movement?.Stop();
        movement = StartRoutine(Slide());

        IEnumerator Slide()
        {
            yield return Motion.MoveTo(this, PlaceWhen(isRetracted), SlideTime, MyTween.CoordinateSystem.Local, MyTween.Ease.OutBack);
        }
    }
}
