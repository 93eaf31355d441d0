using System.Collections;
using System.Globalization;
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

/// <summary>
/// The animation of the busy overlay: four cards in a square unfold one after the other, each from the edge of the one before, and then fold up again.
/// </summary>
public sealed class Throbbler : Component
{
    private const float PAUSE_BETWEEN_CARDS = 0.15f;
    private const float MOVE_TIME = 0.35f;

    /// <summary>How far two neighbouring cards overlap.</summary>
    public const float Overlap = 6f;

    private (AnchorSide Pivot, Vector3 Position, int Depth)[] homes = [];
    private string lastRandomCard = "";

    /// <summary>The cards of the busy animation, clockwise. Each card's pivot is the edge around which the next card unfolds.</summary>
    public IReadOnlyList<UiSprite> cards { get; set; } = [];

    protected override void OnCreate() => homes = cards.Select(static card => (card.Pivot, card.Object.LocalPosition, card.Depth)).ToArray();

    protected override void OnEnable()
    {
        for (var i = 0; i < cards.Count; i++) GoHome(i);
        StartRoutine(Play());
    }

    private IEnumerator Play()
    {
        var lead = 0;
        DrawCard();
        while (true)
        {
            for (var i = 0; i < cards.Count; i++) cards[i].Object.IsActive = i == lead;
            cards[lead].SpriteName = lastRandomCard;
            yield return Wait.Seconds(PAUSE_BETWEEN_CARDS);
            for (var i = 1; i < cards.Count; i++)
            {
                lead = Deal(lead);
                yield return Wait.Seconds(MOVE_TIME + PAUSE_BETWEEN_CARDS);
            }

            for (var i = 1; i < cards.Count; i++)
            {
                lead = Collect(lead);
                yield return Wait.Seconds(MOVE_TIME + PAUSE_BETWEEN_CARDS);
            }
        }
    }

    /// <summary>Unfolds the next card of the busy overlay's animation from the edge of the previous card. Returns the next card's index.</summary>
    private int Deal(int from)
    {
        var next = Next(from);
        var (card, last) = (cards[next], cards[from]);
        card.SpriteName = last.SpriteName;
        card.Object.IsActive = true;
        card.Pivot = last.Pivot;
        card.Object.Position = last.Object.Position;
        card.Flip = next < 2 ? Flip.None : Flip.Both;
        Turn(next, IsOdd(next) ? Vector3.UnitY : Vector3.UnitX, () => card.SpriteName = IsOdd(next) ? Card.BackSpriteName : DrawCard(), static () => { });
        return next;
    }

    /// <summary>Folds a card of the busy overlay's animation onto the next card. Returns the next card's index.</summary>
    private int Collect(int from)
    {
        var next = Next(from);
        var (card, under) = (cards[from], cards[next]);
        card.Depth = under.Depth + 1;
        Turn(from, IsOdd(from) ? Vector3.UnitX : Vector3.UnitY, () =>
        {
            card.SpriteName = DrawCard();
            card.Flip = under.Flip;
        }, () =>
        {
            under.SpriteName = card.SpriteName;
            card.Object.IsActive = false;
        });
        return next;
    }

    private void Turn(int index, Vector3 axis, Action onEdge, Action onComplete)
    {
        var card = cards[index];
        var edgeOn = Quaternion.CreateFromAxisAngle(axis, MathF.PI / 2f);
        MyTween.RotateTo(card, edgeOn, MOVE_TIME / 2f, coordinateSystem: MyTween.CoordinateSystem.Local, onComplete: () =>
        {
            onEdge();
            SwapPivot(card);
            MyTween.RotateTo(
                card, Quaternion.Identity, MOVE_TIME / 2f, coordinateSystem: MyTween.CoordinateSystem.Local, onComplete: () =>
                {
                    GoHome(index);
                    onComplete();
                });
        });
    }

    private void GoHome(int index)
    {
        cards[index].Pivot = homes[index].Pivot;
        cards[index].Depth = homes[index].Depth;
        cards[index].Object.LocalPosition = homes[index].Position;
        cards[index].Object.LocalRotation = Quaternion.Identity;
    }

    private static void SwapPivot(UiSprite card)
    {
        var (pivot, move) = card.Pivot switch
        {
            AnchorSide.Top => (AnchorSide.Bottom, new Vector3(0f, -Overlap, 0f)),
            AnchorSide.Bottom => (AnchorSide.Top, new Vector3(0f, Overlap, 0f)),
            AnchorSide.Left => (AnchorSide.Right, new Vector3(Overlap, 0f, 0f)),
            AnchorSide.Right => (AnchorSide.Left, new Vector3(-Overlap, 0f, 0f)),
            _ => (card.Pivot, Vector3.Zero),
        };
        card.Pivot = pivot;
        card.Object.LocalPosition += move;
    }

    private static bool IsOdd(int index) => index % 2 == 1;

    private int Next(int index) => (index + 1) % cards.Count;

    private string DrawCard() =>
        lastRandomCard = string.Create(CultureInfo.InvariantCulture, $"{World.Current.Random.Next(1, 5)}-{World.Current.Random.Next(2, 15)}");
}
