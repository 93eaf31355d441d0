using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A menu outside the saloon. On the way back to the main menu, an animation leads through the swinging doors.</summary>
public abstract class MenuBehindDoors : MenuBase
{
    public sealed override bool IsAtBar => false;

    /// <summary>Whether the player is walking back to the main menu, and still sees this menu in the doorway.</summary>
    protected bool IsSeenThroughDoors { get; private set; }

    protected sealed override string BgMusic => "";

    protected override void Leave(Action onHalfWay)
    {
        IsSeenThroughDoors = true;
        Hide();
        MenuManager.Instance.wayOut.Return(Object.Require<UiPanel>(), PutAway, onHalfWay);
    }

    /// <summary>Deactivates the menu when it is no longer visible.</summary>
    protected virtual void PutAway() => Object.IsActive = IsSeenThroughDoors = false;
}
