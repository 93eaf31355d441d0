namespace Faceoff.GameCore.Shell;

/// <summary>The open dialog, and the list of the dialogs that it covers. The last one in the list was covered last, and reappears first.</summary>
internal sealed class DialogStack : HxInstance<DialogStack>
{
    public Dialog? Current { get; set; }

    public List<Dialog> Covered { get; } = [];
}
