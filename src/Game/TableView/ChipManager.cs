using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Lets a single chip with a name and a sum fly across the table.</summary>
public sealed class ChipManager : HxInstanceMB<ChipManager>
{
    private const float FlightTime = 0.5f;

    /// <summary>The pooled chip, with a <see cref="TitledChip"/>.</summary>
    public Template titledChipPrefab { get; set; } = null!;

    public SceneObject chipsAnchor { get; set; } = null!;

    public TitledChip CreateTitledChip(string title, int amount, Vector3 startPosition, Vector3 destination)
    {
        var chip = (TitledChip)Pool.Get(titledChipPrefab).Spawn(chipsAnchor);
        chip.SetData(title, amount);
        chip.Object.LocalScale = Vector3.One;
        chip.Object.Position = startPosition;
        MyTween.MoveTo(chip, destination, FlightTime);
        return chip;
    }
}
