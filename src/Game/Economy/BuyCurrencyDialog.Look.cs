/*
 * Lays out a shop for one currency. `Fill` draws the frame, a grid of packs and a note below them;
 * `BuildPack` draws one pack and hands its labels to an `IAPItem`, which also handles the click on
 * the price button. Subclasses choose the pictures and the first product.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Economy;

/// <summary>Six packs of chips or gold, each with its price on a button below.</summary>
/// <typeparam name="T">The dialog.</typeparam>
internal abstract class BuyCurrencyDialogLook<T>(string title, string icon, string pile, float pileScale, IAPProduct first) : DialogLook<T>
    where T : BuyCurrencyDialog, new()
{
    private const int Packs = 6;
    private const int Across = 3;

    private static readonly Vector2 Bill = new(280f, 236f);

    protected override Vector2 Size => new(940f, 640f);

    protected override void Fill(T dialog, SceneObject board)
    {
        Frame(board, title, hasPaper: false);
        CloseButton(board, dialog.ClosedByPlayerMsg);
        for (var i = 0; i < Packs; i++)
        {
            // Columns are -1, 0 and 1, and the second row starts at pack 3: pack 4 lies at (0,
            // -108).
            var place = new Vector2((i % Across - 1) * 292f, i < Across ? 140f : -108f);
            // The products need consecutive enum values, in the order shown. Each pile grows by
            // 13% of the first one's scale: from 0.52, the sixth reaches 0.858.
            BuildPack(Parts.At(board, (first + i).ToString(), place), first + i, pileScale * (1f + 0.13f * i));
        }

        var note = Parts.Label(board, "buyCurrency.testStore", new(0f, -262f), new(840f, 34f), 22f);
        note.Color = Parts.Brass;
    }

    private void BuildPack(SceneObject pack, IAPProduct product, float heap)
    {
        Parts.Sprite(pack, "panel-paper", default, Bill);
        var info = Parts.Title(pack, "", new(0f, 76f), new(220f, 32f), 24f);
        // The bottom of the pile has a fixed place: a larger pile grows upwards, and never covers the amount.
        var chips = Parts.Sprite(pack, pile, new(0f, -10f), depth: 1);
        (chips.Pivot, chips.Object.LocalScale) = (AnchorSide.Bottom, new(heap));
        Parts.Sprite(pack, icon, new(-66f, -27f), new(36f), 2);
        var amount = Parts.Figures(pack, new(42f, -27f), new(170f, 34f), 28f);
        amount.Alignment = AnchorSide.Left;
        // The item must exist before its button, which takes `item.OnBuyClickMsg`; hence `price`
        // is set only afterwards.
        var item = pack.Add<IAPItem>(item => (item.product, item.info, item.amount) = (product, info, amount));
        (var button, item.price) = Parts.Button(pack, ButtonFace.Yes, "", new(0f, -78f), new(230f, 66f), item.OnBuyClickMsg, 28f);
        button.Object.Name = $"buy{product}";
    }
}
