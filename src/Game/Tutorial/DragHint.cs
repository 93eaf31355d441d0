using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Tutorial;

/// <summary>Arrows that move up over a card, to show that the player has to drag the card up. They are hidden while the card is dragged.</summary>
internal sealed class DragHint : Component
{
    private const int Count = 3;
    private const float Step = 20f;
    private const float StepsPerSecond = 1.6f;
    private const float Scale = 0.55f;

    private readonly UiSprite[] arrows = new UiSprite[Count];
    private CardViewBase card = null!;

    /// <param name="card">The card to drag.</param>
    /// <param name="depth">The depth of the arrows.</param>
    public static SceneObject Over(CardViewBase card, int depth)
    {
        var place = TableParts.Panel(card.Object, "Drag Up", depth, new(0f, (CardTemplates.CardSize.Y / 2f) + Step)).Object;
        place.Add<DragHint>(hint => hint.card = card);
        return place;
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < Count; i++)
        {
            arrows[i] = Parts.Sprite(Object, "hint-up", default);
            arrows[i].Object.LocalScale = new(Scale);
        }
    }

    protected override void OnUpdate()
    {
        var climbed = (float)(Clock.Time * StepsPerSecond % 1d);
        for (var i = 0; i < Count; i++)
        {
            var height = i + climbed;
            arrows[i].Object.LocalPosition = new(0f, height * Step, 0f);
            // The arrows fade in at the lower end and out at the upper one.
            arrows[i].Alpha = card.isDragging ? 0f : Math.Min(1f, Math.Min(height, Count - height));
        }
    }
}
