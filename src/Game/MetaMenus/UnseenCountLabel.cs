using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>A number on something that holds what the player has not looked at yet. Without any there is no number.</summary>
public abstract class UnseenCountLabel : Component
{
    public UiLabel label { get; set; } = null!;

    /// <summary>The seal that the number stands on; it goes with the number.</summary>
    public SceneObject seal { get; set; } = null!;

    /// <summary>One that is not active never shows anything.</summary>
    public bool active { get; set; } = true;

    protected override void OnCreate()
    {
        if (!active) UpdateLabel(0);
    }

    protected void RefreshUnseenLabel(int unseenCount)
    {
        if (active) UpdateLabel(unseenCount);
    }

    private void UpdateLabel(int unseenCount)
    {
        seal.IsActive = unseenCount > 0;
        label.Text = unseenCount.ToString(GameCulture.Numbers);
    }
}
