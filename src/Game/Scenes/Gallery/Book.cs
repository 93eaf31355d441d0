using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>The collection book of a player who has some way to go yet: cards to drag into the deck and out of it, and pages to turn.</summary>
public sealed class Book : ShellExhibit
{
    public override float BestMoment => 1.5f;

    protected override void Show(UiRoot root)
    {
        CardData.Init();
        PlayerData.SyncProgressFromServer(0, 6);
        PlayerData.customCardsDeck.Clear();
        PlayerData.customCardsDeck.AddRange(PlayerData.UnlockedCards.Take(GameConstants.MINIMUM_ACTION_CARDS_IN_CUSTOM_DECK - 1));
        Interface.Get<CardsViewerDialog>().OnShowMsg();
    }
}
