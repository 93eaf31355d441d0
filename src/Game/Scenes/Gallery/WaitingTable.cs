using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>What a player sees while the table is put back in step with the others.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => Interface.Get<WaitingForTableDialog>().Show();
}
