using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <content>Splits sums into chips, and chips into stacks.</content>
public sealed partial class ChipPlacer
{
    private const float FallHeight = 69f;
    private const float FallTime = 0.25f;
    private const float TimePerChip = 0.1f;

    /// <summary>The most seconds between the first and the last chip that fall onto a stack. The poker hand waits for these chips.</summary>
    private const float TimePerStack = 0.4f;
    private const float MAX_CHIP_X_OFFSET = 2f;
    private const int ChipsInPile = 6;
    private const int MostChips = 4 * ChipsInPile;

    /// <summary>
    /// The number of chips that show a sum of one big blind. For larger sums it grows with the square root: ten times the sum has about three times as many
    /// chips.
    /// </summary>
    private const float ChipsPerBigBlind = 2.5f;

    /// <summary>The values of the chips, in small blinds.</summary>
    private static readonly int[] ChipValues = [100000, 50000, 10000, 5000, 1000, 500, 100, 50, 20, 10, 5, 1];

    /// <summary>The offset from a chip to the one above it, in interface units.</summary>
    private static readonly Vector3 ChipOffset = new(0f, 7f, -9f);

    /// <summary>The positions of a large stack's piles, relative to the first one.</summary>
    private static readonly Vector2[] Piles = [new(0f, 0f), new(51f, 5f), new(25f, -15f), new(77f, -11f), new(103f, 4f)];

    /// <summary>The sprite of each chip, in the order of <see cref="ChipValues"/>.</summary>
    public string[] chipMaterials { get; set; } = [];

    /// <summary>
    /// Splits a sum into chips, the most valuable first. Larger sums have more chips. A remainder below one small blind is left out.
    /// </summary>
    /// <returns>Indices into <see cref="ChipValues"/>. May be empty, unless atLeastOne is set.</returns>
    private static List<int> SplitIntoChips(int amount, bool atLeastOne)
    {
        var chips = new List<int>();
        Change(amount / Game.Table.SmallBlindAmount, 0);
        var wanted = MathF.Min(ChipsPerBigBlind * MathF.Sqrt(amount / (float)Game.Table.BigBlindAmount), MostChips);
        while (chips.Count < (int)wanted && MostFrequent() is { } frequent)
        {
            chips.Remove(frequent);
            Change(ChipValues[frequent], frequent + 1);
            chips.Sort();
        }

        if (chips.Count == 0 && atLeastOne) chips.Add(ChipValues.Length - 1);
        return chips;

        // The kind of chip to change into smaller ones: the most frequent, for a colourful stack.
        int? MostFrequent() => chips.Where(static kind => kind < ChipValues.Length - 1).GroupBy(static kind => kind).MaxBy(static kind => kind.Count())?.Key;

        void Change(int smallBlinds, int kind)
        {
            for (; kind < ChipValues.Length; kind++)
            {
                for (; smallBlinds >= ChipValues[kind] && chips.Count < MostChips; smallBlinds -= ChipValues[kind]) chips.Add(kind);
            }
        }
    }

    /// <summary>Returns the place of a chip in a stack, in world coordinates, with a small random offset.</summary>
    /// <param name="ground">The position of the first pile.</param>
    /// <param name="index">The chip's index, counted from the lowest.</param>
    /// <param name="side">1 if the next piles stand to the right of the first, -1 if to the left.</param>
    private Vector3 PlaceInStack(Vector3 ground, int index, float side = -1f)
    {
        var pile = Piles[index / ChipsInPile % Piles.Length];
        var lean = MAX_CHIP_X_OFFSET * ((2f * World.Random.NextSingle()) - 1f);
        return ground + ((new Vector3((pile.X * side) + lean, pile.Y, 0f) + (ChipOffset * (index % ChipsInPile))) * Object.Scale);
    }

    /// <summary>Returns a chip's depth: each covers the chip below it and the piles behind.</summary>
    private static int DepthInStack(int index) => (index % ChipsInPile) - (int)(Piles[index / ChipsInPile % Piles.Length].Y * 10f);

    private Chip Spawn(int kind, int index)
    {
        var chip = (Chip)Pool.Get(chipPrefab, ChipsInPool).Spawn(Object);
        chip.face.SpriteName = chipMaterials[kind];
        SetIndex(chip, index);
        chip.Object.LocalRotation = Quaternion.Identity;
        return chip;
    }

    /// <summary>Sets a chip's depth and shadow for its place in a stack.</summary>
    private static void SetIndex(Chip chip, int index)
    {
        chip.face.Depth = DepthInStack(index);
        chip.shadow.IsActive = index % ChipsInPile == 0;
    }

    /// <summary>Lets a stack fall onto the table, chip by chip.</summary>
    /// <returns>The position of the first pile's topmost chip.</returns>
    private Vector3 DropChipsAt(Vector3 ground, int amount, List<Chip> chips, Action? onComplete, float side = -1f)
    {
        var kinds = SplitIntoChips(amount, atLeastOne: true);
        var interval = MathF.Min(TimePerChip, TimePerStack / kinds.Count);
        var top = ground;
        for (var i = 0; i < kinds.Count; i++)
        {
            var chip = Spawn(kinds[i], i);
            chips.Add(chip);
            var place = PlaceInStack(ground, i, side);
            if (i < ChipsInPile) top = place;
            chip.Object.Position = place + new Vector3(0f, FallHeight * Object.Scale.Y, 0f);
            chip.Object.LocalScale = Vector3.Zero;
            chip.isMoving = true;
            var isLast = i == kinds.Count - 1;
            MyTween.ScaleTo(chip, Vector3.One, interval, i * interval);
            MyTween.MoveTo(chip, place, FallTime, (i + 1) * interval, ease: MyTween.Ease.InCubic, onComplete: () =>
            {
                chip.isMoving = false;
                if (isLast) onComplete?.Invoke();
            });
        }

        return top;
    }

    /// <summary>Lets a stack of chips fall onto the table. The stack belongs neither to a seat nor to the pot.</summary>
    private void Throw(Vector3 ground, int amount, Action<List<Chip>> onLanded)
    {
        var chips = new List<Chip>();
        DropChipsAt(ground, amount, chips, () => onLanded(chips));
    }

    /// <summary>Adds the chips for a sum on top of the pot's stack.</summary>
    private List<Chip> AddToPot(int amount) => SplitIntoChips(amount, atLeastOne: true).ConvertAll(kind =>
    {
        var chip = Spawn(kind, potPlaces);
        chip.Object.Position = PlaceInStack(potPosition.Position, potPlaces++);
        chip.Object.LocalScale = Vector3.One;
        potChips.Add(chip);
        return chip;
    });

    /// <summary>Shows the chips that a player has bet in this betting round.</summary>
    private void PlaceChipsOf(Player player)
    {
        var chips = playersChips[player.localSeatIndex];
        PutAway(chips);
        var avatar = player.Avatar;
        avatar.betAmountBg.IsActive = false;
        if (player.amountAddedToPotThisBettingRound < 1) return;
        var side = avatar.hasBetOnRight ? -1f : 1f;
        avatar.SetBet(
            player.amountAddedToPotThisBettingRound, DropChipsAt(PlaceOf(player), player.amountAddedToPotThisBettingRound, chips, null, side));
    }
}
