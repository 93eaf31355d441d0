using System.Collections;
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Economy;

/// <summary>An action card from a loot sack. It appears face down, and turns over by itself.</summary>
public sealed class PrizeViewSingleCards : PrizeViewBase
{
    private const float TimeToTurn = 0.5f;

    private ActionCardView actionCardView = null!;

    protected override void CreateVisualAsset(SceneObject stand)
    {
        actionCardView = CardTemplates.Action.Clone(stand).Require<ActionCardView>();
        // Only the prize as a whole reacts to taps.
        actionCardView.Object.Require<BoxCollider>().Destroy();
    }

    protected override void ResetVisualAsset(SceneObject stand)
    {
        var card = ActionCard.CreateCard((CardType)parcelData.ItemIndex)!;
        card.IsFaceUp = false;
        actionCardView.SetCard(card);
        (actionCardView.Object.LocalPosition, actionCardView.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        actionCardView.SetDepth(SackStage.Depth + 6);
        // The light has the colour of the card's rarity.
        flare.Color = Color32.Lerp(Color32.White, SackBurst.Cloth[(int)card.Rarity], 0.7f).WithAlpha(0f);
    }

    protected override IEnumerator Reveal()
    {
        yield return Wait.Seconds(TimeToTurn);
        yield return Wait.For(done => actionCardView.TurnCardOver(TimeToTurn, onComplete: done));
        SimpleSoundManager.Play(CommonSounds.UNLOCK);
        yield return Motion.ValueTo(0f, 1f, 0.15f, alpha => flare.Alpha = alpha);
    }

    /// <summary>Lets the card fly off, as cards do when they leave the table.</summary>
    protected override IEnumerator Go()
    {
        yield return actionCardView.FlyOff();
        yield return base.Go();
    }
}
