namespace Faceoff.GameCore.Scenes.Dialogs;

/// <summary>Covers the table while a new one is on its way from the master client. Only its coming ends it.</summary>
public sealed class WaitingForTable : Prefab
{
    public const string PrefabPath = "Prefabs/WaitingForTable";

    public override string Path => PrefabPath;

    protected override void Build(SceneObject root)
    {
        var board = DialogParts.Open(root, depth: 1900);
        DialogParts.Frame(board, new(620f, 260f), "multiplayer.waiting.title");
        Parts.Label(board, "multiplayer.waiting.text", new(0f, -16f), new(516f, 150f)).LineSpacing = 12f;
        root.Add<Dialog>(static dialog => dialog.CurrentState = StateManager.State.WaitingToConnectToTable);
    }
}
