using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>A menu that replaces the main menu. It can have its own background, music and transition.</summary>
public abstract class MenuBase : Component
{
    private static UiTexture? mainBgUITexture;
    private static Sprite? mainBgTexture;
    private static Color32 mainBgTextureColorTint;
    private static MenuBase? active;
    private static int latestSwitch;

    /// <summary>The open menu; null in the main menu.</summary>
    public static MenuBase? currentActiveMenu
    {
        get => active is { IsOfThisRun: true } ? active : null;
        private set => active = value;
    }

    /// <summary>All menus that have been built.</summary>
    public static IEnumerable<MenuBase> All => Interface.All<MenuBase>();

    /// <summary>The background picture of this menu; null to keep that of the main menu.</summary>
    public Sprite? textureBGSubMenu { get; set; }

    public Color32 textureBgSubMenuColorTint { get; set; } = Color32.White;

    /// <summary>Whether the menu shows the saloon's bar. If so, the hero appears at once when the player returns from this menu to the main menu.</summary>
    public virtual bool IsAtBar => true;

    /// <summary>The name of the menu's music; empty to keep the present music.</summary>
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

    /// <param name="onHalfWay">Called during the transition, to show the main menu.</param>
    public void BackToMainMenu(Action onHalfWay) => Switch(Leave, () =>
    {
        onHalfWay();
        RestoreGround();
    });

    /// <summary>Cancels a menu that hasn't appeared yet, because the main menu or a table takes its place.</summary>
    public static void CancelSwitch()
    {
        latestSwitch++;
        RestoreGround();
    }

    /// <summary>Hides all menus without transitions, and cancels one that hasn't appeared yet, so that no menu covers the table.</summary>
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

    /// <summary>Runs the transition to this menu: by default, a fade to black behind the hero.</summary>
    /// <param name="onHalfWay">Called during the transition, to show the menu.</param>
    protected virtual void Enter(Action onHalfWay) => MenuManager.Instance.MainSceneFader(onHalfWay);

    /// <summary>Hides this menu and runs the transition to the main menu.</summary>
    /// <param name="onHalfWay">Called during the transition, to show the main menu.</param>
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
