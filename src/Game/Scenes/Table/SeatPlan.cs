using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>
/// The positions of a seat and all that belongs to it, in interface units. After a change, look at the pages of the developers'
/// gallery whose names begin with "TablePlaces": nothing may cover what players have to read.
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
        // If the bet lay further up, the instruction banner could cover its sum.
        Bet = new(-150f, 164f),
        Button = new(137f, -3f),
        Secret = new(-212f, 174f),
        Played = new(-477f, 244f),
        Choice = new(-24f, -131f),
        Callout = new(-140f, 34f),
        // The speech bubble covers the hole cards while they lie face down. When they lie face up, it moves to the other side of the hero.
        Speech = new(-74f, -12f),
        SpeechBesideOpenHand = new(82f, 6f),
    };

    /// <summary>The opponents' seats, clockwise from the local player.</summary>
    public static readonly SeatPlan[] Others =
    [
        BesideTable, FarSide, FarSide.Mirrored,
        // The seat on the right. Its cards keep away from the edge, where the log would cover them.
        BesideTable.Mirrored with { Played = new(301f, -32f), Choice = new(-273f, -197f) },
    ];

    /// <summary>The distance of the local player's action cards from the left edge of the screen: halfway between hole cards and buttons.</summary>
    public static float OwnCardsX => Own.Ring.X + Own.Pile.X + (SpareWidth / 2f);

    /// <summary>How much wider the screen is than the layout of the seats; 0 on narrow screens.</summary>
    public static float SpareWidth =>
        MathF.Max(0f, UiRoot.ScreenHeight * (World.Current.Machine.Screen.Aspect - ScaleToFitOnDifferentAspectRatios.DESIGN_ASPECT_RATIO));

    /// <summary>
    /// The centre of the ring around the hero, relative to the middle of the table; for the local player, to the lower left corner of the screen.
    /// </summary>
    public required Vector2 Ring { get; init; }

    /// <summary>The scale of the ring around the hero.</summary>
    public float Scale { get; init; } = 0.62f;

    /// <summary>The position of the hole cards, relative to the ring around the hero.</summary>
    public required Vector2 Hand { get; init; }

    /// <summary>The angle of the hole cards, counterclockwise, in degrees.</summary>
    public float HandAngle { get; init; }

    /// <summary>The position of the action cards, relative to the ring around the hero.</summary>
    public required Vector2 Pile { get; init; }

    /// <summary>The position of the seat's bet, relative to the middle of the table.</summary>
    public required Vector2 Bet { get; init; }

    /// <summary>
    /// The position of the dealer button when the seat has it, measured from the ring around the hero. For the local player, it is measured from the middle of
    /// the table.
    /// </summary>
    public required Vector2 Button { get; init; }

    /// <summary>The position of deployed secret cards, relative to the middle of the table.</summary>
    public required Vector2 Secret { get; init; }

    /// <summary>The position of the seat's action card while it takes effect, relative to the middle of the table.</summary>
    public required Vector2 Played { get; init; }

    /// <summary>The position of cards from which the seat's player chooses, relative to the ring around the hero.</summary>
    public required Vector2 Choice { get; init; }

    /// <summary>The position of callout texts such as "BANG!", relative to the ring around the hero.</summary>
    public required Vector2 Callout { get; init; }

    /// <summary>The position of the speech bubble's tail, relative to the ring around the hero.</summary>
    public required Vector2 Speech { get; init; }

    /// <summary>The position of the bubble's tail while the hole cards lie face up; null if it stays the same.</summary>
    public Vector2? SpeechBesideOpenHand { get; init; }

    /// <summary>The greatest width of a line in the speech bubble.</summary>
    public float SpeechWidth { get; init; } = 124f;

    public bool IsOwn => this == Own;

    /// <summary>Whether the speech bubble is to the right of its tail.</summary>
    public bool SpeaksToRight => IsOwn || Ring.X > 0f;

    /// <summary>The position of the hole cards while they lie face up, where the ring covers no rank and no suit.</summary>
    public Vector2 OpenHand => Hand + (Hand.X > 0f ? new Vector2(28f, 12f) : new(-6f, 12f));

    /// <summary>Whether the bet's sum is shown to the right of the chips, towards the middle of the table.</summary>
    public bool HasSumOnRight => Bet.X < 0f;

    /// <summary>The same seat on the other side of the table.</summary>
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
