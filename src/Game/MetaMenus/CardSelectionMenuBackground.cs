using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>What lies all round the cards that somebody looks at: a tap there puts them back, if the player may do that.</summary>
public sealed class CardSelectionMenuBackground : Component, IClickHandler
{
    public InstructionBanner instructionBanner { get; set; } = null!;

    public void OnClick()
    {
        if (instructionBanner.IsCloseButtonVisible) instructionBanner.OnCancelButtonClickMsg();
    }
}
