using Faceoff.Engine.Input;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The background behind cards to choose from at the table. A tap on it cancels the choice, unless the player would lose a card or an ability by that.
/// </summary>
public sealed class CardSelectionMenuBackground : Component, IClickHandler
{
    public InstructionBanner instructionBanner { get; set; } = null!;

    public void OnClick()
    {
        if (instructionBanner.IsFreeToClose) instructionBanner.OnCancelButtonClickMsg();
    }
}
