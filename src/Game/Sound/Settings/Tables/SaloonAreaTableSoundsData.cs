namespace Faceoff.GameCore.Sound;

/// <summary>Settings of what is heard in the saloon.</summary>
public sealed class SaloonAreaTableSoundsData : TableSoundsData
{
    public override string tableName => "SaloonArea";
}
