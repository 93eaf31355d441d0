using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Animation;

/// <summary>
/// The strip of ten numbers that run across a card from left to right while its dice roll. Each number is largest in the middle, where the result stops.
/// </summary>
public sealed class DiceStrip : PoolObject
{
    private const int NumSpinnerNumbers = 10;
    private const float SpaceBetweenNumbers = 16f;
    private const float SpaceBetweenNumbersTotal = NumSpinnerNumbers * SpaceBetweenNumbers;
    private const float ScaleForNumberWhenNotFocused = 0.3f;
    private const float ScaleForNumberWhenFocused = 0.5f;
    private const float FocusWidth = 10f;
    private const float FontSize = 56f;
    private const float PitchVariation = 0.1f;

    private static readonly Vector2 Size = new(138f, 46f);
    private static readonly Vector2 WindowSize = new(114f, 40f);
    private static readonly Color32 NumberColourUnderDiceRequirement = new(212, 65, 65);
    private static readonly Color32 NumberColourAboveDiceRequirement = new(181, 255, 94);

    /// <summary>The blurred copies behind a dice number that moves fast: their distance from it, and their opacity.</summary>
    private static readonly (float Distance, float Alpha)[] Traces = [(4f, 0.14f), (2f, 0.26f)];

    private UiPanel panel = null!;
    private UiPanel window = null!;
    private UiSprite ground = null!;

    /// <summary>Each dice number's labels: its blurred copies, then the number itself.</summary>
    private UiLabel[][] numbers = [];

    /// <summary>How far the dice numbers have moved since the roll began.</summary>
    private float run;

    public static Template Template { get; } = new("Dice Strip", static root => root.Add<DiceStrip>(static strip => strip.Build()));

    /// <summary>Prepares the strip of dice numbers for a card: background, depth and colours.</summary>
    /// <param name="card">The card. Its rarity decides on the background. Dice numbers with which its roll fails are red.</param>
    /// <param name="depth">The depth of the card's highest panel.</param>
    public void Lay(ActionCard card, int depth)
    {
        ground.SpriteName = card.Rarity.ToString().ToLowerInvariant() + "CardNumbersBg";
        (panel.Depth, window.Depth) = (depth + 1, depth + 2);
        var least = card.MinDiceValueToActivate;
        for (var i = 0; i < numbers.Length; i++)
        {
            foreach (var label in numbers[i]) label.Color = i + 1 < least ? NumberColourUnderDiceRequirement : NumberColourAboveDiceRequirement;
        }

        run = 0f;
        MoveSpinNumbersBy(0f, isFast: false);
    }

    /// <summary>Returns how far the strip of dice numbers has to move until a certain number is in the middle.</summary>
    /// <param name="index">The index of the dice number: the number minus 1.</param>
    /// <param name="atLeast">The least distance to move; the strip of numbers repeats as often as needed.</param>
    public float DistanceTo(int index, float atLeast)
    {
        var distance = -PlaceOf(index);
        while (distance < atLeast) distance += SpaceBetweenNumbersTotal;
        return distance;
    }

    /// <summary>Moves the strip of dice numbers. Each number that passes the middle makes a sound.</summary>
    public void MoveSpinNumbersBy(float distance, bool isFast)
    {
        var passed = MathF.Floor(run / SpaceBetweenNumbers);
        run += distance;
        var hop = 0f;
        if (MathF.Floor(run / SpaceBetweenNumbers) > passed)
        {
            SimpleSoundManager.Play(CommonSounds.ROLL)?.SetRandomPitch(PitchVariation);
            hop = 1f;
        }

        for (var i = 0; i < numbers.Length; i++)
        {
            var x = PlaceOf(i);
            var focus = MathF.Max(0f, 1f - (MathF.Abs(x) / FocusWidth));
            var scale = new Vector3(float.Lerp(ScaleForNumberWhenNotFocused, ScaleForNumberWhenFocused, focus));
            for (var part = 0; part < numbers[i].Length; part++)
            {
                var (behind, alpha) = part < Traces.Length ? (Traces[part].Distance, isFast ? Traces[part].Alpha : 0f) : (0f, 1f);
                var label = numbers[i][part];
                (label.Object.LocalPosition, label.Object.LocalScale, label.Alpha) = (new(x - behind, hop, 0f), scale, alpha);
            }
        }
    }

    private float PlaceOf(int index)
    {
        var place = (((index + 1) * SpaceBetweenNumbers) + run) % SpaceBetweenNumbersTotal;
        return place > SpaceBetweenNumbersTotal / 2f ? place - SpaceBetweenNumbersTotal : place;
    }

    private void Build()
    {
        panel = Object.Add<UiPanel>();
        ground = Parts.Sprite(Object, "commonCardNumbersBg", default, Size);
        window = TableParts.Panel(Object, "Window", 0);
        (window.Size, window.Clip) = (WindowSize, UiClip.Rect);
        numbers = [.. Enumerable.Range(1, NumSpinnerNumbers).Select(number => Enumerable.Range(0, Traces.Length + 1)
            .Select(part => Parts.Title(window.Object, number.ToString(GameCulture.Numbers), default, new(80f, 64f), FontSize, part)).ToArray())];
    }
}
