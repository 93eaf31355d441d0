namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about a card and its target, with pictures of both.</summary>
public abstract class BaseActionCardOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowCardOpponent(opponent);
    }
}
