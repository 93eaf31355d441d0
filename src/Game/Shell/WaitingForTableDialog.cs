namespace Faceoff.GameCore.Shell;

/// <summary>The dialog that covers the table while the game waits for the table state from the master client, which replaces the local one.</summary>
public sealed class WaitingForTableDialog : Dialog;
