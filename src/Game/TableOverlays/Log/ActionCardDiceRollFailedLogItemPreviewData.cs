namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a card whose dice rolled too low. The note shows a text, and the card with a bullet hole.</summary>
public sealed class ActionCardDiceRollFailedLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowBulletHole();
    }
}
