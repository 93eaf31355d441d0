using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Makes a seat's hero clickable, at the table as well as in the row of heroes in front of the table.</summary>
public sealed class HeroTouch : Component, IClickHandler
{
    /// <summary>The clickable area: the hero's round frame and the plates below.</summary>
    public BoxCollider area { get; set; } = null!;

    /// <summary>Called at each click. While it is null, clicks go through to what lies behind the hero.</summary>
    public Action? Tapped
    {
        get;
        set => area.Enabled = (field = value) is not null;
    }

    public void OnClick() => Tapped?.Invoke();
}
