/*
 * Describes two kinds of cards, playing cards and action cards, on one common base. Build makes
 * what both need: the collider, a panel below for the glow, a panel above for the face, and the
 * burnt hole. It then calls the template's own function, which adds details to the upper panel and
 * stores them in the view. That function may extend or replace lists that Build has already
 * filled, so it has to run last.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;
using Faceoff.Engine.Ui.Materials;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>The templates for the views of all cards.</summary>
public static class CardTemplates
{
    /// <summary>The size of a card at scale 1, such as a community card.</summary>
    public static readonly Vector2 CardSize = new(100f, 140f);

    /// <summary>
    /// The glow reaches this far beyond each side of the element: around a card of 100 by 140 it
    /// measures 116 by 156. The material's step is half of it.
    /// </summary>
    private const float GlowWidth = 8f;

    public static Template Playing { get; } = new("Card", static root => Build<CardView>(root, static (view, overlay) =>
    {
        // The nail that marks a frozen card mustn't cover the rank, not even a 10.
        view.nail = Parts.Sprite(overlay, "", new(26f, 50f), new(34f, 34f), 5);
        // The nail has no sprite yet and stays hidden until the card is frozen.
        view.nail.Object.IsActive = false;

        // The scanned area is 4 units smaller than the card on each side, while the line, at 112,
        // sticks out of the card by 6 on both sides. The line is a child of the area, so it moves
        // and hides with it.
        var passed = Light(overlay, "Scan", CardSize - new Vector2(8f), 0.35f, 6);
        passed.FillDirection = FillDirection.Vertical;
        var line = Light(passed.Object, "Scan Line", new(CardSize.X + 12f, 6f), 0.9f, 7);
        view.scanCard.scanCard = passed;
        view.scanCard.scanLine = line.Object;
        view.particles = Sparks(overlay);

        (view.pageTurning, var sides) = PageTurningLook.Card(overlay, CardSize);
        // Keeps the window with the burnt hole that Build has put in the list, and adds those of
        // the turning page. Assigning the sides alone would lose the hole's window.
        view.windows = [.. view.windows, .. sides];
    }));

    public static Template Action { get; } = new("Action Card", static root => Build<ActionCardView>(root, static (view, overlay) =>
    {
        var details = Parts.At(overlay, "Front", default);
        view.frontDetails = details;
        view.picture = Parts.Sprite(details, "", new(-0.4f, 16f), new(80f, 92f), -1);
        view.picture.Atlas = overlay.World.Resources.Atlas(GameAssets.ActionCardsAtlas);
        // Replaces the list from Build, so the face has to be named again beside the picture.
        view.widgetsToDim = [view.faceSprite, view.picture];
        view.titleLabel = Parts.Title(details, "", new(-0.2f, -37.6f), new(88f, 25.5f), 16f, 3);
        (view.titleLabel.MaxLines, view.titleLabel.LineSpacing, view.titleLabel.SmallestSize) = (2, -3f, 14f);
        // The explanation gets a panel with a depth of its own instead of one within the card, and
        // stays outside Front, so hiding the front details doesn't hide it.
        view.explanation = TableParts.Panel(overlay, "Words", TableParts.Explanations);
        view.explanation.Object.Add<KeepsSize>();
        view.description = WordsPlate.Under(Parts.Label(view.explanation.Object, "", default, new(360f, 120f), 24f));
        view.description.LineSpacing = 5f;
        view.shotsLabel = Figure(details, new(-27.5f, 55f), 16f, Parts.Cream);
        view.secretIcon = Parts.Sprite(details, "card-secret", new(31f, -14f), new(30f), 4).Object;
        view.diceBadge = Parts.Sprite(details, "", new(36f, 56f), new(28f), 4);
        // The number is a child of the badge, so it disappears with it. The small offset is
        // relative to the badge's centre.
        view.diceLabel = Figure(view.diceBadge.Object, new(-2.4f, -2.8f), 14f, Parts.Oxblood);
    }));

    /// <summary>Adds a glow around an element that is highlighted.</summary>
    public static UiTexture Glow(SceneObject parent, Vector2 size) => Parts.At(parent, "Glow").Add<UiTexture>(glow =>
    {
        glow.Atlas = TableParts.Atlas(parent);
        (glow.SpriteName, glow.IsSliced, glow.Size, glow.Depth) = ("glow", true, size + new Vector2(2f * GlowWidth), -1);
        glow.Material = new GlowMaterial { StepWidth = GlowWidth / 2f };
    });

    /// <summary>
    /// The order matters: the view's fields are set before addDetails runs, because both templates
    /// read them there, the playing card its windows and the action card its face.
    /// </summary>
    private static void Build<T>(SceneObject root, Action<T, SceneObject> addDetails)
        where T : CardViewBase, new()
    {
        root.Add<PoolObject>();
        root.Add<BoxCollider>(static collider => collider.Size = new(CardSize, 0f));
        // This panel keeps the default depth and the other gets 1, so the glow lies behind the
        // face and only its border shows around the card.
        var under = Parts.At(root, "Underlay", default).Add<UiPanel>();
        var over = Parts.At(root, "Overlay", default).Add<UiPanel>(static panel => panel.Depth = 1);
        root.Add<T>(view =>
        {
            (view.underlayPanel, view.overlayPanel) = (under, over);
            view.glow = Glow(under.Object, CardSize);
            view.glow.Object.IsActive = false;
            view.faceSprite = Parts.Sprite(over.Object, "cardBg", Vector2.Zero, CardSize);
            view.widgetsToDim = [view.faceSprite];
            var scorched = Window(over.Object, "Hole", 0);
            // The window is 96 by 132, slightly smaller than the card, so that a hole near the
            // edge doesn't draw its rim outside the card. The rim's picture is one surface that
            // all cards share.
            scorched.Size = CardSize - new Vector2(4f, 8f);
            view.bulletHole = Parts.At(scorched.Object, "Rim", default).Add<UiTexture>(static rim => rim.Texture = BurntHole.Rim);
            view.windows = [scorched];
            addDetails(view, over.Object);
        });
    }

    /// <summary>Adds a panel that clips its content to a rectangle.</summary>
    private static UiPanel Window(SceneObject overlay, string name, int depth) =>
        Parts.At(overlay, name, default).Add<UiPanel>(panel => (panel.Clip, panel.Depth) = (UiClip.Rect, depth));

    private static UiTexture Light(SceneObject parent, string name, Vector2 size, float alpha, int depth) =>
        Parts.At(parent, name, default).Add<UiTexture>(light =>
        {
            light.Texture = Surface.White;
            (light.Size, light.Depth, light.Color) = (size, depth, Color32.Parse("8FD08A").WithAlpha(alpha));
        });

    /// <summary>
    /// The area of the sparks is the whole card, and their depth, 8, puts them above the scan line
    /// at 7. Without the atlas, they have no sprite.
    /// </summary>
    private static UiParticles Sparks(SceneObject overlay) => Parts.At(overlay, "Sparks", default).Add<UiParticles>(sparks =>
    {
        sparks.Sprite = overlay.World.Resources.Atlas(GameAssets.MainAtlas)?.Find("spark");
        (sparks.Size, sparks.Depth) = (CardSize, 8);
        (sparks.Rate, sparks.Duration, sparks.Growth) = (40f, 0.6f, new(12f, 2f));
        sparks.Colors = [Parts.Cream, Color32.Parse("8FD08A")];
    });

    /// <summary>
    /// The box is just 20 by 18 units, so a number that is too wide is shrunk rather than cut or
    /// wrapped.
    /// </summary>
    private static UiLabel Figure(SceneObject parent, Vector2 place, float fontSize, Color32 color)
    {
        var label = Parts.Figures(parent, place, new(20f, 18f), fontSize, 6);
        (label.Color, label.Fit) = (color, TextFit.Shrink);
        return label;
    }
}
