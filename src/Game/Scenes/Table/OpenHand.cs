using System.Numerics;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Enlarges an opponent's hole cards while they lie face up, so that they can be read.</summary>
public sealed class OpenHand : Component
{
    private const float OpenScale = 0.72f;
    private const int OpenSpace = 42;
    private const float TimeToMove = 0.5f;

    private (float Scale, int Space, Vector3 Place) closed;
    private bool isOpen;

    public CardsFan fan { get; set; } = null!;

    /// <summary>The position of the opponent's hole cards while they lie face up.</summary>
    public Vector2 Place { get; set; }

    protected override void OnCreate() => closed = (fan.scale, fan.contractedSpaceX, Object.LocalPosition);

    protected override void OnEnable() => this.Hear(NotificationType.UpdateCards, OnUpdateCards);

    private void OnUpdateCards(Notification note)
    {
        var isAnyOpen = false;
        foreach (var card in fan.cards) isAnyOpen |= card.cardBase is { IsFaceUp: true };
        if (isAnyOpen == isOpen) return;
        isOpen = isAnyOpen;
        (fan.scale, fan.contractedSpaceX) = isOpen ? (OpenScale, OpenSpace) : (closed.Scale, closed.Space);
        var place = isOpen ? new(Place, 0f) : closed.Place;
        if (MyTween.MoveTo(this, place, TimeToMove, coordinateSystem: MyTween.CoordinateSystem.Local) < 0) Object.LocalPosition = place;
        fan.Refresh(0f);
    }
}
