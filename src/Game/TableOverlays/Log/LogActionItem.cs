using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A player's action in a row of the log. A click opens a note that explains it.</summary>
public sealed class LogActionItem : Component
{
    public BaseLogItemPreviewData? previewData { get; set; }

    /// <summary>The frame round the row while the note on this entry is open.</summary>
    public UiSprite frame { get; set; } = null!;

    public void OnClick()
    {
        if (previewData is not null) NotificationCenter.Post(NotificationType.ShowMoreInfoForLogActionItem, this);
    }
}
