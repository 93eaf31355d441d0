using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The map of all areas, for players who would rather pick their table than leave it to luck.</summary>
public sealed class AreaMapMenu : MenuBase
{
    private const float Pull = 8f;

    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>Has the map follow the pointer.</summary>
    public UiScrollView scrollView { get; set; } = null!;

    public override bool IsAtBar => false;

    protected override string BgMusic => "";

    /// <summary>An arrow was clicked; its name tells to which side it points. Beyond the last area comes the first again.</summary>
    public void OnChangeAreaButtonMsg(SceneObject button)
    {
        var count = TableData.areaThumbnailImagesNames.Length;
        var shown = (int)MathF.Round(-UiSpring.PlaceOf(scrollView.Object).X / MapBgLoader.TileWidth);
        var next = shown + (button.Name.Contains("Left", StringComparison.Ordinal) ? count - 1 : 1);
        scrollView.PullContentTo(PlaceFor(next % count), Pull);
    }

    /// <summary>Shows an area at once.</summary>
    public void LookAt(int area) => scrollView.MoveContentTo(PlaceFor(area));

    // It rolls up over whatever is there, and down again.
    protected override void Enter(Action onHalfWay) => onHalfWay();

    protected override void Leave(Action onHalfWay)
    {
        Hide();
        onHalfWay();
    }

    protected override void ShowInternal()
    {
        Object.IsActive = true;
        LookAt(GamePreferancesMenu.AreaPrefs);
        screenBase.Show();
    }

    protected override void HideInternal() => screenBase.Hide();

    /// <summary>Where the map has to be for an area to lie in the middle of the screen, or as close to it as the map's ends allow.</summary>
    private Vector3 PlaceFor(int area)
    {
        var beside = (MapBgLoader.TileWidth - UiRoot.ScreenHeight * World.Machine.Screen.Aspect) / 2f;
        return new(-area * MapBgLoader.TileWidth - beside, 0f, 0f);
    }
}
