/*
 * Builds the info bar's scene objects and hands Infobar its templates and button actions.
 * Infobar.OnCreate clones the counter template three times and reads the anchor, column background
 * and actions, so Fill has to assign them before that runs. The other templates are for
 * short-lived objects: coins, gain labels and XP bubbles, which are spawned when a balance or the
 * XP changes.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Text;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

internal sealed class InfobarLook : Look<Infobar>
{
    private static readonly Vector2 CounterSize = new(172f, 40f);

    /// <summary>
    /// One template serves chips, gold and level. Infobar.Make then sets the icon and hides the
    /// progress background where there is no bar.
    /// </summary>
    private static Template Counter { get; } = new("Counter", static root => root.Add<InfoBarElement>(counter =>
    {
        counter.backgroundSprite = Parts.Sprite(root, "well", Vector2.Zero, CounterSize);
        counter.progressGround = Parts.Sprite(root, "level-ground", new(2f, 0f), CounterSize - new Vector2(20f, 15f), 1).Object;
        var bar = Parts.Sprite(root, "level-bar", new(2f, 0f), CounterSize - new Vector2(20f, 15f), 2);
        bar.FillDirection = FillDirection.Horizontal;
        counter.progressBarSprite = bar;
        counter.iconSprite = Parts.Sprite(root, "", new(2f - CounterSize.X / 2f, 0f), new(44f), 3);
        // The text spans x = -46 to 74. For chips and gold, Infobar.Make takes 22 off the width;
        // as the pivot is on the left, only the right end moves, to 52, clear of the "more" sprite
        // centred at 68.
        counter.textLabel = MenuParts.Figures(root, new(40f - CounterSize.X / 2f, 0f), new(CounterSize.X - 52f, 30f));
        (counter.textLabel.Pivot, counter.textLabel.Alignment, counter.textLabel.SmallestSize) = (AnchorSide.Left, AnchorSide.Right, 16f);
        counter.attentionSpite = Parts.Sprite(root, "attention", new(22f - CounterSize.X / 2f, 9f), new(34f), 4);
        counter.attentionSpite.Object.IsActive = false;
        // The whole counter is clickable. The "more" sprite is a child of the button, so it
        // disappears too when Init switches the button off for lack of an action.
        counter.actionButton = Parts.Clickable(Parts.At(root, "More"), CounterSize, null);
        Parts.Sprite(counter.actionButton.Object, "more", new(CounterSize.X / 2f - 18f, 0f), depth: 3);
    }));

    protected override SceneObject Home => Interface.Instance.DialogHome;

    protected override SceneObject Open(SceneObject root)
    {
        root.Add<UiPanel>(static panel => panel.Depth = MenuParts.InfoBar);
        root.Add<ScreenBase>(static screen => screen.StartsHidden = true);
        return root;
    }

    protected override void Fill(Infobar bar, SceneObject ground)
    {
        bar.infobarAnchor = Parts.At(MenuParts.Pin(ground, AnchorSide.TopLeft), "");
        // Indexed by DistributionType: first the row, then the column.
        bar.anchorPositions = [new(26f, 4f, 0f), new(26f, -70f, 0f)];
        // Centred on the middle counter of a column: with a height of 40 and a margin of 10, the
        // counters sit at y = -30, -70 and -110. OnCreate moves this board into the sliding
        // container.
        bar.columnGround = Parts.Sprite(bar.infobarAnchor, "panel-board", new(94f, -70f), new(212f, 142f), -1).Object;
        MenuParts.Panel(ground, "Flying Coins", MenuParts.InfoBar + 1).Add<SpriteSpawner>(static spawner => spawner.spritePrefab = Coin);
        bar.chipsEventDelegate = static () =>
        {
            // While the player can get free chips for watching an advert, offer those.
            if (AdManager.InstanceIfAny?.IsAdAvailableRewarded() is true) Interface.Get<FreeChipsDialog>().Offer();
            else Offer<BuyChipsDialog>();
        };
        bar.goldEventDelegate = static () => Offer<BuyGoldDialog>();
        (bar.infoBarElementPrefab, bar.chipsIncrement, bar.goldIncrement, bar.xpIncrement) = (Counter, Increment, Increment, Bubble);
    }

    /// <summary>Opens a dialog with offers if the account is loaded: before that, the offers aren't known.</summary>
    private static void Offer<T>()
        where T : Dialog
    {
        if (HxServerManager.Instance.HasFinishedLoadingPlayerData) Interface.Get<T>().Show();
    }

    private static Template Coin { get; } = new("Coin", static root =>
    {
        root.Add<PoolObject>();
        root.Add<UiSprite>(sprite => sprite.Atlas = root.World.Resources.Atlas(Assets.GameAssets.MainAtlas));
        root.Add<SpawnedSprite>();
    });

    /// <summary>
    /// Used for both chips and gold. The label has to be on the root, where ShowIncrement looks for
    /// it.
    /// </summary>
    private static Template Increment { get; } = new("Increment", static root =>
    {
        root.Add<PoolObject>();
        root.Add<UiPanel>(static panel => panel.Depth = MenuParts.InfoBar + 2);
        root.Add<UiLabel>(label =>
        {
            (label.Font, label.FontSize, label.Size) = (root.World.Resources.Font(Assets.GameAssets.FigureFont), 30f, new(220f, 40f));
            // The animation moves the label's upper left corner to the icon's centre.
            (label.Pivot, label.Alignment) = (AnchorSide.TopLeft, AnchorSide.Left);
            (label.Color, label.Effect, label.EffectDistance, label.EffectColor) = (Parts.Cream, TextEffect.Outline, 2.5f, Parts.Ink);
        });
    });

    /// <summary>
    /// ShowNextGain searches the children for the label and fills in its text.
    /// </summary>
    private static Template Bubble { get; } = new("XP", static root =>
    {
        root.Add<PoolObject>();
        root.Add<UiPanel>(static panel => panel.Depth = MenuParts.InfoBar + 3);
        Parts.Sprite(root, "target", Vector2.Zero, new(110f));
        var words = Parts.Title(root, "", new(0f, -4f), new(170f, 44f), 38f);
        (words.Color, words.Effect, words.EffectDistance, words.EffectColor) = (Parts.Cream, TextEffect.Outline, 4f, Parts.Ink);
    });
}
