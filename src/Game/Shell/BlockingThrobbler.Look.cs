/*
 * Builds the overlay that covers the screen while the game is busy, with its cards, message, table
 * name, cancel button and player slots. Everything is created at once, but the cancel button and
 * the slots start switched off. PlaceOfSlot and Ring need nothing from Build, so other code can
 * use them alone.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>Builds the busy overlay: four animated playing cards above a message.</summary>
internal sealed class BlockingThrobblerLook : Prefab
{
    public const string TableName = "Table Name";

    private const int MostSeats = 5;

    private static readonly Vector2 Card = new(100f, 140f);

    public override string Path => BlockingThrobbler.TemplatePath;

    protected override void Build(SceneObject root)
    {
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        root.Add<UiPanel>(static panel => panel.Depth = BlockingThrobbler.Depth);
        var cover = DialogParts.Cover(root, 0.93f);
        var scenery = Parts.At(cover, "Scenery");
        Parts.Sprite(scenery, "menu/lamplight", new(0f, 40f), new(560f), -1);
        Parts.Sprite(scenery, "panel-board", new(0f, -196f), new(620f, 140f), 1);
        var words = Parts.Label(cover, "", new(0f, -194f), new(560f, 104f));
        (words.LineSpacing, words.Color) = (12f, Parts.Cream);
        var table = Parts.Title(Parts.At(cover, TableName, new(0f, 344f)), "", default, new(900f, 50f));
        table.Color = Parts.Brass;
        var cancel = Parts.Button(
            cover, ButtonFace.No, "button.cancel", new(0f, -318f), new(260f, 84f), static () => MultiplayerManager.Instance.GiveUpSeat());
        (cancel.Button.KeyRole, cancel.Button.Object.IsActive) = (ButtonFace.No.KeyRole, false);
        // Creates the largest number of slots in advance. PlaceOfSlot later centres as many as are
        // needed: for 3 seats, the offsets are -1, 0 and 1 slot widths plus gaps.
        for (var i = 0; i < MostSeats; i++) new WaitingForPlayerSlotLook().Build(cover).Object.IsActive = false;
        cover.Add<Throbbler>(throbbler => throbbler.cards = Ring(scenery));
        DialogParts.FadeIn(cover, 0.25f, 0.25f);
    }

    /// <summary>Returns a seat's position in the row that shows who has joined the table.</summary>
    internal static Vector3 PlaceOfSlot(int index, int seats) => new((index - ((seats - 1) / 2f)) * (WaitingForPlayerSlotLook.Size.X + 10f), 268f, 0f);

    /// <summary>Creates the busy overlay's four cards, clockwise. Each is hinged at the edge that it shares with the next.</summary>
    internal static UiSprite[] Ring(SceneObject on)
    {
        // Half the distance between neighbouring cards' centres. An overlap of 10 would give (45,
        // 65): centres 90 apart for cards 100 wide.
        var step = (Card - new Vector2(Throbbler.Overlap)) / 2f;
        return
        [
            Place(new(-step.X, step.Y), AnchorSide.Right), Place(step, AnchorSide.Bottom),
            Place(new(step.X, -step.Y), AnchorSide.Left), Place(-step, AnchorSide.Top),
        ];

        UiSprite Place(Vector2 middle, AnchorSide edge)
        {
            // A sprite is placed by its pivot, so the position moves to the hinged edge. For
            // Right, that is +50 in x, and the card itself stays centred on its middle.
            var card = Parts.Sprite(on, Holdem.Card.BackSpriteName, middle + new Vector2(0f, 40f) + (edge.Fraction() - new Vector2(0.5f)) * Card, Card);
            card.Pivot = edge;
            return card;
        }
    }
}
