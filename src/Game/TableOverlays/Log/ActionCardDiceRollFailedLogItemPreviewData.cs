namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a card whose dice have failed. The card is shown with a bullet hole.</summary>
public sealed class ActionCardDiceRollFailedLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowBulletHole();
    }
}
