using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows sums that change hands.</summary>
public sealed class ChipManager : HxInstanceMB<ChipManager>
{
    private const float FlightTime = 0.5f;
    private const float TimeToRead = 2.5f;

    /// <summary>One can still be read when the next seats play their cards, which may be in a hurry.</summary>
    private const int MostAtOnce = 6;

    /// <summary>The pooled chip.</summary>
    public Template titledChipPrefab { get; set; } = null!;

    /// <summary>The chips go under this.</summary>
    public SceneObject chipsAnchor { get; set; } = null!;

    /// <summary>Shows beside a seat for a moment what has come there.</summary>
    public void ShowAtSeat(TableAvatar seat, string title, string amount, TitledChip.Picture picture)
    {
        var chip = CreateTitledChip(title, 0, seat.chipstackAmount.Object.Position, seat.calloutPosition.Position);
        chip.SetData(title, amount, picture);
        chip.Despawn(TimeToRead);
    }

    /// <summary>Sends a chip from one place in the world to another. Whoever has it made puts it away.</summary>
    /// <param name="title">Stands over the sum.</param>
    /// <param name="amount">The sum.</param>
    /// <param name="start">Where it comes from.</param>
    /// <param name="destination">Where it stays.</param>
    public TitledChip CreateTitledChip(string title, int amount, Vector3 start, Vector3 destination)
    {
        var chip = (TitledChip)Pool.Get(titledChipPrefab, MostAtOnce).Spawn(chipsAnchor);
        chip.SetData(title, amount);
        (chip.Object.LocalScale, chip.Object.Position) = (Vector3.One, start);
        MyTween.MoveTo(chip, destination, FlightTime);
        return chip;
    }
}
