using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>The map of all areas, on which the player can choose a particular table.</summary>
public sealed class AreaMapMenu : MenuBase
{
    private const float Pull = 8f;

    public ScreenBase screenBase { get; set; } = null!;

    /// <summary>Lets the player drag the map.</summary>
    public UiScrollView scrollView { get; set; } = null!;

    public override bool IsAtBar => false;

    protected override string BgMusic => "";

    /// <summary>Moves the map by one area when an arrow is clicked, whose name says left or right. After the last area comes the first.</summary>
    public void OnChangeAreaButtonMsg(SceneObject button)
    {
        var count = TableData.areaThumbnailImagesNames.Length;
        var shown = (int)MathF.Round(-UiSpring.PlaceOf(scrollView.Object).X / MapBgLoader.TileWidth);
        var next = shown + (button.Name.Contains("Left", StringComparison.Ordinal) ? count - 1 : 1);
        scrollView.PullContentTo(PlaceFor(next % count), Pull);
    }

    /// <summary>Shows an area at once.</summary>
    public void LookAt(int area) => scrollView.MoveContentTo(PlaceFor(area));

    // No transition is needed, as the map slides up over the previous menu.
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

    /// <summary>Returns the map's position at which an area is in the middle of the screen.</summary>
    private Vector3 PlaceFor(int area)
    {
        var beside = (MapBgLoader.TileWidth - UiRoot.ScreenHeight * World.Machine.Screen.Aspect) / 2f;
        return new(-area * MapBgLoader.TileWidth - beside, 0f, 0f);
    }
}
