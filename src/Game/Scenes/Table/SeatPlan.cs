using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>
/// Where a seat and what belongs to it lie, in interface units. Nothing may cover what players have to read: the gallery's pages TablePlaces show it
/// all at once.
/// </summary>
internal sealed record SeatPlan
{
    public static readonly SeatPlan Own = new()
    {
        Ring = new(100f, 142f),
        Scale = 0.78f,
        Hand = new(207f, -133f),
        Pile = new(582f, -128f),
        Bet = new(-232f, -84f),
        Button = new(-225f, -138f),
        Secret = new(-350f, -50f),
        Played = new(-350f, -50f),
        Choice = new(207f, -133f),
        Callout = new(100f, 160f),
        Speech = new(52f, 82f),
        SpeechWidth = 270f,
    };

    private static readonly SeatPlan BesideTable = new()
    {
        Ring = new(-570f, 78f),
        Hand = new(74f, 40f),
        HandAngle = -16f,
        Pile = new(82f, -60f),
        Bet = new(-402f, 52f),
        Button = new(160f, -82f),
        Secret = new(-442f, 120f),
        Played = new(-457f, -46f),
        Choice = new(8f, -159f),
        Callout = new(20f, 128f),
        Speech = new(18f, 82f),
    };

    private static readonly SeatPlan FarSide = new()
    {
        Ring = new(-320f, 250f),
        Hand = new(-82f, -2f),
        HandAngle = 18f,
        Pile = new(-94f, -92f),
        // The sum beside a high pile stays below the instruction board.
        Bet = new(-150f, 164f),
        Button = new(137f, -3f),
        Secret = new(-212f, 174f),
        Played = new(-477f, 244f),
        Choice = new(-24f, -131f),
        Callout = new(-140f, 34f),
        // The speech bubble lies over the backs of the hole cards, away from the boards in the middle. It changes sides when the cards are open.
        Speech = new(-74f, -12f),
        SpeechBesideOpenHand = new(82f, 6f),
    };

    /// <summary>The opponents' seats clockwise, beginning beside the local player.</summary>
    public static readonly SeatPlan[] Others =
    [
        BesideTable, FarSide, FarSide.Mirrored,
        // Further out, the log would cover these cards.
        BesideTable.Mirrored with { Played = new(301f, -32f), Choice = new(-273f, -197f) },
    ];

    /// <summary>How far from the edge of the screen the player's own action cards lie: in the middle between hand and buttons.</summary>
    public static float OwnCardsX => Own.Ring.X + Own.Pile.X + (SpareWidth / 2f);

    /// <summary>How much wider the screen is than planned; 0 on narrow screens.</summary>
    public static float SpareWidth =>
        MathF.Max(0f, UiRoot.ScreenHeight * (World.Current.Machine.Screen.Aspect - ScaleToFitOnDifferentAspectRatios.DESIGN_ASPECT_RATIO));

    /// <summary>The middle of the hero's ring, from the middle of the table view; the local player's from the corner of the screen.</summary>
    public required Vector2 Ring { get; init; }

    /// <summary>The size of the ring against its drawing.</summary>
    public float Scale { get; init; } = 0.62f;

    /// <summary>Where the hole cards lie, as seen from the ring.</summary>
    public required Vector2 Hand { get; init; }

    /// <summary>How far the hole cards lean to the left, in degrees.</summary>
    public float HandAngle { get; init; }

    /// <summary>Where the action cards lie, as seen from the ring.</summary>
    public required Vector2 Pile { get; init; }

    /// <summary>Where the chips of the round lie, from the middle of the table view.</summary>
    public required Vector2 Bet { get; init; }

    /// <summary>
    /// Where the dealer's button lies when the seat deals, as seen from the ring: nearer to it than to any other. For the local player, from the middle of
    /// the table view: that seat stays in the corner of the screen, and the button on the table.
    /// </summary>
    public required Vector2 Button { get; init; }

    /// <summary>Where deployed secret cards lie, from the middle of the table view.</summary>
    public required Vector2 Secret { get; init; }

    /// <summary>Where the seat's card lies while it takes effect, from the middle of the table view.</summary>
    public required Vector2 Played { get; init; }

    /// <summary>Where cards lie from which the seat's player chooses, as seen from the ring.</summary>
    public required Vector2 Choice { get; init; }

    /// <summary>Where a word bursts out when the seat is struck, as seen from the ring.</summary>
    public required Vector2 Callout { get; init; }

    /// <summary>Where the tail of the speech bubble ends, as seen from the ring.</summary>
    public required Vector2 Speech { get; init; }

    /// <summary>Where the tail ends while the seat's cards lie open, if the bubble would cover them otherwise.</summary>
    public Vector2? SpeechBesideOpenHand { get; init; }

    /// <summary>The width of the longest line in the speech bubble.</summary>
    public float SpeechWidth { get; init; } = 124f;

    public bool IsOwn => this == Own;

    /// <summary>Whether the speech bubble lies to the right of its tail. Opponents' bubbles point away from the table.</summary>
    public bool SpeaksToRight => IsOwn || Ring.X > 0f;

    /// <summary>Where the hole cards lie while they are open: so far from the ring that it covers no rank and no suit.</summary>
    public Vector2 OpenHand => Hand + (Hand.X > 0f ? new Vector2(28f, 12f) : new(-6f, 12f));

    /// <summary>Whether the sum stands to the right of the chips: it stands on the side of the table's middle.</summary>
    public bool HasSumOnRight => Bet.X < 0f;

    /// <summary>The same seat on the other side of the table. Piles of cards grow to the right on both.</summary>
    private SeatPlan Mirrored => this with
    {
        Ring = Mirror(Ring),
        Hand = Mirror(Hand),
        HandAngle = -HandAngle,
        Pile = Mirror(Pile) - new Vector2(12f, 0f),
        Bet = Mirror(Bet),
        Button = Mirror(Button),
        Secret = Mirror(Secret),
        Played = Mirror(Played),
        Choice = Mirror(Choice),
        Callout = Mirror(Callout),
        Speech = Mirror(Speech),
        SpeechBesideOpenHand = SpeechBesideOpenHand is { } place ? Mirror(place) : null,
    };

    private static Vector2 Mirror(Vector2 place) => place * new Vector2(-1f, 1f);
}
