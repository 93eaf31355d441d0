namespace Faceoff.GameCore.TableOverlays;

/// <summary>The log's note on a card with a target: both are shown.</summary>
public abstract class BaseActionCardOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowCardOpponent(opponent);
    }
}
