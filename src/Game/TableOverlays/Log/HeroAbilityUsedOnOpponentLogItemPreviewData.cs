namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about an ability with a target.</summary>
public sealed class HeroAbilityUsedOnOpponentLogItemPreviewData(string text, string description, byte opponent)
    : HeroAbilityLogItemPreviewData(text, description)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowAbilityOpponent(opponent);
    }
}
