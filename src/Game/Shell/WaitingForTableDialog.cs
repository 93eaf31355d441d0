namespace Faceoff.GameCore.Shell;

/// <summary>Covers the table until the master client's table has arrived, which replaces it.</summary>
public sealed class WaitingForTableDialog : Dialog;
