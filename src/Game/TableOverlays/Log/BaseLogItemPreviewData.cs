namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry, shown when the player clicks the entry.</summary>
public abstract class BaseLogItemPreviewData(string text)
{
    public string text { get; } = text;

    public virtual void SetPanelFields(LogItemMoreInfo panel) => panel.ShowText(text);
}
