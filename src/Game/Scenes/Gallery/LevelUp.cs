using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Two levels at once, with a sack for each.</summary>
public sealed class LevelUp : ShellExhibit
{
    public override float BestMoment => 1.5f;

    protected override void Show(UiRoot root)
    {
        PlayerData.SyncProgressFromServer(0, 10);
        IAPShop.Instance.sackManager.LoadFromServer([0, 0, 0, 0]);
        XPInfoManager.OnSuccessfulPlayerSaveData(new("""{"sack_common":2,"sack_epic":1}"""));
        Interface.Get<LevelUpDialog>().Show();
    }
}
