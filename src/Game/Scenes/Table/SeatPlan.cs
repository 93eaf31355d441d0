using System.Numerics;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>Where a seat and what belongs to it lie, in interface units from the middle of the table view; the own seat's from its corner.</summary>
/// <param name="Ring">The middle of the hero's ring.</param>
/// <param name="Scale">The size of the ring against its drawing.</param>
/// <param name="Hand">Where the hole cards lie, as seen from the ring.</param>
/// <param name="HandAngle">How far they lean to the left.</param>
/// <param name="Bet">Where the chips of the round lie, as seen from the ring.</param>
/// <param name="Button">Where the dealer's button lies when the seat deals, as seen from the ring.</param>
/// <param name="Pile">Where the action cards lie, as seen from the ring.</param>
/// <param name="Secret">Where the secret cards lie that have been laid down, as seen from the ring.</param>
internal sealed record SeatPlan(
    Vector2 Ring, float Scale, Vector2 Hand, float HandAngle, Vector2 Bet, Vector2 Button, Vector2 Pile, Vector2 Secret)
{
    /// <summary>The local player's seat, from the lower left corner of the screen.</summary>
    public static readonly SeatPlan Own = new(
        new(100f, 142f), 0.78f, new(207f, -138f), 0f, new(402f, 166f), new(282f, 178f), new(582f, -128f), new(330f, 88f));

    /// <summary>The others clockwise, beginning beside the local player.</summary>
    public static readonly SeatPlan[] Others =
    [
        new(new(-570f, 78f), 0.62f, new(74f, 40f), -16f, new(150f, -26f), new(196f, -90f), new(82f, -60f), new(128f, 42f)),
        new(new(-320f, 256f), 0.62f, new(-72f, -16f), 18f, new(118f, -82f), new(84f, -112f), new(-82f, -92f), new(174f, -72f)),
        new(new(320f, 256f), 0.62f, new(72f, -16f), -18f, new(-118f, -82f), new(-84f, -112f), new(82f, -92f), new(-174f, -72f)),
        new(new(570f, 78f), 0.62f, new(-74f, 40f), 16f, new(-150f, -26f), new(-196f, -90f), new(-82f, -60f), new(-128f, 42f)),
    ];

    public bool IsOwn => this == Own;

    /// <summary>The sum stands on that side of the chips which is nearer to the middle of the table.</summary>
    public bool HasSumOnRight => Bet.X > 0f;
}
