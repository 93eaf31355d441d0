using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>What lies all round the cards that somebody looks at: a tap there puts them back, if that costs nothing.</summary>
public sealed class CardSelectionMenuBackground : Component, IClickHandler
{
    public InstructionBanner instructionBanner { get; set; } = null!;

    public void OnClick()
    {
        if (instructionBanner.IsFreeToClose) instructionBanner.OnCancelButtonClickMsg();
    }
}
