namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about an action card, with a picture of the card.</summary>
public abstract class BaseActionCardLogItemPreviewData(string text, CardType cardType) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowCard(text, cardType);
}
