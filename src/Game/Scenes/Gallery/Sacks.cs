/*
 * Opens a loot sack in the shop without a server: it grants sacks to the purchaser, prepares the
 * shop's panel for one rarity, and plays the opening with a reply made up by `Contents`. `Pages`
 * makes one page for each rarity below `RarityType.Max`.
 */
using System.Text.Json.Nodes;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a loot sack is opened, with all kinds of rewards. Each rarity has its own page.</summary>
public sealed class Sacks(RarityType rarity) : ShellExhibit
{
    public Sacks()
        : this(RarityType.Common)
    {
    }

    public override string Name => "Sack" + rarity;

    public override float BestMoment => 2.6f;

    protected override IEnumerable<Exhibit> Pages => Enumerable.Range(0, (int)RarityType.Max).Select(static rarity => new Sacks((RarityType)rarity));

    protected override void Show(UiRoot root)
    {
        // The sacks are granted before the shop is fetched, under the short code made from the
        // rarity's name.
        IAPShop.Instance.purchaser.GetVirtualGoodsFromBackend(new Dictionary<string, int> { [SackDataBase.ProduceShortCode(rarity.ToString())] = 40 });
        Interface.Instance.MenuHome = new SceneObject("Menus") { Layer = Layer.Game, LocalScale = new(UiRoot.Scale) };
        var shop = Interface.Get<RarivorShop>();
        // The rarity's number is the index, so the panels must be in the order of the enum.
        var panel = shop.sackPanels[(int)rarity];
        shop.ScreenBase.Show();
        panel.Object.IsActive = true;
        panel.MergedSacksAmount = 2;
        panel.sackView.Init(rarity.ToString());
        shop.StartRoutine(panel.sackView.OpenSack(new(new HxServerData(Contents(rarity)))));
    }

    /// <summary>
    /// Builds the reply as JSON: the rarity's name and a list of parcels. The first parcel is type
    /// "chips", amount 2500, shortCode "currency_chips".
    /// </summary>
    private static JsonObject Contents(RarityType rarity)
    {
        var parcels = new JsonArray();
        foreach (var (type, amount, code) in ((string, int, string)[])
            [("chips", 2500, "currency_chips"), ("actionCard", 1, "actionCard_gatlinggun"), ("gold", 40, "currency_gold"), ("avatar", 1, "avatar_granny"), ("speechBubble", 1, "speechBubble_0")])
        {
            parcels.Add((JsonNode)new JsonObject { ["type"] = type, ["amount"] = amount, ["shortCode"] = code });
        }

        return new() { ["rarity"] = rarity.ToString(), ["parcels"] = parcels };
    }
}
