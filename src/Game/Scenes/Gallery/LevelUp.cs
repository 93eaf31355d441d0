using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the dialog for new levels, with loot sacks of all kinds.</summary>
public sealed class LevelUp : ShellExhibit
{
    public override float BestMoment => 1.5f;

    protected override void Show(UiRoot root)
    {
        PlayerData.SyncProgressFromServer(0, 10);
        IAPShop.Instance.sackManager.LoadFromServer([0, 0, 0, 0]);
        XPInfoManager.OnSuccessfulPlayerSaveData(new("""{"sack_common":12,"sack_rare":3,"sack_epic":2,"sack_legendary":1}"""));
        Interface.Get<LevelUpDialog>().Show();
    }
}
