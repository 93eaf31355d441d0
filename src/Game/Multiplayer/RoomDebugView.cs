/*
 * Draws two separate things: a status overlay at the top right of the screen, and a page of
 * buttons that the debug view manager calls once it has been registered at creation. The overlay
 * only reads the room's connection state, while the page changes the running game at once. Drawing
 * and input share one pass: a button's call both shows it and reports a click, so each action
 * stands in the `if` of its button. A static flag, toggled on the page, switches the overlay on
 * and off.
 */
using System.Drawing;
using System.Globalization;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.Multiplayer;

/// <summary>The debug page of the room: simulates a desync or a bad connection.</summary>
internal sealed class RoomDebugView : Component
{
    private const float LinesFromTop = 50f;
    private const float LinesFromRight = 10f;

    private static readonly GuiStyle ConnectionStyle = new() { TextColor = Color32.Parse("60FF60") };
    private static readonly GuiStyle SeedStyle = new() { TextColor = Color32.Parse("FF4040") };

    private readonly DebugNumber waitBeforeKillingApp = new("Wait Before Killing App", 0f);
    private DebugNumber? roomWaitTime;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    protected override void OnCreate() => DebugViewManager.AddPage(OnDebugView, this);

    protected override void OnGui()
    {
        if (!MultiplayerManager.showMultiplayerDebugInfo || Room.Client is not { } client) return;
        var top = LinesFromTop;
        Write(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{client.Protocol} {Room.LocalActorId} {client.State} ready:{client.IsConnectedAndReady} master:{Room.IsMasterClient} in room:{client.IsInRoom}"),
            ConnectionStyle, ref top);
        Write($"Room - {client.Room}", ConnectionStyle, ref top);
        if (Room.LastConnectionError.Length > 0) Write("Last Error - " + Room.LastConnectionError, ConnectionStyle, ref top);
        // The lines above need only the debug flag; the seed and its count also need the right to
        // cheat.
        if (!DeveloperTools.MayCheat) return;
        var random = RandomSingleton.Instance;
        Write(string.Create(CultureInfo.InvariantCulture, $"Seed: {random.CurrentSeed} / Seed Count: {random.CurrentCount}"), SeedStyle, ref top);
    }

    /// <summary>
    /// Aligns a line to the right edge by its measured width: on a screen 1000 wide, a line of 300
    /// starts at 690. Moves `top` down by the line's height, so a line that is left out, such as
    /// the last error, leaves no gap.
    /// </summary>
    private void Write(string line, GuiStyle style, ref float top)
    {
        var size = World.Gui.Measure(line);
        World.Gui.Label(new(new PointF(World.Machine.Screen.Width - size.Width - LinesFromRight, top), size), line, style);
        top += size.Height;
    }

    private void OnDebugView()
    {
        var gui = World.Gui;
        var game = GameController.Instance;
        if (gui.Button($"Toggle Face Up ({GameConstants.FACE_UP_CARDS})")) GameConstants.FACE_UP_CARDS = !GameConstants.FACE_UP_CARDS;
        waitBeforeKillingApp.Draw();
        if (gui.Button("CheckOrCallAndLeave"))
        {
            game.LocalPlayer.CallOrCheck();
            // The delay is read at the click and is 0 unless changed on this page.
            MyTween.Wait(CoroutineRunner.Instance, waitBeforeKillingApp.Value, World.Machine.Quit);
        }

        if (gui.Button("Leave Room")) Room.LeaveNetworkRoom();
        if (gui.Button("Wait for Game State (Sim desync)")) Room.SimulateDesync();
        if (gui.Button("Cause a desync on next move")) game.LocalPlayer.GetHoleCards().getCard(0).SetCard(1, 1);
        if (gui.Button($"Toggle Use same deck for AI: {Room.UseSameDeckForAI}")) Room.UseSameDeckForAI = !Room.UseSameDeckForAI;
        // Created at the first drawing, so that it starts with the time-out in force then.
        roomWaitTime ??= new("Room Wait Time", MultiplayerManager.TimeOutToSatrtGame);
        // The cast drops fractions: 12.9 becomes 12. `CalculateTimeLeft` adds this number of
        // seconds, so a change also moves the deadline of a wait that is already running on this
        // client.
        if (roomWaitTime.Draw()) MultiplayerManager.TimeOutToSatrtGame = (int)roomWaitTime.Value;
        // Don't change the master client before the first hand, as it must finish setting up the table.
        if (gui.Button("Set Master Client") && Room.isGameStarted) Room.Client!.BecomeMasterClient();
        if (gui.Button("Toggle Multiplayer Debug Info"))
        {
            MultiplayerManager.showMultiplayerDebugInfo = !MultiplayerManager.showMultiplayerDebugInfo;
            DebugViewManager.isShowingDebug = false;
        }

        Room.Network.Draw(gui);
    }
}
