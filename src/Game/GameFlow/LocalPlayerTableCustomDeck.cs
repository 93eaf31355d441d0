/*
 * Slides a picture of a deck between two positions that the constructor works out once. The
 * inherited DealCards drives it: it raises the picture, has SpawnActionCardToFan show one card per
 * TimePerCard, and then lowers the picture. GameController's dealer must exist before
 * construction, as the constructor reads its deck transform.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.GameFlow;

/// <summary>The local player's pile of action cards. A picture of a deck rises beside it while new cards are dealt.</summary>
public sealed class LocalPlayerTableCustomDeck : TableCustomDeck
{
    private const int OriginalDeckSpriteWidth = 146;
    private const int OriginalDeckSpriteHeight = 180;
    private const float TimeToMove = 0.5f;

    private readonly UiPanel deckPanel;
    private readonly Vector3 showLocalPosition;
    private readonly Vector3 hideLocalPosition;

    public LocalPlayerTableCustomDeck(int localSeatIndex, byte maxCardsBeforeBurning, CardsFan actionCardsFan)
        : base(localSeatIndex, maxCardsBeforeBurning, actionCardsFan)
    {
        // Truncating the scale keeps the picture at a whole multiple of its sprite: a fan scale of
        // 2.5 gives 292 x 360.
        var size = new Vector2(OriginalDeckSpriteWidth, OriginalDeckSpriteHeight) * MathF.Truncate(actionCardsFan.scale);
        var holder = new SceneObject("Panel_DeckPile", actionCardsFan.Object.Parent) { Layer = Layer.UI };
        deckPanel = holder.Add<UiPanel>(panel => panel.Depth = actionCardsFan.depthOffset - 1);
        new SceneObject("Sprite_DeckPile", holder).Add<UiSprite>(sprite =>
            (sprite.Atlas, sprite.SpriteName, sprite.Size) = (holder.World.Resources.Atlas(GameAssets.MainAtlas), "actionCardsStash", size));
        // Set the world position first, as both local positions are derived from it: at 292 x 360,
        // shown is 146 to the left, and hidden another 360 down.
        holder.Position = dealer.actionCardDeckTransform.Position;
        showLocalPosition = holder.LocalPosition with { X = holder.LocalPosition.X - (size.X / 2f), Z = 0f };
        hideLocalPosition = showLocalPosition with { Y = showLocalPosition.Y - size.Y };
        holder.LocalPosition = hideLocalPosition;
    }

    protected override float TimePerCard => GameConstants.DELAY_ACTION_CARD_DELT_AT_START;

    /// <summary>
    /// DealCards doesn't wait for this tween, so the first card spawns while the deck is still
    /// rising.
    /// </summary>
    public override void AnimatedIntroOutro(bool isIntro) => MyTween.MoveTo(
        deckPanel, isIntro ? showLocalPosition : hideLocalPosition, TimeToMove, coordinateSystem: MyTween.CoordinateSystem.Local,
        ease: MyTween.Ease.InOutSine);

    protected override ActionCardView SpawnActionCardToFan(ActionCard card) => (ActionCardView)dealer.SpawnCardBaseToFan(
        dealer.actionCardTemplate, card, actionCardsFan, specificIndex: -1, deckPanel.Object, skipAnimation: false, forceSkipShowToPlayer: false);
}
