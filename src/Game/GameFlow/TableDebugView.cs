/*
 * Draws a status text in the top right corner and offers debug controls, to show what keeps the
 * table from being idle. OnCreate registers OnDebugView as a debug page and Describe as a source
 * of text for the on-screen log. The page's toggle sets isShowingDebugInfo, without which OnGui
 * draws nothing.
 */
using System.Drawing;
using System.Text;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.GameFlow;

/// <summary>The debug display of the table: why it is not idle, and which heroes sit there.</summary>
internal sealed class TableDebugView : Component
{
    private static readonly GuiStyle Shadow = new() { TextColor = Color32.Black };
    private static readonly GuiStyle Idle = new() { TextColor = Color32.Parse("60FF60") };
    private static readonly GuiStyle Busy = new() { TextColor = Color32.Parse("FF4040") };

    private bool isShowingDebugInfo;

    private static GameController Game => GameController.Instance;

    private static MultiplayerManager Room => MultiplayerManager.Instance;

    protected override void OnCreate()
    {
        DebugViewManager.AddPage(OnDebugView, this);
        OnScreenDebugLog.AddDebugGlobalCallback(Describe, this);
    }

    protected override void OnGui()
    {
        if (!isShowingDebugInfo) return;
        var text = string.Create(
            GameCulture.Numbers,
            $"moving cards:{CardViewBase.NumMovingCards} cardbusy:{ActionCard.CardBusy} abilityBusy:{HeroBaseAbility.abilityBusy} " +
            $"chipsBusy:{ChipPlacer.chipsMoving} faceoff:{Game.isInFaceoffAnimation}\n" +
            $"q:{Room.NumEventsQueued} timeToBurst:{Math.Max((int)Room.Network.TimeLeftToBurst, 0)} mismatches:{Room.NumMismatches}");
        // The text is measured first, so that its right edge stays 10 units from the screen's
        // edge: on a screen 1280 wide, a text 300 wide starts at 970.
        var size = World.Gui.Measure(text);
        var place = new RectangleF(new PointF(World.Machine.Screen.Width - size.Width - 10f, 10f), size);
        // The shadow must come first, so that the coloured text covers it.
        World.Gui.Label(place with { X = place.X + 1f, Y = place.Y + 1f }, text, Shadow);
        World.Gui.Label(place, text, Game.IsIdle() ? Idle : Busy);
    }

    private void OnDebugView()
    {
        isShowingDebugInfo = World.Gui.Toggle(isShowingDebugInfo, "Toggle Show debug info");
        // The button is evaluated before the player list, so it appears even while there is no
        // list.
        if (!World.Gui.Button("Output all players avatar Ids") || Game.playerList is not { } players) return;
        foreach (var player in players) HxDebug.LogSF("{0} -> {1}", player.localSeatIndex, player.heroIndex);
    }

    private static void Describe(StringBuilder text)
    {
        // Without a table nothing is added, not even the speech bubbles' part.
        if (Game.pokerTable is not { } table) return;
        SpeechBubble.Describe(text);
        text.Append(GameCulture.Numbers, $"CurrentSeatIndex: {table.CurrentSeatIndex}\n");
    }
}
