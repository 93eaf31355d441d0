namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about what a hero did: what the ability does.</summary>
public class HeroAbilityLogItemPreviewData(string text, string description) : BaseLogItemPreviewData(text)
{
    public override void SetPanelFields(LogItemMoreInfo panel) => panel.ShowAbility(text, description);
}
