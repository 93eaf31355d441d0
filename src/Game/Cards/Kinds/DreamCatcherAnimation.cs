using System.Collections;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.Cards;

/// <summary>A dream catcher hangs over the table while the card's owner sees the next community cards. Smoke appears when the owner exchanges one.</summary>
public sealed class DreamCatcherAnimation : ActionCardAnimationBase
{
    private const float TimeIn = 2f;
    private const float TimeOut = 1f;
    private const float PuffTime = 2f;

    // The dream catcher hangs left of the instruction banner, as a warning may stand on the right.
    private static readonly AnimationPositioning ShowPositioning = new(AnchorSide.Top, new(-500f, -42f, 0f));
    private static readonly AnimationPositioning HidePositioning = new(AnchorSide.Top, new(-500f, 330f, 0f));

    private static UiParticles Smoke(SceneObject parent) => EffectTemplates.Swarm(parent, "Smoke", "puff", static smoke =>
    {
        (smoke.Burst, smoke.Radius, smoke.Life, smoke.Speed) = (26, 40f, new(0.5f, 1.1f), new(30f, 150f));
        (smoke.Growth, smoke.Glide, smoke.Pull, smoke.Spin) = (new(34f, 90f), 0.2f, new(0f, 50f), 60f);
        smoke.Colors = [Color32.Parse("FFF4D8"), Color32.Parse("C9B8E8"), Color32.Parse("8FB8D8")];
    });

    protected override IEnumerator Steps(object? otherData)
    {
        var (shown, hidden) = (ShowPositioning.GetWorldVirtualOffsetPosition(), HidePositioning.GetWorldVirtualOffsetPosition());
        using var prop = Take(PropList.DreamCatcher, hidden);
        yield return Motion.All(this, Motion.MoveTo(prop, shown, TimeIn, ease: MyTween.Ease.OutSine), Puff());
        yield return Motion.MoveTo(prop, hidden, TimeOut, ease: MyTween.Ease.InSine);
    }

    /// <summary>Shows smoke at each exchanged card, until no exchange is left.</summary>
    private IEnumerator Puff()
    {
        var card = (DreamCatcher)currentActionCard;
        var air = TableParts.Panel(ActionCardsAnimationManager.Instance.Object, "Dreams", TableParts.Effects).Object;
        var smoke = Smoke(air);
        air.SetLayerOfAll(Layer.UI);
        try
        {
            for (var left = card.cardsLeftToEdit; left > 0; left--)
            {
                while (card.cardsLeftToEdit >= left) yield return null;
                air.Position = card.EditedCard!.Object.Position;
                smoke.Play();
                yield return Wait.Seconds(PuffTime);
            }
        }
        finally
        {
            air.Destroy();
        }
    }
}
