using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Shows gains, such as chips, on plates beside the seats.</summary>
public sealed class ChipManager : HxInstanceMB<ChipManager>
{
    private const float FlightTime = 0.5f;
    private const float TimeToRead = 2.5f;

    /// <summary>The number of plates (small signs with a player's gain) that are made in advance.</summary>
    private const int MostAtOnce = 6;

    /// <summary>The template of the plates that show gains, such as chips.</summary>
    public Template titledChipPrefab { get; set; } = null!;

    /// <summary>The parent object of all plates that show gains, such as chips.</summary>
    public SceneObject chipsAnchor { get; set; } = null!;

    /// <summary>Shows for a moment, beside a seat, what the seat has received.</summary>
    public void ShowAtSeat(TableAvatar seat, string title, string amount, TitledChip.Picture picture)
    {
        var chip = CreateTitledChip(title, 0, seat.chipstackAmount.Object.Position, seat.calloutPosition.Position);
        chip.SetData(title, amount, picture);
        chip.Despawn(TimeToRead);
    }

    /// <summary>Shows a gain on a plate that flies from one place in the world to another. The caller has to despawn the plate.</summary>
    /// <param name="title">The title above the number of chips.</param>
    /// <param name="amount">The number of chips to show.</param>
    /// <param name="start">The place where the flight begins.</param>
    /// <param name="destination">The place where the flight ends.</param>
    public TitledChip CreateTitledChip(string title, int amount, Vector3 start, Vector3 destination)
    {
        var chip = (TitledChip)Pool.Get(titledChipPrefab, MostAtOnce).Spawn(chipsAnchor);
        chip.SetData(title, amount);
        (chip.Object.LocalScale, chip.Object.Position) = (Vector3.One, start);
        MyTween.MoveTo(chip, destination, FlightTime);
        return chip;
    }
}
