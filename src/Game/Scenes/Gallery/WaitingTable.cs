using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Dialogs;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>What a player sees while the table is put back in step with the others.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => root.World.Resources.Template(WaitingForTable.PrefabPath)!.Clone(root.Object).Require<Dialog>().Show();
}
