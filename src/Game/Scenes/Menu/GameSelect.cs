/*
 * Builds the menu with two large buttons, for cash games and for tournaments, each before its own
 * background. The buttons and the title sit in a panel above the two grounds, with a ScreenBase of
 * its own, so they can be shown and hidden apart from them. The whole menu starts inactive, and
 * CashAndTournamentMenu receives both grounds and the buttons' view to work with. The clicks go to
 * the MenuManager.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The choice between the two kinds of game, a half of the screen for each.</summary>
internal static class GameSelect
{
    /// <summary>
    /// The distance of each button from the middle, as a part of the screen's width: 384 units to
    /// either side if the screen is 1600 wide.
    /// </summary>
    private const float FromMiddle = 0.24f;

    public static CashAndTournamentMenu Build(SceneObject menus, MenuManager menu)
    {
        var holder = MenuParts.Panel(menus, "Game Select", MenuParts.GameSelect);
        var x = FromMiddle * Parts.WholeScreen(menus).X;
        var cash = Ground(holder, "menu/cash", 0);
        var tournament = Ground(holder, "menu/tournament", 1);
        // Both grounds fill horizontally, so inverting one makes them grow from opposite sides.
        tournament.IsFillInverted = true;
        var buttons = MenuParts.Panel(holder, "Buttons", MenuParts.GameSelect + 1);
        BuildTitle(buttons);
        Bill("felt", "winnings", "cashGame", -x, menu.OnCashGameButtonMsg);
        Bill("dusk", "cup", "tournament", x, menu.OnTournamentButtonMsg);
        var view = buttons.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        holder.IsActive = false;
        return holder.Add<CashAndTournamentMenu>(choice =>
            (choice.cashGameTexture, choice.tournamentTexture, choice.buttonsView) = (cash, tournament, view));

        // The name serves as the object's name and in the text keys: "cashGame" leads to
        // "gameSelect.cashGame" and "gameSelect.cashGame.text".
        void Bill(string tone, string picture, string name, float place, Action clicked)
        {
            var bill = Parts.PictureButton(buttons, "game-" + tone, new(place, 0f), clicked).Object;
            bill.Name = name;
            Parts.Sprite(bill, "menu/" + picture, new(-6f, 48f), depth: 1);
            Parts.Title(bill, "gameSelect." + name, new(-6f, -118f), new(352f, 44f), 42f);
            Parts.Label(bill, $"gameSelect.{name}.text", new(-6f, -153f), new(352f, 30f), 22f);
            MenuParts.Slide(bill, new(0f, -700f), 0.4f);
        }
    }

    /// <summary>The post between the two halves, and the question on it: the board hangs where that of the next menu does.</summary>
    private static void BuildTitle(SceneObject buttons)
    {
        // The board is a child of the post, so one slide moves both. Its offset of -2 cancels the
        // post's 2, which puts the board exactly in the middle.
        var post = Parts.Sprite(buttons, "menu/post", new(2f, 0f), depth: -2).Object;
        var board = Parts.Sprite(post, "plate-title", new(-2f, 270f), new(460f, 78f), -1).Object;
        Parts.Title(board, "gameSelect.title", new(0f, 4f), new(400f, 56f)).Color = Parts.Cream;
        MenuParts.Slide(post, new(0f, 800f), 0.4f);
    }

    /// <summary>
    /// The ground keeps its picture's width unless the screen is wider, and starts with a fill of
    /// zero, so nothing of it is visible until its fill amount is raised.
    /// </summary>
    private static UiSprite Ground(SceneObject holder, string picture, int depth)
    {
        var ground = Parts.Sprite(holder, picture, Vector2.Zero, depth: depth);
        // Wide enough for most screens: narrow ones show the middle.
        ground.Width = MathF.Max(ground.Width, Parts.WholeScreen(holder).X);
        (ground.FillDirection, ground.FillAmount) = (FillDirection.Horizontal, 0f);
        return ground;
    }
}
