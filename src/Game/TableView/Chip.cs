using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <summary>One chip on the table. The hand waits while chips fall onto a stack.</summary>
public sealed class Chip : PoolObject
{
    /// <summary>The number of chips that are falling onto a stack.</summary>
    public static int chipsMoving { get; private set; }

    public UiSprite face { get; set; } = null!;

    /// <summary>Shown under the lowest chip of a stack.</summary>
    public SceneObject shadow { get; set; } = null!;

    public bool isMoving
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            chipsMoving += value ? 1 : -1;
        }
    }

    // A chip that returns to its pool while it falls must not keep the hand waiting.
    protected override void OnDisable() => isMoving = false;
}
