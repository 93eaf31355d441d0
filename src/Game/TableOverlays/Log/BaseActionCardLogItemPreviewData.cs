namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about an entry on an action card: the card itself.</summary>
public abstract class BaseActionCardLogItemPreviewData(string text, CardType cardType) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowCard(text, cardType);
}
