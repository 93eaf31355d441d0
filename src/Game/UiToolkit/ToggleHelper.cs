using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.UiToolkit;

/// <summary>A switch that is drawn by two sprites, one for on and one for off.</summary>
public sealed class ToggleHelper : Component
{
    public UiSprite onSprite { get; set; } = null!;

    public UiSprite offSprite { get; set; } = null!;

    public bool initState { get; set; }

    public bool state { get; private set; }

    public void OnToggleButtonMsg() => Show(!state);

    protected override void OnCreate() => Show(initState);

    private void Show(bool state) => this.state = onSprite.Object.IsActive = !(offSprite.Object.IsActive = !state);
}
