using System.Drawing;
using System.Globalization;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;
using Faceoff.Utils.EnumHelpers;

namespace Faceoff.GameCore.Multiplayer;

/// <content>Developers' tools for playing out of step and with a bad connection.</content>
public sealed partial class MultiplayerManager
{
    private const float LinesFromTop = 50f;
    private const float LinesFromRight = 10f;

    private static readonly GuiStyle ConnectionStyle = new() { TextColor = Color32.Parse("60FF60") };
    private static readonly GuiStyle SeedStyle = new() { TextColor = Color32.Parse("FF4040") };

    private readonly DebugNumber waitBeforeKillingApp = new("Wait Before Killing App", 0f);
    private DebugNumber? roomWaitTime;

    /// <summary>Stands between the room and this client's game.</summary>
    internal SimulatedNetwork Network { get; } = new();

    /// <summary>Writes over the game how it is connected.</summary>
    public static bool showMultiplayerDebugInfo { get; set; }

    /// <summary>Takes note that this client's table was not the master client's.</summary>
    public static void Kaboom()
    {
        HxDebug.Log("KABOOM mismatch");
        AnalyticsManager.Instance.Kaboom();
    }

    protected override void OnGui()
    {
        if (!showMultiplayerDebugInfo || Client is null) return;
        var top = LinesFromTop;
        Write(
            string.Create(
                CultureInfo.InvariantCulture,
                $"{Client.Protocol} {LocalActorId} {Client.State} ready:{Client.IsConnectedAndReady} master:{IsMasterClient} in room:{Client.IsInRoom}"),
            ConnectionStyle, ref top);
        Write($"Room - {Client.Room}", ConnectionStyle, ref top);
        if (lastConnectionError.Length > 0) Write("Last Error - " + lastConnectionError, ConnectionStyle, ref top);
        var random = RandomSingleton.Instance;
        Write(string.Create(CultureInfo.InvariantCulture, $"Seed: {random.CurrentSeed} / Seed Count: {random.CurrentCount}"), SeedStyle, ref top);
    }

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
            game.pokerActionsPanel.OnCallOrCheckClickMsg();
            MyTween.Wait(CoroutineRunner.Instance, waitBeforeKillingApp.Value, World.Machine.Quit);
        }

        if (gui.Button("Leave Room")) LeaveNetworkRoom();
        if (gui.Button("Wait for Game State (Sim desync)")) Resynchronise(EnumSub.gameStateReason.DebugButton);
        if (gui.Button("Cause a desync on next move")) game.LocalPlayer.GetHoleCards().getCard(0).SetCard(1, 1);
        if (gui.Button($"Toggle Use same deck for AI: {UseSameDeckForAI}")) UseSameDeckForAI = !UseSameDeckForAI;
        roomWaitTime ??= new("Room Wait Time", TimeOutToSatrtGame);
        if (roomWaitTime.Draw()) TimeOutToSatrtGame = (int)roomWaitTime.Value;
        // Before the first hand, whoever prepares the table must see it through.
        if (gui.Button("Set Master Client") && isGameStarted) Client!.BecomeMasterClient();
        if (gui.Button("Toggle Multiplayer Debug Info"))
        {
            showMultiplayerDebugInfo = !showMultiplayerDebugInfo;
            DebugViewManager.isShowingDebug = false;
        }

        Network.Draw(gui);
    }
}
