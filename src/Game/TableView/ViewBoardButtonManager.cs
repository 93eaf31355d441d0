using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The button below the cards from which the local player chooses. It hides these cards, so that the player can look at the table, and shows them again.
/// </summary>
public sealed class ViewBoardButtonManager : HxInstanceMB<ViewBoardButtonManager>
{
    private const float AboveScreen = 1000f;
    private const float SlideTime = 0.25f;

    /// <summary>The community cards on offer before the player looked at the table. They are offered again afterwards.</summary>
    private readonly List<CardViewBase> choiceOnBoard = [];

    private int[] slides = [];

    /// <summary>The parent objects of the cards on offer. They slide off the screen while the player looks at the table.</summary>
    public List<SceneObject> choosers { get; } = [];

    public UiButton viewBoardButton { get; set; } = null!;

    public UiLabel buttonLabel { get; set; } = null!;

    /// <summary>Whether the offered cards are hidden, to show the table.</summary>
    public bool IsViewingBoard { get; private set; }

    private static CardsFan Board => GameController.Instance.dealer.communityCardsGrid;

    /// <summary>Shows the button that hides the cards on offer.</summary>
    public void Show()
    {
        if (FTUEManager.IsInTutorial || !GameController.Instance.IsLocalPlayerPlaying) return;
        buttonLabel.Key = "viewBoardButton.hide";
        viewBoardButton.Object.IsActive = true;
        CardsZoom.Instance.canShowCards = false;
    }

    /// <summary>Removes the button for looking at the table, after the choice of a card.</summary>
    public void HideAndReset()
    {
        if (!viewBoardButton.Object.IsActive) return;
        viewBoardButton.Object.IsActive = IsViewingBoard = false;
        MyTween.StopAnimation(this, slides);
        foreach (var chooser in choosers) chooser.LocalPosition = chooser.LocalPosition with { Y = 0f };
        CardsZoom.Instance.canShowCards = true;
    }

    public void OnViewBoardMsg()
    {
        IsViewingBoard = !IsViewingBoard;
        buttonLabel.Key = IsViewingBoard ? "viewBoardButton.show" : "viewBoardButton.hide";
        NotificationCenter.Post(IsViewingBoard ? NotificationType.UnblurGame : NotificationType.BlurGame);
        MyTween.StopAnimation(this, slides);
        slides =
        [
            .. choosers.Select(chooser => MyTween.MoveTo(
                chooser.Require<UiPanel>(), new Vector3(0f, IsViewingBoard ? AboveScreen : 0f, 0f), SlideTime,
                coordinateSystem: MyTween.CoordinateSystem.Local, ease: IsViewingBoard ? MyTween.Ease.InCubic : MyTween.Ease.OutCubic)),
        ];

        if (IsViewingBoard) LayBoardBack();
        else if (choiceOnBoard.Count > 0) OfferBoardAgain();
    }

    private void LayBoardBack()
    {
        choiceOnBoard.Clear();
        if (!Board.IsExpanded) return;
        choiceOnBoard.AddRange(Board.cards.Where(static card => card.GetCanBeClicked));
        foreach (var card in choiceOnBoard) card.SetCanBeClicked(false);
        Board.Contract();
    }

    private void OfferBoardAgain()
    {
        Board.Expand(Board.cards.IndexOf(choiceOnBoard[0]), Board.cards.IndexOf(choiceOnBoard[^1]) + 1);
        foreach (var card in choiceOnBoard) card.SetCanBeClicked(true);
    }
}
