namespace Faceoff.GameCore.TableView;

/// <summary>Brings seats to the front in a row: the winners, or those that a card can be aimed at.</summary>
public sealed partial class TableAvatarExpansionManager
{
    private readonly List<TableAvatar> expanded = [];

    public bool IsExpanded => expanded.Count > 0;

    /// <summary>Takes the size of the screen.</summary>
    public void Init()
    {
    }
}
