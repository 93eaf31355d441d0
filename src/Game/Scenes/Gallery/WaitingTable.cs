using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Gallery: the dialog that is shown while the game waits for the master client's table.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => Interface.Get<WaitingForTableDialog>().Show();
}
