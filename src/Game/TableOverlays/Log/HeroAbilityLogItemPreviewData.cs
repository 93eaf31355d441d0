namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note on a log entry about an ability, with its description.</summary>
public class HeroAbilityLogItemPreviewData(string text, string description) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowAbility(text, description);
}
