namespace Faceoff.GameCore.Shell;

/// <summary>The dialog that is open, and those that it covers, the one covered last on top.</summary>
internal sealed class DialogStack : HxInstance<DialogStack>
{
    public Dialog? Current { get; set; }

    public List<Dialog> Covered { get; } = [];
}
