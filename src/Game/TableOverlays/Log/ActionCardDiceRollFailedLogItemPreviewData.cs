namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The note that explains a log entry about an action card that failed, as its dice rolled too low. The note shows the card with a bullet hole.
/// </summary>
public sealed class ActionCardDiceRollFailedLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowBulletHole();
    }
}
