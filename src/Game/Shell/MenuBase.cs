using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// A menu that fills the screen in place of the main menu. Those at the bar come while the light behind the hero is out; the others have ways
/// of their own. Meanwhile the ground behind and the music change.
/// </summary>
public abstract class MenuBase : Component
{
    private static UiTexture? mainBgUITexture;
    private static Sprite? mainBgTexture;
    private static Color32 mainBgTextureColorTint;
    private static MenuBase? active;
    private static int latestSwitch;

    /// <summary>The menu on the screen; none in the main menu.</summary>
    public static MenuBase? currentActiveMenu
    {
        get => active is { IsOfThisRun: true } ? active : null;
        private set => active = value;
    }

    /// <summary>All menus there are.</summary>
    public static IEnumerable<MenuBase> All => Interface.All<MenuBase>();

    /// <summary>What the ground shows while this menu is on the screen; none for what it shows behind the main menu.</summary>
    public Sprite? textureBGSubMenu { get; set; }

    public Color32 textureBgSubMenuColorTint { get; set; } = Color32.White;

    /// <summary>Whether somebody stands at the bar meanwhile. From elsewhere the player comes back to the bar first, and then sees the hero come.</summary>
    public virtual bool IsAtBar => true;

    /// <summary>The menu's music; an empty name leaves on what plays.</summary>
    protected abstract string BgMusic { get; }

    public bool DontChangeMusic => BgMusic.Length == 0;

    /// <summary>Remembers the main menu's own ground.</summary>
    public static void Setup(UiTexture ground)
    {
        mainBgUITexture = ground;
        (mainBgTexture, mainBgTextureColorTint) = (ground.Sprite, ground.Color);
    }

    public virtual void Init() { }

    public virtual void Show() => SwitchMenu();

    public void SwitchMenu()
    {
        currentActiveMenu?.Hide();
        Switch(Enter, () =>
        {
            ShowInternal();
            if (!DontChangeMusic) PlayMusic(BgMusic);
            (mainBgUITexture!.Sprite, mainBgUITexture.Color) = (textureBGSubMenu ?? mainBgTexture, textureBgSubMenuColorTint);
            currentActiveMenu = this;
        });
    }

    /// <param name="onHalfWay">Has the main menu show.</param>
    public void BackToMainMenu(Action onHalfWay) => Switch(Leave, () =>
    {
        onHalfWay();
        RestoreGround();
    });

    /// <summary>Has a menu that is still on its way stay away: the main menu, or a table, has come in between.</summary>
    public static void CancelSwitch()
    {
        latestSwitch++;
        RestoreGround();
    }

    /// <summary>Leaves whatever menu is on the screen or on its way there, for a table: that has to be seen as a whole once there is light.</summary>
    public static void HideAll()
    {
        CancelSwitch();
        var screens = new List<ScreenBase>();
        foreach (var menu in All)
        {
            if (!menu.Object.IsActive) continue;
            menu.Hide();
            menu.Object.CollectAll(screens, below: true);
            foreach (var screen in screens) screen.InstantHide();
            menu.Object.IsActive = false;
        }
    }

    /// <summary>Leaves the menu without a fade.</summary>
    public void Hide()
    {
        HideInternal();
        if (!DontChangeMusic) PlayMusic(CommonSounds.MUSIC_MAIN);
    }

    protected abstract void ShowInternal();

    protected abstract void HideInternal();

    /// <summary>Brings the player to this menu, by default while it is dark behind the bar.</summary>
    /// <param name="onHalfWay">Has the menu show.</param>
    protected virtual void Enter(Action onHalfWay) => MenuManager.Instance.MainSceneFader(onHalfWay);

    /// <summary>Hides this menu and brings the player back to the main menu, by default while it is dark behind the bar.</summary>
    /// <param name="onHalfWay">Has the main menu show.</param>
    protected virtual void Leave(Action onHalfWay)
    {
        Hide();
        MenuManager.Instance.MainSceneFader(onHalfWay);
    }

    private static void Switch(Action<Action> way, Action onHalfWay)
    {
        currentActiveMenu = null;
        var number = ++latestSwitch;
        way(() =>
        {
            if (number == latestSwitch) onHalfWay();
        });
    }

    private static void RestoreGround()
    {
        if (mainBgUITexture is { IsAlive: true }) (mainBgUITexture.Sprite, mainBgUITexture.Color) = (mainBgTexture, mainBgTextureColorTint);
    }

    /// <summary>Has another tune take over from the one that plays.</summary>
    internal static void PlayMusic(string name) => GameController.InstanceIfAny?.Music.Play(name);
}
