using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableView;

/// <summary>Lets a seat be tapped on its hero, wherever that is: at the table, or in the row before it.</summary>
public sealed class HeroTouch : Component, IClickHandler
{
    /// <summary>The ring and the plates below it.</summary>
    public BoxCollider area { get; set; } = null!;

    /// <summary>Called at each tap. As long as there is nobody to call, the pointer meets what lies behind the hero.</summary>
    public Action? Tapped
    {
        get;
        set => area.Enabled = (field = value) is not null;
    }

    public void OnClick() => Tapped?.Invoke();
}
