using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Base class for labels on buttons and tabs that show a number of new items. The label is hidden while the number is 0.</summary>
public abstract class UnseenCountLabel : Component
{
    public UiLabel label { get; set; } = null!;

    /// <summary>The round seal behind the number, shown and hidden together with the number.</summary>
    public SceneObject seal { get; set; } = null!;

    /// <summary>Whether the label is in use; if false, the number stays hidden.</summary>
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
