using System.Drawing;
using System.Text;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Gui;

namespace Faceoff.GameCore.GameFlow;

/// <content>Whether everything on the table has come to rest, and what developers see of that.</content>
public sealed partial class GameController
{
    private static readonly GuiStyle Shadow = new() { TextColor = Color32.Black };
    private static readonly GuiStyle Idle = new() { TextColor = Color32.Parse("60FF60") };
    private static readonly GuiStyle Busy = new() { TextColor = Color32.Parse("FF4040") };

    private bool isShowingDebugInfo;

    /// <summary>Nothing moves, nobody chooses. The hand waits for it before every move, and the room before it replaces the table.</summary>
    public bool IsIdle() =>
        !CardViewBase.AreCardsMoving && !ActionCardsMenu.IsActionCardInProgress && !ActionCard.CardBusy && !IsPerformingASelection() &&
        !HeroBaseAbility.abilityBusy && !isInFaceoffAnimation && ChipPlacer.AreAllChipsIdle;

    /// <summary>A player is choosing a seat or a card.</summary>
    public bool IsPerformingASelection() => avatarExpansionManager.IsExpanded;

    /// <summary>Logs why the table is not idle.</summary>
    public void IsIdleDebug() => HxDebug.LogSF(
        "WAITING FOR IDLE: Move: {0}, ActiveActionCard: {1}, Busy: {2}, Selection: {3},HeroBusy: {4}, SDAnim: {5}, ChipsIdle: {6}",
        !CardViewBase.AreCardsMoving, !ActionCardsMenu.IsActionCardInProgress, !ActionCard.CardBusy, !IsPerformingASelection(),
        !HeroBaseAbility.abilityBusy, !isInFaceoffAnimation, ChipPlacer.AreAllChipsIdle);

    protected override void OnGui()
    {
        if (!isShowingDebugInfo) return;
        var text = string.Create(
            GameCulture.Numbers,
            $"moving cards:{CardViewBase.NumMovingCards} cardbusy:{ActionCard.CardBusy} abilityBusy:{HeroBaseAbility.abilityBusy} " +
            $"chipsBusy:{ChipPlacer.chipsMoving} faceoff:{isInFaceoffAnimation}\n" +
            $"q:{Room.NumEventsQueued} timeToBurst:{Math.Max((int)Room.Network.TimeLeftToBurst, 0)} mismatches:{Room.NumMismatches}");
        var size = World.Gui.Measure(text);
        var place = new RectangleF(new PointF(World.Machine.Screen.Width - size.Width - 10f, 10f), size);
        World.Gui.Label(place with { X = place.X + 1f, Y = place.Y + 1f }, text, Shadow);
        World.Gui.Label(place, text, IsIdle() ? Idle : Busy);
    }

    private void OnDebugView()
    {
        isShowingDebugInfo = World.Gui.Toggle(isShowingDebugInfo, "Toggle Show debug info");
        if (!World.Gui.Button("Output all players avatar Ids") || playerList is null) return;
        foreach (var player in playerList) HxDebug.LogSF("{0} -> {1}", player.localSeatIndex, player.heroIndex);
    }

    private void Describe(StringBuilder text)
    {
        if (pokerTable is null) return;
        SpeechBubble.Describe(text);
        text.Append(GameCulture.Numbers, $"CurrentSeatIndex: {pokerTable.CurrentSeatIndex}\n");
    }
}
