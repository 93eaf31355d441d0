namespace Faceoff.GameCore.TableOverlays;

/// <summary>What a row of the log tells. A tap tells more.</summary>
public sealed class LogActionItem : Component
{
    public BaseLogItemPreviewData? previewData { get; set; }

    public void OnClick()
    {
        if (previewData is not null) NotificationCenter.Post(NotificationType.ShowMoreInfoForLogActionItem, this);
    }
}
