using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the dialog that is shown until the master client has sent the table's state.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => Interface.Get<WaitingForTableDialog>().Show();
}
