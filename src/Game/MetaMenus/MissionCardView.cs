using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The poster of a mission, with the table's name and a button to start it.</summary>
public sealed class MissionCardView : AchievementCardView
{
    /// <summary>The position of each area's picture, such as the saloon's, relative to the centre of the hole that shows it.</summary>
    private static readonly Vector3[] Sights = [new(-32f, 24f, 0f), new(-2f, 2f, 0f), new(-2f, 0f, 0f), new(-2f, -8f, 0f)];

    private MissionData? missionData;

    /// <summary>The picture of the mission's goal. The poster's other picture only shows the area.</summary>
    public UiSprite deedImage { get; set; } = null!;

    /// <summary>The table's name.</summary>
    public UiLabel location { get; set; } = null!;

    /// <summary>The level that unlocks the mission's table.</summary>
    public UiLabel levelLabel { get; set; } = null!;

    /// <summary>Says which level unlocks the mission.</summary>
    public UiLabel requirement { get; set; } = null!;

    public SceneObject buttonStart { get; set; } = null!;

    /// <summary>The label of the start button. It differs for a mission that was begun before.</summary>
    public UiLabel startLabel { get; set; } = null!;

    private TableData Table => TableData.GetTable(missionData!.tableNumber);

    private bool IsLocked => !Table.IsUnlocked;

    private static MissionsHelper Missions => AchievementsAndMissionsManager.Instance.missions;

    /// <summary>Makes this mission the current one. The service learns it when the collection book is closed.</summary>
    public void OnStartButtonMsg()
    {
        if (Missions.Chosen is { IsComplete: false } left)
        {
            NotificationBanner.Say(World.Localisation.Format("mission.waits", left.GetDescription()));
        }

        Missions.SelectMissionToStart(missionData!);
        NotificationCenter.Post(NotificationType.RefreshMissionCards);
    }

    protected override void ShowPicture(AchievementData data)
    {
        missionData = (MissionData)data;
        lockedSprite.IsActive = IsLocked;
        cardImage.SpriteName = "tableThumbnail" + TableData.areaThumbnailImagesNames[Table.tableArea];
        cardImage.Object.LocalPosition = Sights[Table.tableArea];
        (deedImage.SpriteName, deedImage.Object.IsActive) = (PictureOf(data.achievementType), !IsLocked);
        location.Key = $"tables.{missionData.tableNumber}.name";
        levelLabel.Text = Table.unlockedAtLevel.ToString(GameCulture.Numbers);
    }

    protected override void UpdateProgessBar()
    {
        if (missionData is not { } data) return;
        ShowProgress(data);
        var isChosen = data == Missions.Chosen;
        requirement.Object.IsActive = IsLocked;
        requirement.Text = World.Localisation.Format("mission.requiresLevel", Table.unlockedAtLevel);
        buttonStart.IsActive = !IsLocked && !isChosen && !data.IsComplete;
        startLabel.Text = data.progress > 0 ? World.Localisation.Format("mission.goOn", data.progress, data.max) : World.Localisation.Get("mission.start");
        progressBarBG.IsActive &= !IsLocked && isChosen;
    }
}
