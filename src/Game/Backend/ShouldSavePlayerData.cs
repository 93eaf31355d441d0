namespace Faceoff.GameCore.Backend;

/// <summary>Decides when the player's profile is worth sending to the server.</summary>
public sealed class ShouldSavePlayerData(int xp, int level, Action saveMethod)
{
    private const int XpTrashHold = 100;

    private int xpBeforeLastSave = xp;
    private int levelBeforeLastSave = level;

    /// <summary>Something has changed that no save has taken along.</summary>
    public bool isDirty { get; set; }

    /// <summary>The server has the profile with this progress.</summary>
    public void Reset(int xp, int level) => (xpBeforeLastSave, levelBeforeLastSave) = (xp, level);

    public void CheckIfShouldSave()
    {
        if (isDirty) saveMethod();
    }

    /// <summary>Saves when the player has come far enough.</summary>
    public void CheckIfShouldSave(int xp, int level)
    {
        if (xp - xpBeforeLastSave >= XpTrashHold || level > levelBeforeLastSave) saveMethod();
    }

    public void InstantSave() => saveMethod();
}
