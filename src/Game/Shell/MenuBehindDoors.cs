using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A menu outside the saloon: the player comes back from it through the swinging doors.</summary>
public abstract class MenuBehindDoors : MenuBase
{
    public sealed override bool IsAtBar => false;

    /// <summary>Whether the player is on the way back to the bar: the menu can be seen through the doors until they have closed.</summary>
    protected bool IsSeenThroughDoors { get; private set; }

    protected sealed override string BgMusic => "";

    protected override void Leave(Action onHalfWay)
    {
        IsSeenThroughDoors = true;
        Hide();
        MenuManager.Instance.wayOut.Return(Object.Require<UiPanel>(), PutAway, onHalfWay);
    }

    /// <summary>Switches the menu off when it is out of sight.</summary>
    protected virtual void PutAway() => Object.IsActive = IsSeenThroughDoors = false;
}
