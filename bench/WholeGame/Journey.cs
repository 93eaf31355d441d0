/*
 * Drives the game with simulated clicks, typed keys and a few direct calls, running the frame
 * delegate whenever time has to pass. Each public step starts from the place the previous one
 * reached: ToMainMenu, ToTableChoice, ToTable, PlayHands, BackToMenu, then ToTableChoice again.
 * Waiting is counted on the world's clock, so the delegate must advance it, or Play would not
 * return.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.Bench.WholeGame;

/// <summary>Takes the whole game through its places as a player would, who calls every bet and answers every box with yes.</summary>
internal sealed class Journey(World world, Action frame)
{
    public void ToMainMenu()
    {
        ZoreCopyAndRun.AreTutorialsSkipped = true;
        Press("Touch Area", () => !MenuManager.isSplashScreen);
        // Only a new player is asked for a name.
        Until(() => CanClick("button.ok"));
        Play(0.5);
        world.Machine.Keyboard.Type("Jo");
        frame();
        Press("button.ok", () => CanClick("Play"));
    }

    public void ToTableChoice()
    {
        Press("Play", () => CanClick("cashGame"));
        Press("cashGame", () => CanClick("Min"));
    }

    public void ToTable() => Press("Min", static () => GameController.Instance.pokerTable is not null);

    public void PlayHands(int count)
    {
        var game = GameController.Instance;
        // The target counts from the hands already played: with NumMatches at 12 and a count of
        // 10, the loop ends at 22.
        for (var last = game.NumMatches + count; game.NumMatches < last; frame())
        {
            if (game.IsLocalPlayerPlaying) game.pokerActionsPanel.OnCallOrCheckClickMsg();
            else if (game.cashGameBustedBuyInDialog.IsOffering) Click("button.ok");
        }
    }

    public void BackToMenu()
    {
        GameController.Instance.LeaveTable();
        Until(static () => MenuManager.IsInMainMenu);
        // A box may cover Play, so button.ok is clicked until Play can be hit. Click does nothing
        // while there is no such button.
        for (Play(3); !CanClick("Play"); Play(0.5)) Click("button.ok");
    }

    public void Play(double seconds)
    {
        for (var end = world.Clock.RealTime + seconds; world.Clock.RealTime < end;) frame();
    }

    private void Press(string name, Func<bool> hasWorked)
    {
        Until(() => CanClick(name));
        Play(1);
        Click(name);
        Until(hasWorked);
    }

    private void Until(Func<bool> hasHappened)
    {
        for (var end = world.Clock.RealTime + 600; !hasHappened(); frame())
        {
            if (world.Clock.RealTime > end) throw new TimeoutException("The game is stuck");
        }
    }

    private bool CanClick(string name) => PlaceOf(name) is not null;

    private void Click(string name)
    {
        if (PlaceOf(name) is not { } place) return;
        world.Machine.Pointer.MoveTo(place);
        // Move, press and release each get a frame of their own, so that the game can notice them
        // one by one.
        frame();
        world.Machine.Pointer.Press();
        frame();
        world.Machine.Pointer.Release();
        frame();
    }

    /// <summary>Returns the middle of the clickable object with this name or label, or null if there is no such object.</summary>
    private Vector2? PlaceOf(string name)
    {
        foreach (var target in world.FindAll<BoxCollider>())
        {
            if (target.Object.Name != name && !target.Object.Children.Any(child => child.Get<UiLabel>()?.Key == name)) continue;
            var point = world.Stage.CameraOf(target.Object.Layer).WorldToScreen(target.Object.ToWorldPoint(target.Center));
            var place = new Vector2(point.X, point.Y);
            // A match that lies under another object is passed over, as a click there would hit
            // the other one. A later match may still do.
            if (world.Router.ObjectAt(place) == target.Object) return place;
        }

        return null;
    }
}
