using System.Numerics;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Where a seat and what belongs to it lie, in interface units.</summary>
/// <param name="Ring">The middle of the hero's ring, from the middle of the table view; the own seat's from the corner of the screen.</param>
/// <param name="Scale">The size of the ring against its drawing.</param>
/// <param name="Hand">Where the hole cards lie, as seen from the ring.</param>
/// <param name="HandAngle">How far they lean to the left.</param>
/// <param name="Pile">Where the action cards lie, as seen from the ring.</param>
/// <param name="Bet">Where the chips of the round lie, from the middle of the table view.</param>
/// <param name="Button">Where the dealer's button lies when the seat deals, from there as well.</param>
/// <param name="Secret">Where the secret cards lie that have been laid down, from there as well.</param>
/// <param name="Speech">Where the tail of the speech bubble ends, as seen from the ring.</param>
/// <param name="SpeechWidth">The longest line that has room in it.</param>
internal sealed record SeatPlan(
    Vector2 Ring, float Scale, Vector2 Hand, float HandAngle, Vector2 Pile, Vector2 Bet, Vector2 Button, Vector2 Secret, Vector2 Speech, float SpeechWidth)
{
    public static readonly SeatPlan Own = new(
        new(100f, 142f), 0.78f, new(207f, -133f), 0f, new(582f, -128f), new(-232f, -84f), new(-362f, -46f), new(-300f, -118f), new(52f, 82f), 270f);

    /// <summary>The others clockwise, beginning beside the local player.</summary>
    public static readonly SeatPlan[] Others =
    [
        new(new(-570f, 78f), 0.62f, new(74f, 40f), -16f, new(82f, -60f), new(-402f, 52f), new(-374f, -12f), new(-442f, 120f), new(18f, 82f), 124f),
        new(new(-320f, 250f), 0.62f, new(-82f, -2f), 18f, new(-94f, -92f), new(-164f, 176f), new(-212f, 238f), new(-60f, 180f), new(118f, 0f), 124f),
        new(new(320f, 250f), 0.62f, new(82f, -2f), -18f, new(82f, -92f), new(164f, 176f), new(212f, 238f), new(60f, 180f), new(-118f, 0f), 124f),
        new(new(570f, 78f), 0.62f, new(-74f, 40f), 16f, new(-94f, -60f), new(402f, 52f), new(374f, -12f), new(442f, 120f), new(-18f, 82f), 124f),
    ];

    public bool IsOwn => this == Own;

    /// <summary>Those at the far side speak towards the middle, those beside the table away from it: so they cover nobody else.</summary>
    public bool SpeaksToRight => IsOwn || (Ring.Y > 200f) == (Ring.X < 0f);

    /// <summary>Where the hole cards lie while they are open: so far from the ring that it covers no rank and no suit.</summary>
    public Vector2 OpenHand => Hand + (Hand.X > 0f ? new Vector2(28f, 12f) : new(-6f, 12f));

    /// <summary>Where cards lie from which the seat's player chooses: as far as possible beside the board.</summary>
    public Vector2 Choice => IsOwn ? Hand : MathF.Sign(Ring.X) * (Ring.Y > 200f ? new Vector2(85f, 0f) : new(-240f, 0f)) - new Vector2(0f, 105f);

    /// <summary>The sum stands on that side of the chips which is nearer to the middle of the table.</summary>
    public bool HasSumOnRight => Bet.X < 0f;
}
