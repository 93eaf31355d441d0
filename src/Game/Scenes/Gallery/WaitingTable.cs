using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>What a player sees while the master client's table replaces a table that differs.</summary>
public sealed class WaitingTable : ShellExhibit
{
    public override string Name => "WaitingForTable";

    protected override void Show(UiRoot root) => Interface.Get<WaitingForTableDialog>().Show();
}
