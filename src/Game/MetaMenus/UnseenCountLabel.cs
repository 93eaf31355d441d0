using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base class for labels on a button or tab that count the new items in its menu. A label is hidden at 0.</summary>
public abstract class UnseenCountLabel : Component
{
    public UiLabel label { get; set; } = null!;

    /// <summary>The round seal behind the number of new items.</summary>
    public SceneObject seal { get; set; } = null!;

    /// <summary>False to never show the number of new items.</summary>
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
