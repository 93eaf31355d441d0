namespace Faceoff.GameCore.TableOverlays;

/// <summary>The note that explains a log entry about a hero's ability, with what the ability does.</summary>
public class HeroAbilityLogItemPreviewData(string text, string description) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowAbility(text, description);
}
