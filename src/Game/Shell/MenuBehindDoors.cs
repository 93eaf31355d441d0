using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A menu that lies outside the saloon: whoever comes back from there walks in through the swinging doors.</summary>
public abstract class MenuBehindDoors : MenuBase
{
    public sealed override bool IsAtBar => false;

    /// <summary>Whether the player is on the way back: the menu's ground is seen through the doors until they have closed.</summary>
    protected bool IsSeenThroughDoors { get; private set; }

    protected sealed override string BgMusic => "";

    protected override void Leave(Action onHalfWay)
    {
        IsSeenThroughDoors = true;
        Hide();
        MenuManager.Instance.wayOut.Return(Object.Require<UiPanel>(), PutAway, onHalfWay);
    }

    /// <summary>The menu is out of sight.</summary>
    protected virtual void PutAway() => Object.IsActive = IsSeenThroughDoors = false;
}
