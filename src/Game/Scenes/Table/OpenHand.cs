namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Brings another seat's hand closer while its cards lie open, so that they can be read.</summary>
public sealed class OpenHand : Component
{
    private const float OpenScale = 0.72f;
    private const int OpenSpace = 50;

    private (float Scale, int Space) closed;
    private bool isOpen;

    public CardsFan fan { get; set; } = null!;

    protected override void OnCreate() => closed = (fan.scale, fan.contractedSpaceX);

    protected override void OnEnable() => NotificationCenter.AddListener(OnUpdateCards, NotificationType.UpdateCards);

    protected override void OnDisable() => NotificationCenter.RemoveListener(OnUpdateCards, NotificationType.UpdateCards);

    private void OnUpdateCards(Notification note)
    {
        var isAnyOpen = false;
        foreach (var card in fan.cards) isAnyOpen |= card.cardBase is { IsFaceUp: true };
        if (isAnyOpen == isOpen) return;
        isOpen = isAnyOpen;
        (fan.scale, fan.contractedSpaceX) = isOpen ? (OpenScale, OpenSpace) : closed;
        fan.Refresh(0f);
    }
}
