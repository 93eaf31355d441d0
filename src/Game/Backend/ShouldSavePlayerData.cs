namespace Faceoff.GameCore.Backend;

/// <summary>Decides when the player's profile is saved in the account.</summary>
public sealed class ShouldSavePlayerData(int xp, int level, Action saveMethod)
{
    private const int XpTrashHold = 100;

    private int xpBeforeLastSave = xp;
    private int levelBeforeLastSave = level;

    /// <summary>Whether the profile has changes that haven't been sent in a save yet.</summary>
    public bool isDirty { get; set; }

    /// <summary>Notes the XP and level that the service has saved.</summary>
    public void Reset(int xp, int level) => (xpBeforeLastSave, levelBeforeLastSave) = (xp, level);

    public void CheckIfShouldSave()
    {
        if (isDirty) saveMethod();
    }

    /// <summary>Saves the profile after enough new XP, or a new level.</summary>
    public void CheckIfShouldSave(int xp, int level)
    {
        if (xp - xpBeforeLastSave >= XpTrashHold || level > levelBeforeLastSave) saveMethod();
    }

    public void InstantSave() => saveMethod();
}
