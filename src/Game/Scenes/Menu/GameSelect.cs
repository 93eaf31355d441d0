using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Menu;

/// <summary>The choice between the two kinds of game, a half of the screen for each.</summary>
internal static class GameSelect
{
    private const float FromMiddle = 0.24f;

    public static CashAndTournamentMenu Build(SceneObject menus, MenuManager menu)
    {
        var holder = MenuParts.Panel(menus, "Game Select", MenuParts.GameSelect);
        var x = FromMiddle * MenuParts.WholeScreen(menus).X;
        var cash = Ground(holder, "menu/cash", 0);
        var tournament = Ground(holder, "menu/tournament", 1);
        tournament.IsFillInverted = true;
        var buttons = MenuParts.Panel(holder, "Buttons", MenuParts.GameSelect + 1);
        Bill("felt", "chips", "cashGame", -x, menu.OnCashGameButtonMsg);
        Bill("dusk", "leaderboards", "tournament", x, menu.OnTournamentButtonMsg);
        var view = buttons.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        holder.IsActive = false;
        return holder.Add<CashAndTournamentMenu>(choice =>
            (choice.cashGameTexture, choice.tournamentTexture, choice.buttonsView) = (cash, tournament, view));

        void Bill(string tone, string icon, string name, float place, Action clicked)
        {
            var bill = Parts.PictureButton(buttons, "game-" + tone, new(place, 0f), clicked).Object;
            bill.Name = name;
            Parts.Sprite(bill, "icon-" + icon, new(-6f, 52f), new(220f), 1);
            Parts.Title(bill, "gameSelect." + name, new(-6f, -118f), new(352f, 44f), 42f);
            Parts.Label(bill, $"gameSelect.{name}.text", new(-6f, -153f), new(352f, 30f), 22f);
            MenuParts.Slide(bill, new(0f, -700f), 0.4f);
        }
    }

    private static UiSprite Ground(SceneObject holder, string picture, int depth)
    {
        var ground = Parts.Sprite(holder, picture, Vector2.Zero, depth: depth);
        (ground.Width, ground.FillDirection, ground.FillAmount) = (MenuParts.WholeScreen(holder).X, FillDirection.Horizontal, 0f);
        return ground;
    }
}
