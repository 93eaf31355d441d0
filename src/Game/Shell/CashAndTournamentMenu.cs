using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The choice between cash games and tournaments, behind the saloon's doors. When the player has chosen, the menu's two pictures open like curtains.
/// </summary>
public sealed class CashAndTournamentMenu : MenuBehindDoors
{
    private const int MaxLevelToPlayTournament = 5;
    private const float Slow = 0.5f;
    private const float Fast = 0.25f;
    private const float TournamentPart = 0.5f;

    private int emptying = -1;

    public UiSprite cashGameTexture { get; set; } = null!;

    public UiSprite tournamentTexture { get; set; } = null!;

    /// <summary>The wooden post between the pictures for cash games and tournaments.</summary>
    public SceneObject post { get; set; } = null!;

    /// <summary>The menu's buttons: one for cash games, one for tournaments.</summary>
    public ScreenBase buttonsView { get; set; } = null!;

    public TransitionStatus CurrentState { get; private set; } = TransitionStatus.Hidden;

    public override void Show()
    {
        base.Show();
        StateManager.Instance.CurrentState = StateManager.State.GameSelect;
    }

    protected override void Enter(Action onHalfWay) => MenuManager.Instance.wayOut.Go(Object.Require<UiPanel>(), onHalfWay);

    protected override void ShowInternal()
    {
        if (CurrentState == TransitionStatus.Showing) return;
        CurrentState = TransitionStatus.Showing;
        Object.IsActive = true;
        MyTween.StopAnimation(CoroutineRunner.Instance, emptying);
        Draw(1f);
        buttonsView.Show();
    }

    protected override void HideInternal()
    {
        if (CurrentState is TransitionStatus.Hidden or TransitionStatus.TransitionOut) return;
        CurrentState = TransitionStatus.TransitionOut;
        buttonsView.Hide();
        if (!IsSeenThroughDoors) DrawAside();
        StateManager.Instance.GotoPreviousState();
    }

    protected override void PutAway()
    {
        CurrentState = TransitionStatus.Hidden;
        base.PutAway();
    }

    private void DrawAside()
    {
        var time = PlayerData.LevelGet() < MaxLevelToPlayTournament ? Slow : Fast;
        emptying = MyTween.ValueTo(CoroutineRunner.Instance, 1f, 0f, time, Draw, ease: MyTween.Ease.InOutSine, onComplete: PutAway);
    }

    /// <param name="left">How much of the menu's two pictures is still visible, from 0 to 1.</param>
    private void Draw(float left)
    {
        (cashGameTexture.FillAmount, tournamentTexture.FillAmount) = (left, TournamentPart * left);
        post.LocalPosition = post.LocalPosition with { X = (1f - left) * TournamentPart * tournamentTexture.Width };
    }

}
