using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// A menu that fills the screen in place of the main menu. Menus at the bar appear while it is dark behind the hero; the others have transitions of
/// their own. The background and the music change at the same moment.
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

    /// <summary>The background while this menu is on the screen; null for that of the main menu.</summary>
    public Sprite? textureBGSubMenu { get; set; }

    public Color32 textureBgSubMenuColorTint { get; set; } = Color32.White;

    /// <summary>
    /// Whether the menu is at the bar, where a hero stands. From any other menu the player returns to the bar first, and then the hero comes.
    /// </summary>
    public virtual bool IsAtBar => true;

    /// <summary>The menu's music; with an empty name the present music goes on.</summary>
    protected abstract string BgMusic { get; }

    public bool DontChangeMusic => BgMusic.Length == 0;

    /// <summary>Remembers the main menu's own background.</summary>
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

    /// <param name="onHalfWay">Shows the main menu.</param>
    public void BackToMainMenu(Action onHalfWay) => Switch(Leave, () =>
    {
        onHalfWay();
        RestoreGround();
    });

    /// <summary>Cancels a menu that has yet to appear, because the main menu or a table takes its place.</summary>
    public static void CancelSwitch()
    {
        latestSwitch++;
        RestoreGround();
    }

    /// <summary>Hides all menus at once, also one that has yet to appear, so that none covers the table when the screen gets light.</summary>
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

    /// <summary>Hides the menu without a fade.</summary>
    public void Hide()
    {
        HideInternal();
        if (!DontChangeMusic) PlayMusic(CommonSounds.MUSIC_MAIN);
    }

    protected abstract void ShowInternal();

    protected abstract void HideInternal();

    /// <summary>Changes to this menu, by default while it is dark behind the bar.</summary>
    /// <param name="onHalfWay">Shows the menu.</param>
    protected virtual void Enter(Action onHalfWay) => MenuManager.Instance.MainSceneFader(onHalfWay);

    /// <summary>Hides this menu and returns to the main menu, by default while it is dark behind the bar.</summary>
    /// <param name="onHalfWay">Shows the main menu.</param>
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

    /// <summary>Changes the music.</summary>
    internal static void PlayMusic(string name) => GameController.InstanceIfAny?.Music.Play(name);
}
