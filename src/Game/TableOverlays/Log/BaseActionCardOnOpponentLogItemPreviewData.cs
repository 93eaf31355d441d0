namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about a card that met somebody: the card, and whom.</summary>
public abstract class BaseActionCardOnOpponentLogItemPreviewData(string text, CardType cardType, byte opponent)
    : BaseActionCardLogItemPreviewData(text, cardType)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowCardOpponent(opponent);
    }
}
