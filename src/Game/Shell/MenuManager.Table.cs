namespace Faceoff.GameCore.Shell;

public sealed partial class MenuManager
{
    /// <summary>The table that was launched last.</summary>
    public TableData? currentTableData { get; internal set; }
}
