namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a card that the dice have spoilt: it has a hole.</summary>
public sealed class ActionCardDiceRollFailedLogItemPreviewData(string text, CardType cardType) : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowBulletHole();
    }
}
