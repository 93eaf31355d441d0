using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Builds parts for the table, and defines the depths of its panels.</summary>
internal static class TableParts
{
    // The depths of the table's panels, from the lowest up. Z positions don't count here: whatever moves over other things needs a panel with a higher depth.
    // In a group of cards, each card has the next higher depth.
    public const int Room = -100;
    public const int Felt = -50;

    /// <summary>The depth of burnt or wet spots on the table: behind cards, chips and sums.</summary>
    public const int Blasts = -10;
    public const int CommunityCards = 0;
    public const int Chips = 8;
    public const int OthersHands = 10;
    public const int Seats = 20;
    public const int Hand = 50;
    public const int ActionCards = 60;
    public const int Betting = 75;
    public const int Beam = 80;
    public const int Bubbles = 85;

    /// <summary>The depth of a hero who uses an ability in front of the table.</summary>
    public const int Stage = 270;

    /// <summary>The depth of the cards from which a player chooses.</summary>
    public const int Choice = 280;

    /// <summary>The depth of the mechanical arm, which serves drinks and hits heroes: behind the instruction banner.</summary>
    public const int Arm = 285;

    /// <summary>The depth of the instruction banner: behind played cards and props.</summary>
    public const int Instructions = 290;

    /// <summary>The depth of a card that is being played.</summary>
    public const int PlayedCard = 300;

    public const int PropShadows = 320;

    /// <summary>The depth of the props of cards and abilities, such as gloves, guns and bottles.</summary>
    public const int Props = 340;

    /// <summary>The depth of what the mechanical arm holds.</summary>
    public const int Held = 350;

    /// <summary>The depth of the mechanical arm's fingers.</summary>
    public const int Fingers = 360;

    /// <summary>The depth of flames, sparks and callout texts.</summary>
    public const int Effects = 370;

    /// <summary>The depth of the explanations of cards, and of the buttons beside them. Dialogs have depths from 1000 up.</summary>
    public const int Explanations = 400;

    public static UiPanel Panel(SceneObject parent, string name, int depth, Vector2 place = default) =>
        Parts.At(parent, name, place).Add<UiPanel>(panel => panel.Depth = depth);

    /// <summary>Adds a panel for texts. Its animations keep the normal speed, even while the bots at the table play faster.</summary>
    public static UiPanel Sign(SceneObject parent, string name, int depth, Vector2 place = default)
    {
        var sign = Panel(parent, name, depth, place);
        sign.Object.Clock = parent.World.Clock;
        return sign;
    }

    /// <summary>Adds a parent for cards that a player looks at or chooses from, in front of the blurred table.</summary>
    public static SceneObject Before(SceneObject middle, string name)
    {
        var holder = Panel(middle, name, Choice).Object;
        holder.Layer = Layer.UI;
        return holder;
    }

    public static UiSprite DealersButton(SceneObject place) =>
        Parts.Sprite(Panel(place, "Dealer's Button", Chips - 2).Object, "chip-dealer", default, new(50f));

    public static Atlas Atlas(SceneObject at) => at.World.Resources.Atlas(GameAssets.MainAtlas)!;

    public static UiTexture Block(SceneObject parent, string name, Vector2 size, Color32 color, int depth) =>
        Parts.At(parent, name, default).Add<UiTexture>(block =>
        {
            block.Texture = Surface.White;
            (block.Size, block.Color, block.Depth) = (size, color, depth);
        });
}
