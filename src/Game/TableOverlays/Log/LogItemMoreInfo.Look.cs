/*
 * Builds the note beside the log as three alternative layouts, for plain text, a card and an
 * ability, centred on one shared object. `Fill` makes each background with `Note` and each
 * target's portrait with `Opponent`, and stores the parts in `LogItemMoreInfo`, which later shows
 * one layout at a time.
 */
using System.Numerics;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableOverlays;

internal sealed class LogItemMoreInfoLook : Look<LogItemMoreInfo>
{
    public const float TextWidth = Width - 32f;
    /// <summary>
    /// Text beside a portrait narrows to 216 - 50 = 166 and moves 25 to the right, so its right
    /// edge stays at 108.
    /// </summary>
    public const float OpponentWidth = 50f;

    /// <summary>The distance from the log's edge to the middle of the note on a log entry.</summary>
    public static float FromLog => 15f + (Size * Width / 2f);

    /// <summary>The scale of the note that explains a log entry. It makes up for the shrinking of the log on narrow screens.</summary>
    private static float Size => ActionsLogViewLook.Size;

    private const int Depth = TableParts.Bubbles + 1;
    private const float Width = 248f;
    private const float CardScale = 1.47f;

    protected override void Fill(LogItemMoreInfo info, SceneObject ground)
    {
        info.note = TableParts.Panel(ground, "", Depth).Object;
        // Multiplies with the log's own scale: for a screen factor of 0.64, 1.25 * 1.25 = 1 /
        // 0.64.
        info.note.LocalScale = new(Size);
        info.textOnly = Note(info, 110f);
        info.textOnlyLabel = Parts.Label(info.textOnly, "", new(0f, 4f), new(Width - 36f, 82f), 20f);

        info.withActionCard = Note(info, 308f);
        info.actionCardView = CardTemplates.Action.Clone(info.withActionCard).Require<ActionCardView>();
        (info.actionCardView.Object.LocalPosition, info.actionCardView.Object.LocalScale) = (new(0f, 34f, 0f), new(CardScale));
        info.actionCardView.SetDepth(Depth + 1);
        info.actionCardOpponent = Opponent(info.withActionCard, new(39f - (Width / 2f), -108f));
        info.withActionCardLabel = Parts.Label(info.withActionCard, "", new(0f, -108f), new(TextWidth, 62f), 20f);

        info.withAbility = Note(info, 250f);
        info.withAbilityLabel = Parts.Label(info.withAbility, "", new(0f, 82f), new(TextWidth, 66f), 20f);
        // Not plain, unlike the other labels, because `ShowAbility` puts highlight colours into
        // this text.
        info.withAbilityDescription = Parts.Label(info.withAbility, "", new(0f, -34f), new(Width - 36f, 150f), 20f);
        info.abilityOpponent = Opponent(info.withAbility, new(39f - (Width / 2f), 82f));
        // Players' names may look like markup.
        info.textOnlyLabel.IsPlain = info.withActionCardLabel.IsPlain = info.withAbilityLabel.IsPlain = true;
        // Belongs to the note, not to a layout, so the tip stays level with the entry when
        // `OnLateUpdate` raises a layout.
        Parts.Sprite(info.note, "log-note-tip", new((Width / 2f) + 8f, 0f), depth: 3);
    }

    private static SceneObject Note(LogItemMoreInfo info, float height)
    {
        // `OnLateUpdate` reads the height from the sprite on the returned object to keep the
        // layout above `lowestEdge`.
        var note = Parts.Sprite(info.note, "log-note", default, new(Width, height));
        Parts.Clickable(note, info.OnClick);
        return note.Object;
    }

    private static HeroPortrait Opponent(SceneObject note, Vector2 place)
    {
        var ring = TableParts.Panel(note, "", Depth + 2, place).Object;
        ring.LocalScale = new(0.32f);
        var ground = Parts.Sprite(ring, "seat-ground", default, depth: -2);
        Parts.Sprite(ring, "seat-ring", default, depth: -1);
        // Sits on the ring's own object, so that deactivating the portrait hides the ring and
        // ground too.
        return ring.Add<HeroPortrait>(portrait => (portrait.ground, portrait.IsInRing) = (ground, true));
    }
}
