namespace Faceoff.GameCore.Shell;

/// <summary>Covers the table while a new one is on its way from the master client. Only its coming ends it.</summary>
public sealed class WaitingForTableDialog : Dialog;
