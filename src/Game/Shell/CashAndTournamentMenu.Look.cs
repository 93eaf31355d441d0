/*
 * Builds two full-size pictures that overlap, a post between them and a panel of buttons above,
 * and stores in the menu the parts that it animates. The pictures start with nothing filled; the
 * menu's Draw sets their fill when it shows, and reduces it to open them like curtains. The
 * buttons sit on a screen of their own that starts hidden, so the menu can show and hide them
 * apart from the pictures.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Menu;

namespace Faceoff.GameCore.Shell;

/// <summary>Builds the menu with cash games on one half and tournaments on the other.</summary>
internal sealed class CashAndTournamentMenuLook : MenuLook<CashAndTournamentMenu>
{
    /// <summary>
    /// Distance of each button from the middle, as a share of the screen's width: a width of 1000
    /// puts them at -240 and 240.
    /// </summary>
    private const float FromMiddle = 0.24f;

    protected override int Depth => MenuParts.GameSelect;

    protected override void Fill(CashAndTournamentMenu menu, SceneObject ground)
    {
        menu.cashGameTexture = Half(ground, "menu/cash", 0);
        menu.tournamentTexture = Half(ground, "menu/tournament", 1);
        // Filled from the opposite end, this picture covers only its own half at the menu's amount
        // of 0.5, and the cash picture beneath shows in the other. When Draw gets 0.5, the amount
        // is 0.25 and the post stands a quarter of the width from the middle, at this picture's
        // edge.
        menu.tournamentTexture.IsFillInverted = true;
        var buttons = MenuParts.Panel(ground, "", Depth + 1);
        menu.post = Parts.Sprite(MenuParts.Panel(ground, "Between", Depth), "menu/post", new(2f, 0f), depth: 2).Object;
        BuildTitle(buttons);
        Decorate(buttons);
        var x = FromMiddle * Parts.WholeScreen(ground).X;
        Bill(buttons, "felt", "winnings", "cashGame", -x, static () => MenuManager.Instance.OnCashGameButtonMsg());
        Bill(buttons, "dusk", "cup", "tournament", x, static () => MenuManager.Instance.OnTournamentButtonMsg());
        menu.buttonsView = buttons.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static void Bill(SceneObject buttons, string tone, string picture, string name, float place, Action clicked)
    {
        // The name also forms the text keys: "cashGame" gives "gameSelect.cashGame" for the title
        // and "gameSelect.cashGame.text" for the line below.
        var bill = Parts.PictureButton(buttons, "game-" + tone, new(place, 0f), clicked).Object;
        bill.Name = name;
        Parts.Sprite(bill, "menu/" + picture, new(-6f, 48f), depth: 1);
        Parts.Title(bill, "gameSelect." + name, new(-6f, -118f), new(352f, 44f), 42f);
        Parts.Label(bill, $"gameSelect.{name}.text", new(-6f, -153f), new(352f, 30f), 22f);
        MenuParts.Slide(bill, new(0f, -700f), 0.4f);
    }

    /// <summary>Builds the menu's title on a small board.</summary>
    private static void BuildTitle(SceneObject buttons)
    {
        var board = Parts.Sprite(buttons, "plate-title", new(0f, 270f), new(460f, 78f), -1).Object;
        foreach (var side in (ReadOnlySpan<float>)[-170f, 170f]) Parts.Sprite(board, "strap", new(side, 48f), depth: -2);
        Parts.Title(board, "gameSelect.title", new(0f, 4f), new(400f, 56f)).Color = Parts.Cream;
        MenuParts.Slide(board, new(0f, 300f), 0.4f);
    }

    /// <summary>Adds moving details to the menu's pictures: a lamp, flags, dust and stars.</summary>
    private static void Decorate(SceneObject buttons)
    {
        if (!new MenuLayout(buttons.World.Machine.Screen.Aspect).IsNarrow)
        {
            var lamp = Saloon.AddLamp(buttons, -610f, -4);
            lamp.Add<Draught>(static draught => draught.Degrees = 1.6f);
            MenuParts.Slide(lamp, new(0f, 300f), 0f);
        }

        for (var line = 1; line <= 2; line++)
        {
            // Both lines hang from the screen's top edge; different depths and opposite billows
            // keep them from moving as one.
            var rope = Parts.At(buttons, "Flags", new(520f, UiRoot.ScreenHeight / 2f));
            Parts.Sprite(rope, $"menu/flags-{line}", new(0f, -85f), depth: -2 - line).Pace = Pace.Slow;
            rope.Add<Draught>(draught => draught.Billow = line == 1 ? 0.03f : -0.05f);
            MenuParts.Slide(rope, new(0f, 300f), 0f);
        }

        SmallLife.Dust(buttons, new(-340f, 60f), new(560f, 420f), -5);
        SmallLife.Stars(buttons, new(430f, 215f), new(640f, 110f), -5);
    }

    private static UiSprite Half(SceneObject ground, string picture, int depth)
    {
        var half = Parts.Sprite(ground, picture, Vector2.Zero, Parts.PlaceSize(ground), depth);
        (half.FillDirection, half.FillAmount) = (FillDirection.Horizontal, 0f);
        return half;
    }
}
