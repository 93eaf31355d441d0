/*
 * Shows the area map centred on one area, with one page for each thumbnail name in TableData.
 * Build first sets the shared state, namely notifications, language and a player at level 8, and
 * creates the state manager and message box before the map is built, shown and moved to the area.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the map of the areas, which can be dragged and clicked.</summary>
public sealed class AreaMaps(int area) : Exhibit
{
    private const int Level = 8;

    public AreaMaps()
        : this(0)
    {
    }

    public override string Name => "AreaMap" + TableData.areaThumbnailImagesNames[area];

    public override float BestMoment => 1.5f;

    protected override IEnumerable<Exhibit> Pages => Enumerable.Range(0, TableData.areaThumbnailImagesNames.Length).Select(static area => new AreaMaps(area));

    protected override void Build(UiRoot root)
    {
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        PlayerData.SyncProgressFromServer(0, Level);
        root.Object.Add<StateManager>();
        Interface.Get<ModalDialog>();
        var map = new AreaMapMenuLook().Build(root.Object);
        map.Object.IsActive = true;
        map.screenBase.Show();
        map.LookAt(area);
    }
}
