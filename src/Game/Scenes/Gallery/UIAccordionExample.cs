/*
 * Builds two samples side by side: an accordion in a scrolling list, and a row of icons that react
 * to a click. Build makes the panels and the row, and BuildAccordion fills the list. Each entry of
 * Drawers becomes a header and a separate object with the rows, both put directly on the list. The
 * header's button and the drawer's component are collected as a pair, and the accordion receives
 * the pairs at the end.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a list whose headers open and close the rows below, and a row that moves the clicked icon to the middle.</summary>
public sealed class UIAccordionExample : Exhibit
{
    private const float RowHeight = 64f;

    private static readonly Vector2 Size = new(520f, 560f);
    /// <summary>
    /// The 13 rows of the second drawer need 13 * 64 = 832 units, more than the list's height of
    /// 560, so opening it gives something to scroll.
    /// </summary>
    private static readonly (string Header, int Rows)[] Drawers = [("Aces", 3), ("Everything", 13), ("Court cards", 4)];

    protected override void Build(UiRoot root)
    {
        Parts.Sprite(root.Object, "panel-wood", new(-260f, 0f), Size + new Vector2(60f));
        BuildAccordion(Parts.List(root.Object, new(-260f, 0f), Size, depth: 1));

        Parts.Sprite(root.Object, "panel-wood", new(360f, 0f), new(480f, 200f));
        var row = RowParts.Row(root.Object, new(360f, 0f), new(420f, 150f), 100f, 2);
        row.screenBase = row.Object.Add<ScreenBase>();
        foreach (var icon in (ReadOnlySpan<string>)["icon-chips", "icon-gold", "icon-heroes", "icon-shop", "icon-log", "icon-xp", "icon-settings"])
        {
            var picture = Parts.Sprite(root.Object, icon, default);
            picture.Object.Add<BoxCollider>(collider => collider.Fit(picture));
            picture.Object.Add<UICenterOnClickExtra>();
            row.gridExtension.AddToGrid(picture, addUiDragScrollView: true);
        }

        row.Show(centerOnCurrentViewing: false, null);
    }

    private static void BuildAccordion(UiScrollView list)
    {
        // Create the accordion last, as it needs all its parts.
        var info = new List<UIAccordion.UIAccordianInfo>();
        foreach (var (header, rows) in Drawers)
        {
            // Headers start at the list's upper edge, y = 280, and rows at 0 in their drawer;
            // nothing here spreads them out, as that is left to the accordion.
            var head = Element(list.Object, header, Size.Y / 2f);
            var (button, _) = Parts.Button(head, ButtonFace.Plain, header, new(0f, -RowHeight / 2f), new(Size.X - 40f, RowHeight - 6f), fontSize: 30f);
            button.Object.Add<UiDragScroll>();
            var drawer = Parts.At(list.Object, header + " Drawer");
            drawer.Add<UIAccordionElement>();
            drawer.Add<UiPanel>(static panel => (panel.Clip, panel.Width, panel.Depth) = (UiClip.Rect, Size.X, 2));
            for (var i = 1; i <= rows; i++)
            {
                var row = Element(drawer, $"{header} {i}", 0f);
                var plate = Parts.Sprite(row, "seat-plate-stack", new(0f, -RowHeight / 2f), new(Size.X - 80f, RowHeight - 8f));
                plate.Object.Add<BoxCollider>(collider => collider.Fit(plate));
                plate.Object.Add<UiDragScroll>();
                Parts.Label(plate.Object, row.Name, default, plate.Size);
            }

            info.Add(new(button, drawer.Add<UIAccordionDrawer>()));
        }

        list.Object.Add<UICenterOnChildExtra>();
        list.Object.Add<UIAccordion>(accordion => (accordion.accordionInfo, accordion.padding) = ([.. info], 4f));
    }

    /// <summary>
    /// An element's origin is its upper edge: the content hangs half a row lower, at -32. The sizeY
    /// of 64 is more than the height of the button (58) or plate (56), which leaves a gap between
    /// neighbours.
    /// </summary>
    private static SceneObject Element(SceneObject parent, string name, float y)
    {
        var element = Parts.At(parent, name, new(0f, y));
        element.Add<UIAccordionElement>(static element => element.sizeY = RowHeight);
        return element;
    }
}
