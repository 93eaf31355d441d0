namespace Faceoff.GameCore.Shell;

/// <summary>Covers the table until the master client's table state has replaced the local one.</summary>
public sealed class WaitingForTableDialog : Dialog;
