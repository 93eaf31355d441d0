namespace Faceoff.GameCore.TableOverlays;

/// <summary>More about what a hero did to another.</summary>
public sealed class HeroAbilityUsedOnOpponentLogItemPreviewData(string text, string description, byte opponent)
    : HeroAbilityLogItemPreviewData(text, description)
{
    public override void SetPanelFields(LogItemMoreInfo panel)
    {
        base.SetPanelFields(panel);
        panel.ShowAbilityOpponent(opponent);
    }
}
