using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>The number of new things behind a button or a tab. It is hidden if there are none.</summary>
public abstract class UnseenCountLabel : Component
{
    public UiLabel label { get; set; } = null!;

    /// <summary>The seal that the number stands on; it goes with the number.</summary>
    public SceneObject seal { get; set; } = null!;

    /// <summary>Whether the number is ever shown.</summary>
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
