namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about an action card, with the card's picture.</summary>
public abstract class BaseActionCardLogItemPreviewData(string text, CardType cardType) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowCard(text, cardType);
}
