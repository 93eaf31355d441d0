using System.Numerics;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The two aces that the hero in the main menu holds up. They appear after the hero, and disappear before him or her.</summary>
internal sealed class HeldAces : Component
{
    private static readonly Vector2 CardSize = new(118f, 165f);

    private UIElementTransition hand = null!;
    private bool isUp;

    public MenuManager Menu { get; set; } = null!;

    /// <summary>Whether to show the hero's aces: only in the main menu, and not while a tutorial highlights the hero.</summary>
    private bool IsWanted =>
        Menu.heroBustManager is { CurrentStatus: TransitionStatus.Showing } hero && hero.ContainerLayer == Object.Layer
        && Menu.mainMenu.IsUp;

    /// <param name="stage">The parent of the main menu's hero, and of his or her aces.</param>
    /// <param name="menu">Tells whether the hero who holds the aces is shown.</param>
    /// <param name="x">The horizontal position of the hero.</param>
    public static void Build(SceneObject stage, MenuManager menu, float x)
    {
        var place = MenuParts.Panel(stage, "Hand", MenuParts.Bar - 1, new(x, 0f));
        var hand = Parts.At(place, "Aces");
        Hold("4-14", new(140f, -214f), 15f);
        Hold("3-14", new(180f, -212f), -5f);
        Parts.Sprite(hand, "menu/fist", new(172f, -238f), new(150f, 143f), 1);
        MenuParts.Slide(hand, new(0f, -220f), 0.3f, 0.2f);
        place.Add<HeldAces>(aces => (aces.Menu, aces.hand) = (menu, hand.Require<UIElementTransition>()));

        void Hold(string card, Vector2 foot, float angle)
        {
            var held = Parts.At(hand, "Card", foot);
            held.LocalAngles = new(0f, 0f, angle);
            Parts.Sprite(held, card, new(0f, CardSize.Y / 2f), CardSize);
        }
    }

    protected override void OnCreate() => hand.InstantHide();

    protected override void OnUpdate()
    {
        if (isUp == IsWanted) return;
        isUp = !isUp;
        if (isUp) hand.Show();
        else hand.Hide();
    }
}
