using System.Collections;
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The poster of an achievement in the collection book. It shows the goal, the progress, and a button to claim the reward.</summary>
public class AchievementCardView : Component, IDepth, IChangeLayer
{
    private const float JumpHeight = 8f;
    private const float JumpTime = 0.12f;

    private static readonly Color32 ColorEmpty = Color32.Parse("9DB5C4");
    private static readonly Color32 ColorFull = Color32.White;

    private AchievementData? achievementData;

    /// <summary>The lock over the poster of a locked mission.</summary>
    public SceneObject lockedSprite { get; set; } = null!;

    public UiSprite cardImage { get; set; } = null!;

    /// <summary>The poster's paper; for an achievement, its colour shows the rank.</summary>
    public UiSprite faceSprite { get; set; } = null!;

    /// <summary>The text of the achievement: what the player has to do, and on an enlarged poster also the reward.</summary>
    public UiLabel description { get; set; } = null!;

    public SceneObject progressBarBG { get; set; } = null!;

    public UiSprite progressBar { get; set; } = null!;

    public UiLabel progressLabel { get; set; } = null!;

    public SceneObject buttonClaimAchievement { get; set; } = null!;

    /// <summary>Shown once the reward has been paid.</summary>
    public SceneObject doneMark { get; set; } = null!;

    /// <summary>The panel of the achievement's poster. Its paper has a hole for the picture.</summary>
    public UiPanel cardPanel { get; set; } = null!;

    /// <summary>The panel of the achievement's picture, behind the hole in the poster.</summary>
    public UiPanel windowPanel { get; set; } = null!;

    private static CardsViewerDialog Book => Interface.Get<CardsViewerDialog>();

    /// <summary>Returns the name of the picture for a type of achievement.</summary>
    internal static string PictureOf(string achievementType) => "achievement." + achievementType;

    public void SetData(AchievementData data)
    {
        achievementData = data;
        ShowPicture(data);
        OnZoom(isZoomed: false);
        UpdateProgessBar();
    }

    /// <summary>Claims the reward. Only one claim runs at a time.</summary>
    public void OnClaimAchievementButtonMsg()
    {
        if (Book.isClaiming || achievementData is not { } claimed) return;
        Book.isClaiming = true;
        // Get the text before the reward is paid. Afterwards, the player may own all cards of the reward's rarity, and the text would name gold instead.
        var pay = Reward.Describe(claimed.rewards);
        claimed.Claim(isPaid =>
        {
            Book.isClaiming = false;
            if (!isPaid)
            {
                NotificationBanner.Say("achievement.refused");
                return;
            }

            SimpleSoundManager.Play(CommonSounds.SUCCESSFUL_PURCHASE);
            NotificationBanner.Say(World.Localisation.Format("achievement.claimed", pay));
            // Only animate the poster if it still shows this achievement: the player may have turned the page.
            if (achievementData == claimed) StartRoutine(Jump());
        });
    }

    public void SetDepth(int depth) => (windowPanel.Depth, cardPanel.Depth) = (depth, depth + 1);

    public int GetDepth() => windowPanel.Depth;

    public void ChangeLayer(Layer layer) => Object.SetLayerOfAll(layer);

    /// <summary>Adds the reward to the achievement's text while its poster is enlarged.</summary>
    public void OnZoom(bool isZoomed)
    {
        if (achievementData is not { } data) return;
        var title = data.GetDescription();
        description.Text = isZoomed ? $"{title}\n[sub]{Reward.Describe(data.rewards, between: "\n")}[/sub]" : title;
    }

    /// <summary>Keeps the achievement's progress up to date while the collection book is open.</summary>
    protected override void OnEnable()
    {
        this.Hear(NotificationType.RefreshMissionCards, _ => UpdateProgessBar());
        UpdateProgessBar();
    }

    protected virtual void ShowPicture(AchievementData data)
    {
        lockedSprite.IsActive = false;
        cardImage.SpriteName = PictureOf(data.achievementType);
        faceSprite.SpriteName = "goal-" + data.face.ToLowerInvariant();
    }

    protected virtual void UpdateProgessBar()
    {
        if (achievementData is { } data) ShowProgress(data);
    }

    /// <summary>Shows the progress, the button to claim the reward, or that the reward was paid.</summary>
    protected void ShowProgress(AchievementData data)
    {
        var isDone = data.IsComplete;
        doneMark.IsActive = data.isClaimed;
        buttonClaimAchievement.IsActive = isDone && !data.isClaimed;
        progressBarBG.IsActive = !isDone;
        var progress = Math.Min(AchievementsAndMissionsManager.Instance.serverPusher.ProgressOf(data), data.max);
        var part = progress / (float)data.max;
        progressBar.FillAmount = part;
        progressBar.Color = Color32.Lerp(ColorEmpty, ColorFull, part);
        progressLabel.Text = string.Create(GameCulture.Numbers, $"{progress:n0}/{data.max:n0}");
    }

    private IEnumerator Jump()
    {
        var place = Object.LocalPosition;
        try
        {
            yield return Motion.MoveTo(this, place + new Vector3(0f, JumpHeight, 0f), JumpTime, MyTween.CoordinateSystem.Local, MyTween.Ease.OutSine);
            yield return Motion.MoveTo(this, place, 2f * JumpTime, MyTween.CoordinateSystem.Local, MyTween.Ease.OutBounce);
        }
        finally
        {
            Object.LocalPosition = place;
        }
    }
}
