namespace Faceoff.GameCore.Shell;

/// <summary>The open dialog, and those that it covers: the last one in the list reappears first.</summary>
internal sealed class DialogStack : HxInstance<DialogStack>
{
    public Dialog? Current { get; set; }

    public List<Dialog> Covered { get; } = [];
}
