/*
 * Lays out sample labels on one board so that fonts, effects, markup, accented letters and ways of
 * fitting can be compared by eye. Build keeps the root in a field and then calls Place for each
 * label; Place reads that field, so the order matters. Place gives a label the common settings and
 * returns it, and Build then overrides single properties where a sample needs more.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the game's typefaces, markup, effects, and texts that are too long.</summary>
public sealed class Texts : Exhibit
{
    private static readonly Color32 Cream = Color32.Parse("FFF4D8");
    /// <summary>
    /// Null until the start of Build; Place needs it for the parent and the fonts.
    /// </summary>
    private UiRoot root = null!;

    protected override void Build(UiRoot root)
    {
        this.root = root;
        root.Object.Add<UiSprite>(board =>
        {
            board.Sprite = root.World.Resources.Atlas(GameAssets.MainAtlas)?.Find("panel-board");
            board.IsSliced = true;
            board.Size = new(1364, 768);
            board.Depth = -1;
        });
        Place(GameAssets.TitleFont, 114, "PLAY", -660, 320, new(300, 114));
        Place(GameAssets.TitleFont, 42, "LEAVE THE TABLE?", -360, 340, new(400, 42));
        Place(GameAssets.TitleFont, 27, "RAISE 800   POT 2,650", -360, 290, new(400, 27));
        var outline = Place(GameAssets.TitleFont, 50, "ALL IN", 40, 340, new(200, 50));
        (outline.Effect, outline.EffectDistance, outline.EffectColor) = (TextEffect.Outline, 3, Color32.Parse("2A1608"));
        var shadow = Place(GameAssets.TitleFont, 50, "WINNER", 40, 280, new(250, 50));
        (shadow.Effect, shadow.EffectDistance, shadow.EffectColor) = (TextEffect.Shadow, 4, Color32.Parse("66141A"));
        Place(GameAssets.TitleFont, 60, "2,000,000", 260, 335, new(300, 60)).Gradient = (Color32.Parse("F5CF78"), Color32.Parse("C4532A"));
        // The object's position is the middle of its room, here (580, 260), so the text turns
        // about that point and not about its left end.
        Place(GameAssets.TitleFont, 40, "TURNED", 480, 260, new(200, 40)).Object.LocalAngles = new(0, 0, 12);

        Place(GameAssets.BodyFont, 26, "Your 400 chips stay in the pot. AVATAR To Te We Yo", -660, 220, new(800, 26));
        Place(GameAssets.FigureFont, 24, "12,450", -660, 180, new(200, 24));
        Place(GameAssets.NameFont, 20, "MISS MAE ROSALINDA FINCH", -540, 180, new(400, 20));
        Place(GameAssets.BodyFont, 24, "ÀÉÎÕÜ ßçñøåæœ ¿Qué? «così» L’été, 50 € £ ½", -660, 140, new(800, 24));
        Place(GameAssets.TitleFont, 30, "ÀÉÎÕÜ ÇÑØÅÆŒ ¿QUÉ? «COSÌ» L’ÉTÉ 50 € £ ß", -660, 100, new(800, 30));

        const string Story = "You play [2ED6E6]Gatling Gun[-] on [E57C4A]Old Clem[-]: [CHIPS] stay, [b]bold words[/b], [sub]small print[/sub], [FFFFFF60]half seen[-], [unclosed";
        var story = Place(GameAssets.BodyFont, 26, Story, -660, 0, new(520, 120));
        (story.LineSpacing, story.Alignment) = (12, AnchorSide.TopLeft);
        var cut = Place(GameAssets.BodyFont, 24, "A long message that does not fit into the two lines it may have", -80, 20, new(300, 60));
        (cut.Fit, cut.MaxLines) = (TextFit.Ellipsis, 2);
        // The same word and size in rooms 300, 230 and 150 wide; Fit is not set, so the label's
        // default decides how it copes.
        Place(GameAssets.TitleFont, 42, "CONSTANTINOPLE", 260, 20, new(300, 42));
        Place(GameAssets.TitleFont, 42, "CONSTANTINOPLE", 260, -30, new(230, 42));
        Place(GameAssets.TitleFont, 42, "CONSTANTINOPLE", 260, -80, new(150, 42));
        Place(GameAssets.CardFont, 90, "4-143-131-07", 260, 130, new(400, 90));

        // Integer division puts two samples in a row: i = 5 has size 22 and goes to the right
        // column, x = -240, in the third row, y = -130 - 2 * 45 = -220.
        for (var i = 0; i < 8; i++) Place(GameAssets.BodyFont, 12 + i * 2, $"Size {12 + i * 2}: the quick brown fox", -660 + i % 2 * 420, -130 - i / 2 * 45, new(400, 30));
        var centred = Place(GameAssets.BodyFont, 26, "Three lines\nin the\nmiddle", 260, -230, new(300, 100));
        centred.Alignment = AnchorSide.Center;
    }

    /// <summary>
    /// Takes the left edge but the vertical middle of the room, and moves the object right by half
    /// the width: a room 300 wide at -660 has its middle at -510. Samples of different widths thus
    /// line up on the left.
    /// </summary>
    private UiLabel Place(string font, float size, string text, float left, float y, Vector2 room) =>
        new SceneObject("Text", root.Object) { LocalPosition = new(left + room.X / 2f, y, 0) }.Add<UiLabel>(label =>
        {
            label.Font = root.World.Resources.Font(font);
            label.FontSize = size;
            label.Size = room;
            label.Text = text;
            label.Color = Cream;
            label.Alignment = AnchorSide.Left;
        });
}
