using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>A gallery page with the dialog that is shown while the game waits for the table state from the master client.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => Interface.Get<WaitingForTableDialog>().Show();
}
