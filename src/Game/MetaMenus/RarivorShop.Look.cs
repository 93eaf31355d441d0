/*
 * Lays out the shop for the screen's aspect ratio and connects its buttons to the shop's panels.
 * Fill first places the scenery and the column, then has BuildCabinet and BuildOwnSacks create one
 * panel per rarity; both use the generic Fill for the sack itself. The room left for the player's
 * own sacks is computed from the finished column, and only after BuildOwnSacks has set
 * openSacksView. BuildStage makes the separate stage for opening sacks, with the burst from
 * BuildBurst.
 */
using System.Numerics;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>Builds the shop: the dealer behind the bar, a cabinet with loot sacks to buy, and below it the offer of free chips.</summary>
internal sealed class RarivorShopLook : MenuLook<RarivorShop>
{
    private const float SackStep = 180.5f;
    private const float SackScale = 0.78f;
    private const float OwnSackScale = 0.7f;
    private const float StageScale = 1.42f;
    private const int Scraps = 11;
    private const int Puffs = 9;

    protected override void Fill(RarivorShop shop, SceneObject ground)
    {
        var layout = new MenuLayout(ground.World.Machine.Screen.Aspect);
        var shelves = MenuParts.Panel(ground, "Shelves", MenuParts.Room);
        Parts.Sprite(shelves, "shop-shelves", new(layout.HeroX - 57f, 0f));
        MenuParts.Fade(shelves);
        var counter = MenuParts.Panel(ground, "Bar", MenuParts.Bar);
        Parts.Sprite(counter, "menu/counter", new(0f, -314f));

        // The column beside the dealer, with sacks to buy and free chips, shrinks on narrow screens.
        var column = MenuParts.Panel(ground, "Column", MenuParts.TableSelect, new(layout.PlayX - 6f, 0f));
        // The column keeps its full size from a layout width of about 1363. At 1200 it shrinks to
        // 0.565 * 1200 / 770, or about 0.88.
        column.LocalScale = new(MathF.Min(1f, 0.565f * layout.Width / 770f));
        BuildCabinet(shop, column);
        var offer = Parts.At(column, "Free Chips", new(0f, -252f));
        MenuParts.Slide(offer, new(0f, -400f));
        Parts.Sprite(WatchAdPanelLook.Add<WatchAdPanelChip>(offer, default).Object, "panel-paper", default, WatchAdPanelLook.Size, -1);
        var bar = MenuParts.Panel(ground, "Own Sacks", MenuParts.TableSelect + 2, new(layout.HeroX, 0f));
        MenuParts.Slide(bar, new(0f, -400f));
        // This sets openSacksView, which has to exist before its width is assigned below.
        BuildOwnSacks(shop, Parts.At(bar, "Row"));
        // The middle of the row of sacks is at `HeroX`. Make the row as wide as the offer of free chips and the screen's edge allow.
        var toOffer = column.LocalPosition.X - (WatchAdPanelLook.Size.X / 2f * column.LocalScale.X) - layout.HeroX;
        // The row is centred on HeroX, so the nearer of the two limits decides, doubled and less a
        // margin of 20. With 300 to the offer and 280 to the screen's left edge, the width is 540;
        // OwnSacksRow.Arrange then scales four sacks by 540 / (4 * 150) = 0.9.
        shop.openSacksView.width = 2f * MathF.Min(toOffer, (layout.Width / 2f) + layout.HeroX) - 20f;
        shop.sackStage = BuildStage(shop);
        ground.Add<ScreenBase>(static screen => screen.StartsHidden = true);
    }

    private static void BuildCabinet(RarivorShop shop, SceneObject column)
    {
        var cabinet = Parts.Sprite(column, "shop-cabinet", new(0f, 98f)).Object;
        MenuParts.Slide(cabinet, new(1000f, 0f));
        shop.buyPanels = [.. Rarities().Select(rarity =>
        {
            // Centres four columns on the cabinet: the values 0 to 3 give x = -270.75, -90.25,
            // 90.25 and 270.75. Another number of rarities needs another middle than 1.5.
            var x = ((int)rarity - 1.5f) * SackStep;
            // The holder stays inactive until its sack, title and button are in place, and is
            // switched on at the end.
            var holder = Parts.At(cabinet, rarity.ToString(), new(x, 0f), active: false);
            var panel = Fill(holder.Add<PredefinedSackPanel>(panel => (panel.predefinedRarity, panel.rarivorShop) = (rarity, shop)), "Sack", new(0f, 62f), SackScale);
            Parts.Title(holder, $"shop.{rarity}", new(0f, -70f), new(168f, 36f), 27f, 12).Color = Parts.Cream;
            (var button, panel.buttonLabel) = Parts.PriceButton(holder, ButtonFace.Yes, new(0f, -148f), new(168f, 74f), panel.OnBuyButtonMsg);
            button.Object.Name = $"buy{rarity}";
            holder.IsActive = true;
            return panel;
        })];
    }

    private static void BuildOwnSacks(RarivorShop shop, SceneObject row)
    {
        // Filled in the same order as sackPanels, because OwnSacksRow.Arrange uses a panel's index
        // to find its button.
        var buttons = new List<(UiSprite, UiLabel)>();
        shop.sackPanels = [.. Rarities().Select(rarity =>
        {
            // Unlike the cabinet's holders, this one stays inactive. Arrange activates it once the
            // player has such a sack, and takes the change from inactive to active as the sign to
            // let the sack drop.
            var holder = Parts.At(row, $"{rarity}Sack_Merged", active: false);
            var panel = Fill(holder.Add<SackPanel>(panel => (panel.toOpen, panel.rarivorShop) = (true, shop)), $"{rarity}Sack", new(0f, -191f), OwnSackScale);
            panel.unclaimedSackCount = Badge.Add<UnclaimedSackCount>(holder, new(66f, -122f));
            // Size and face are only initial values; OwnSacksRow sets them anew depending on how
            // many kinds of sack are shown and which is the rarest.
            var (button, words) = Parts.Button(holder, ButtonFace.Main, "shop.open", new(0f, -308f), new(250f, 88f), panel.OnBuyButtonMsg);
            button.Object.Name = $"open{rarity}";
            panel.buttonLabel = words;
            buttons.Add((button.Object.Require<UiSprite>(), words));
            return panel;
        })];
        shop.openSacksView = row.Add<OwnSacksRow>(made => made.buttons = [.. buttons]);
    }

    /// <summary>Adds a sack to a panel. A tap on the sack does the same as the panel's button.</summary>
    private static T Fill<T>(T panel, string name, Vector2 place, float scale)
        where T : SackPanel
    {
        // The parent carries position and scale, so the sack itself rests at its local origin.
        // OwnSacksRow.Drop moves the sack in local coordinates: its drop of 420 becomes 294 at a
        // scale of 0.7.
        var home = Parts.At(panel.Object, "Place", place);
        home.LocalScale = new(scale);
        panel.sackView = Parts.At(home, name).Add<SackView>(view =>
        {
            view.sackPanel = panel;
            view.sackViewUIPanel = view.Object.Add<UiPanel>(static panel => panel.Depth = MenuParts.TableSelect + 1);
            view.sackSprite = Parts.Sprite(view.Object, "SackShopIcon_Common", default);
        });
        Parts.Clickable(panel.sackView.Object, new(210f, 220f), panel.OnBuyButtonMsg);
        panel.sackView.boxCollider = panel.sackView.Object.Require<BoxCollider>();
        return panel;
    }

    private static SackStage BuildStage(RarivorShop shop)
    {
        // The stage hangs below the dialogs' home and not below the shop's ground, so the ground's
        // layout doesn't move or scale it.
        var root = MenuParts.Panel(Interface.Instance.DialogHome, "Sack Stage", SackStage.Depth);
        root.IsActive = false;
        var stage = root.Add<SackStage>();
        var cover = DialogParts.Cover(root, 0.76f);
        DialogParts.FadeIn(cover, 0.35f, 0.35f);
        stage.cover = cover.Require<UIElementTransition>();
        stage.middle = Parts.At(root, "Middle", new(0f, 50f));
        stage.openSackTransform = Parts.At(stage.middle, "Spot");
        stage.openSackTransform.LocalScale = new(StageScale);
        stage.burst = BuildBurst(stage);

        var done = MenuParts.Panel(root, "Done", SackStage.Depth + 20, new(0f, -318f));
        (var button, stage.doneLabel) = Parts.Button(done, ButtonFace.Main, "shop.done", default, new(300f, 100f), shop.OnDoneOpeningParcelsButtonMsg, 44f);
        button.KeyRole = KeyRole.GoOn;
        MenuParts.Slide(done, new(0f, -200f));
        stage.openPrizesDoneButton = done.Require<UIElementTransition>();
        // The button belongs to the end of the opening, so it starts hidden even when the stage
        // becomes active.
        stage.openPrizesDoneButton.StartsHidden = true;
        return stage;
    }

    private static SackBurst BuildBurst(SackStage stage)
    {
        // The depths of the parts below run from back to front: light -50, dust -40, torn sack
        // -30, scraps -20.
        var burst = Parts.At(stage.middle, "Burst", active: false);
        return burst.Add<SackBurst>(made =>
        {
            made.stage = stage;
            made.light = Parts.Sprite(burst, "sack-light", default, depth: -50);
            made.light.IsPassing = true;
            made.puffs = [.. Enumerable.Range(0, Puffs).Select(_ => Parts.Sprite(burst, "sack-dust", default, depth: -40))];
            made.tornSack = Parts.Sprite(burst, "sack-torn-common", default, depth: -30);
            // The three scrap pictures take turns: of 11 scraps, the first two pictures get four
            // each and the third gets three.
            made.scraps = [.. Enumerable.Range(0, Scraps).Select(number => Parts.Sprite(burst, $"sack-scrap{(number % 3) + 1}", default, depth: -20))];
        });
    }

    /// <summary>
    /// Max is the exclusive end and not a rarity. The values must run from 0 without gaps, as the
    /// position in the arrays built from this also serves as the rarity.
    /// </summary>
    private static IEnumerable<RarityType> Rarities() => Enumerable.Range(0, (int)RarityType.Max).Select(static rarity => (RarityType)rarity);
}
