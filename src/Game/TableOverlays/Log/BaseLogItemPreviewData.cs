namespace Faceoff.GameCore.TableOverlays;

/// <summary>What the log tells more about an entry when the player taps it.</summary>
public abstract class BaseLogItemPreviewData(string text)
{
    public string text { get; } = text;

    public virtual void SetPanelFields(LogItemMoreInfo panel) => panel.ShowText(text);
}
