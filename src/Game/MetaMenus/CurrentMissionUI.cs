using System.Collections;
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// Shows the progress of the player's mission, at the top of the screen at the mission's table. The mission's text appears for a moment at first, after each
/// step and after a tap.
/// </summary>
public sealed class CurrentMissionUI : Component, IClickHandler
{
    private const float TuckedAway = 28f;
    private const float MoveTime = 0.5f;
    private const float FadeTime = 0.25f;
    private const float TimeToRead = 2f;
    private const float CountTime = 0.25f;

    private Vector3 originalPos;
    private MissionData? currentMission;
    private int lastProgress;
    private Routine? telling;
    private Routine? counting;

    /// <summary>The sign with the mission, only shown at the mission's table.</summary>
    public UiPanel graphics { get; set; } = null!;

    public UiSprite progressBar { get; set; } = null!;

    public UiLabel progressLabel { get; set; } = null!;

    public UiLabel missionLabel { get; set; } = null!;

    public void OnClick() => ShowLabel();

    protected override void OnCreate() => originalPos = graphics.Object.LocalPosition;

    protected override void OnEnable()
    {
        var mission = AchievementsAndMissionsManager.Instance.missions.CurrentMission;
        var isHere = mission is { isClaimed: false } && mission.tableNumber == MenuManager.InstanceIfAny?.currentTableData?.tableNumber;
        currentMission = isHere ? mission : null;
        graphics.Object.IsActive = isHere;
        if (!isHere) return;
        missionLabel.Text = mission!.GetDescription();
        lastProgress = 0;
        Show(0f);
        ShowLabel();
        this.Hear(NotificationType.RefreshMissionCards, _ => Count());
        Count();
    }

    private void Count()
    {
        var mission = currentMission!;
        var (from, to) = (lastProgress, AchievementsAndMissionsManager.Instance.serverPusher.ProgressOf(mission));
        if (from >= to) return;
        lastProgress = to;
        if (from < mission.max && to >= mission.max) Celebrate();
        ShowLabel();
        counting?.Stop();
        counting = StartRoutine(Motion.ValueTo(Math.Min(from, mission.max), Math.Min(to, mission.max), CountTime, Show));
    }

    /// <summary>Tells the player, but not yet the service, that the mission is done.</summary>
    private void Celebrate()
    {
        missionLabel.Key = "mission.done";
        SimpleSoundManager.Play(CommonSounds.UNLOCK);
    }

    private void Show(float progress)
    {
        progressBar.FillAmount = progress / currentMission!.max;
        progressLabel.Text = string.Create(GameCulture.Numbers, $"{(int)progress:n0}/{currentMission.max:n0}");
    }

    /// <summary>Moves the sign down with the mission's text, and up again when there was time to read it.</summary>
    private void ShowLabel()
    {
        telling?.Stop();
        telling = StartRoutine(Tell());

        IEnumerator Tell()
        {
            yield return Motion.All(this, Move(originalPos), Fade(1f));
            yield return Wait.Seconds(TimeToRead);
            yield return Motion.All(this, Move(originalPos + new Vector3(0f, TuckedAway, 0f)), Fade(0f));
        }

        IEnumerator Move(Vector3 place) => Motion.MoveTo(graphics, place, MoveTime, MyTween.CoordinateSystem.Local);

        IEnumerator Fade(float alpha) => Motion.ValueTo(missionLabel.Alpha, alpha, FadeTime, now => missionLabel.Alpha = now);
    }
}
