using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The choice between cash games and tournaments. The cash games' picture is drawn across the whole screen and the tournaments' over half of
/// it, for beginners at a more leisurely pace.
/// </summary>
public sealed class CashAndTournamentMenu : MenuBase
{
    private const int MaxLevelToPlayTournament = 5;
    private const float Slow = 0.5f;
    private const float Fast = 0.25f;
    private const float SecondStarts = 0.01f;
    private const float TournamentPart = 0.5f;

    private int[] fills = [];

    public UiSprite cashGameTexture { get; set; } = null!;

    public UiSprite tournamentTexture { get; set; } = null!;

    /// <summary>What lies on the pictures: the two buttons.</summary>
    public ScreenBase buttonsView { get; set; } = null!;

    public TransitionStatus CurrentState { get; private set; } = TransitionStatus.Hidden;

    protected override string BgMusic => "";

    public override void Show(float switchTime)
    {
        base.Show(switchTime);
        StateManager.Instance.CurrentState = StateManager.State.GameSelect;
    }

    protected override void ShowInternal()
    {
        if (CurrentState is TransitionStatus.Showing or TransitionStatus.TransitionIn) return;
        CurrentState = TransitionStatus.TransitionIn;
        Object.IsActive = true;
        buttonsView.Show();
        Fill(1f, () => CurrentState = TransitionStatus.Showing);
    }

    // Also on its way in: a quick player may be gone before the pictures are complete.
    protected override void HideInternal()
    {
        if (CurrentState is TransitionStatus.Hidden or TransitionStatus.TransitionOut) return;
        CurrentState = TransitionStatus.TransitionOut;
        buttonsView.Hide();
        Fill(0f, () =>
        {
            CurrentState = TransitionStatus.Hidden;
            Object.IsActive = false;
        });
        StateManager.Instance.GotoPreviousState();
    }

    /// <param name="part">How much of each picture is to be seen in the end.</param>
    private void Fill(float part, Action onComplete)
    {
        var host = CoroutineRunner.Instance;
        var time = PlayerData.LevelGet() < MaxLevelToPlayTournament ? Slow : Fast;
        MyTween.StopAnimation(host, fills);
        fills =
        [
            MyTween.ValueTo(host, cashGameTexture.FillAmount, part, time, now => cashGameTexture.FillAmount = now, ease: MyTween.Ease.InOutSine),
            MyTween.ValueTo(
                host, tournamentTexture.FillAmount, TournamentPart * part, time, now => tournamentTexture.FillAmount = now, SecondStarts,
                MyTween.Ease.InOutSine, onComplete),
        ];
    }
}
