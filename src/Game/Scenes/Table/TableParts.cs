using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Pieces that several things at the table are built from, and which of them covers which.</summary>
internal static class TableParts
{
    // The depths of the panels at the table, from the lowest up. Each card takes a further one. Only these depths decide what covers what, never z: all
    // that moves by itself (a prop, a glove, what it holds) has a panel of its own.
    public const int Room = -100;
    public const int Felt = -50;

    /// <summary>What burns or is spilt on the felt: under cards, chips and sums.</summary>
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

    /// <summary>A hero who performs before the table.</summary>
    public const int Stage = 270;

    /// <summary>The cards from which a player chooses, perhaps while a hero performs.</summary>
    public const int Choice = 280;

    /// <summary>The bars of the mechanical arm. They are long, and would hide the instruction.</summary>
    public const int Arm = 285;

    /// <summary>What the player is asked to do. Cards, hands and what they hold pass before it.</summary>
    public const int Instructions = 290;

    /// <summary>A card that is being played.</summary>
    public const int PlayedCard = 300;

    public const int PropShadows = 320;

    /// <summary>Gloves, guns, bottles: what cards and abilities bring to the table.</summary>
    public const int Props = 340;

    /// <summary>What a glove holds.</summary>
    public const int Held = 350;

    /// <summary>The fingers of the glove, round what it holds.</summary>
    public const int Fingers = 360;

    /// <summary>Flames, sparks, bangs.</summary>
    public const int Effects = 370;

    /// <summary>The explanations of cards, and the buttons beside them. Dialogs begin at 1000.</summary>
    public const int Explanations = 400;

    public static UiPanel Panel(SceneObject parent, string name, int depth, Vector2 place = default) =>
        Parts.At(parent, name, place).Add<UiPanel>(panel => panel.Depth = depth);

    /// <summary>A panel with something to read on it. It runs on the player's clock, however fast the table's is.</summary>
    public static UiPanel Sign(SceneObject parent, string name, int depth, Vector2 place = default)
    {
        var sign = Panel(parent, name, depth, place);
        sign.Object.Clock = parent.World.Clock;
        return sign;
    }

    /// <summary>Adds a holder for cards that a player looks at or chooses from, in front of the blurred table.</summary>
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
