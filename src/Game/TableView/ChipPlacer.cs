namespace Faceoff.GameCore.TableView;

/// <summary>Lays, moves and collects the chips on the table.</summary>
public sealed partial class ChipPlacer : Component
{
    /// <summary>How many chips are on the move.</summary>
    public static int chipsMoving { get; private set; }

    public static bool AreAllChipsIdle => chipsMoving == 0;
}
