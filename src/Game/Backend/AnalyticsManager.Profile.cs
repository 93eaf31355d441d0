namespace Faceoff.GameCore.Backend;

/// <content>How players get on.</content>
public sealed partial class AnalyticsManager
{
    public void LevelUp(int level) => HxDebug.LogSF("level_up {0}", level);

    public void ChangedIcon(int icon) => HxDebug.LogSF("changed_icon {0}", icon);
}
