using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// The button under cards that the local player chooses from before the blurred table. It puts the choice aside to look at the table, and
/// brings it back.
/// </summary>
public sealed class ViewBoardButtonManager : HxInstanceMB<ViewBoardButtonManager>
{
    private const float AboveScreen = 1000f;
    private const float SlideTime = 0.25f;

    /// <summary>The cards on the board that could be chosen when it was put aside.</summary>
    private readonly List<CardViewBase> choiceOnBoard = [];

    private int[] slides = [];

    /// <summary>What cards hang under while they are chosen from. Those on the board lie there themselves instead.</summary>
    public List<SceneObject> choosers { get; } = [];

    public UiButton viewBoardButton { get; set; } = null!;

    public UiLabel buttonLabel { get; set; } = null!;

    /// <summary>The choice is put aside.</summary>
    public bool IsViewingBoard { get; private set; }

    private static CardsFan Board => GameController.Instance.dealer.communityCardsGrid;

    /// <summary>The player has cards to choose from.</summary>
    public void Show()
    {
        if (FTUEManager.IsInTutorial || !GameController.Instance.IsLocalPlayerPlaying) return;
        buttonLabel.Key = "viewBoardButton.hide";
        viewBoardButton.Object.IsActive = true;
        CardsZoom.Instance.canShowCards = false;
    }

    /// <summary>The choice is over, wherever it was.</summary>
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
