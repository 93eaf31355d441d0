using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The background behind cards to choose from. A tap on it cancels the choice, unless that would cost a card or an ability.</summary>
public sealed class CardSelectionMenuBackground : Component, IClickHandler
{
    public InstructionBanner instructionBanner { get; set; } = null!;

    public void OnClick()
    {
        if (instructionBanner.IsFreeToClose) instructionBanner.OnCancelButtonClickMsg();
    }
}
