/*
 * Builds the sign that CurrentMissionUI drives: a panel with the mission's text above a progress
 * bar. The text and the figures start empty, because CurrentMissionUI writes them when it is
 * enabled and as progress changes.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class CurrentMissionUILook : Look<CurrentMissionUI>
{
    private static readonly Vector2 BarSize = new(200f, 36f);

    protected override void Fill(CurrentMissionUI sign, SceneObject ground)
    {
        // The tap area is the bar's size plus 20 each way, so 220 by 56. A tap brings the
        // mission's text back.
        ground.Add<BoxCollider>(static collider => collider.Size = new(BarSize + new Vector2(20f), 0f));
        sign.graphics = TableParts.Panel(ground, "", TableParts.Beam + 2);
        var board = sign.graphics.Object;
        sign.missionLabel = Parts.Label(board, "", new(0f, 2f), new(250f, 26f), 21f, 3);
        (sign.missionLabel.Color, sign.missionLabel.MaxLines, sign.missionLabel.Fit) = (Parts.Cream, 1, TextFit.Shrink);
        var well = Parts.Sprite(board, "well", new(0f, -29f), BarSize).Object;
        Parts.Sprite(well, "icon-missions", new(-BarSize.X / 2f, 0f), new(44f), 3);
        // Smaller than its well, 184 by 23 in 200 by 36, so the well's rim stays visible around
        // it.
        sign.progressBar = Parts.Sprite(well, "level-bar", default, BarSize - new Vector2(16f, 13f), 1);
        sign.progressBar.FillDirection = FillDirection.Horizontal;
        sign.progressLabel = Parts.Figures(well, default, BarSize - new Vector2(20f, 8f), 20f, 2);
        sign.progressLabel.Color = Parts.Cream;
    }
}
