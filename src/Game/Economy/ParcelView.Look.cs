/*
 * Builds the template for parcels: shadow, barrel, smoke, staves and tap area, all stored in the
 * ParcelView that shows, hides and animates them later.
 */
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <content>Builds a parcel from its sprites.</content>
public sealed partial class ParcelView
{
    private const int Staves = 6;
    private const float Scale = 0.66f;

    internal static Template Template { get; } = new("Parcel", static root =>
    {
        // One above a prize's light and below the prize itself, which is 5 over the stage's depth.
        root.Add<UiPanel>(static panel => panel.Depth = SackStage.Depth + 2);
        root.Add<ParcelView>(parcel =>
        {
            parcel.shadow = Parts.Sprite(root, "chip-shadow", new(4f, -ShadowBelow), new(100f, 18f), -1);
            parcel.barrel = Parts.Sprite(root, "parcel", default);
            // Shrinks Size and not LocalScale, because ShowBarrel and the animations overwrite
            // LocalScale with values around one.
            parcel.barrel.Size *= Scale;
            parcel.smoke = Parts.Sprite(root, "sack-dust", default, depth: 1);
            parcel.staves = [.. Enumerable.Range(1, Staves).Select(number =>
            {
                var stave = Parts.Sprite(root, $"explosive-barrel-piece-{number}", default, depth: 2);
                stave.Size *= 0.45f * Scale;
                return stave;
            })];
            Parts.Clickable(root, new(110f, 136f), parcel.Open);
            parcel.boxCollider = root.Require<BoxCollider>();
        });
    });
}
