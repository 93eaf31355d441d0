using System.Collections;
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.MetaMenus;

/// <summary>
/// The animation that opens a pack of cards: the pack moves up, shakes and bursts, and its cards fly apart and form a row. Then <see cref="NewCardDialog"/>
/// takes over.
/// </summary>
public sealed class UnpackingCardAnimationHandler : Component
{
    private const float RiseTime = 0.2f;
    private const float ShiverTime = 0.95f;
    private const float ShiverAngle = 6f;
    private const float Shivers = 11f;
    private const float BurstTime = 0.5f;
    private const float PileScale = 0.5f;
    private const float ScatteredScale = 1.5f;
    private const float LargestScale = 2f;
    private const float Gap = 18f;

    private static readonly Vector3 Below = new(0f, -600f, 0f);
    private static readonly Vector3 Tilt = new(25f, -45f, 0f);

    private readonly List<ActionCardInShopHelper> cards = [];

    /// <summary>The parent of the cards, which the animation tilts and scales.</summary>
    public SceneObject scatteredCardsGrp { get; set; } = null!;

    public UiSprite pack { get; set; } = null!;

    public UiSprite light { get; set; } = null!;

    /// <summary>The width of the space for the row of cards.</summary>
    public float width { get; set; }

    /// <summary>The depth of the first card; each further card lies over the last one.</summary>
    public int depth { get; set; }

    /// <summary>Opens a pack of cards: it moves to the middle of the screen and bursts.</summary>
    public IEnumerator OpenSack(RarityType rarity)
    {
        var parcel = pack.Object;
        (pack.SpriteName, pack.Alpha, parcel.IsActive, parcel.LocalPosition, parcel.LocalScale) = ("Pack" + rarity, 1f, true, Below, Vector3.One);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_IN);
        yield return Motion.MoveTo(pack, Vector3.Zero, RiseTime, MyTween.CoordinateSystem.Local, MyTween.Ease.OutBack);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_SPIN);
        yield return Motion.ValueTo(0f, 1f, ShiverTime, Shiver);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_POP);
        SimpleSoundManager.Play(SpecialDeliverySounds.PARCEL_MAGIC);
        light.Object.IsActive = true;
        MyTween.ValueTo(this, 0f, 1f, BurstTime, Burst, ease: MyTween.Ease.OutCubic, onComplete: () => light.Object.IsActive = parcel.IsActive = false);

        // Shakes the pack more and more, until it bursts.
        void Shiver(float part)
        {
            parcel.LocalAngles = new(0f, 0f, part * ShiverAngle * MathF.Sin(part * Shivers * MathF.Tau));
            parcel.LocalScale = new(1f + 0.25f * part);
        }

        void Burst(float part)
        {
            parcel.LocalScale = new(1.25f + part);
            pack.Alpha = 1f - part;
            light.Object.LocalScale = new(1f + part / 2f);
            light.Alpha = 1f - part * part;
        }
    }

    /// <summary>Lets the cards spring out of a pile: the first to the middle, the others round it.</summary>
    public IEnumerator ScatterCardsPile(PackCard[] drawn, float time)
    {
        SimpleSoundManager.Play(CommonSounds.CARDS_EXPAND);
        foreach (var card in drawn)
        {
            var view = BookCards.FromPack.Clone(scatteredCardsGrp).Require<ActionCardInShopHelper>();
            view.Object.SetLayerOfAll(Object.Layer);
            view.SetCard(card);
            view.actionCardView.SetDepth(depth + 3 * cards.Count);
            cards.Add(view);
        }

        MoveOut(0f);
        yield return Motion.ValueTo(0f, 1f, time / 2f, MoveOut, MyTween.Ease.OutSine);
        yield return Motion.ValueTo(1f, 0f, time / 2f, Lean, MyTween.Ease.InOutSine);

        void MoveOut(float part)
        {
            for (var i = 0; i < cards.Count; i++)
            {
                cards[i].Object.LocalPosition = Vector3.Lerp(new(0f, -i, 0f), Scattered(i), part);
                cards[i].Object.LocalScale = new(float.Lerp(PileScale, ScatteredScale, part));
            }

            Lean(part);
        }

        void Lean(float part) => (scatteredCardsGrp.LocalAngles, scatteredCardsGrp.LocalScale) = (Tilt * part, new(1f + part / 2f));
    }

    /// <summary>Lays the cards side by side, as large as the space allows.</summary>
    public IEnumerator DistributeToGridAtOnce(float time) => Motion.All(this, [.. cards.Select((_, i) => DistributeToGrid(i, time))]);

    /// <summary>Lays the cards side by side, one after the other.</summary>
    /// <param name="time">Seconds for all cards together.</param>
    public IEnumerator DistributeToGridRecusively(float time)
    {
        for (var i = 0; i < cards.Count; i++) yield return DistributeToGrid(i, time / cards.Count);
    }

    /// <summary>Removes a card that has burnt, and closes the gap in the row.</summary>
    public IEnumerator RemoveFromGridAndRedistribute(ActionCardInShopHelper toRemove, float time)
    {
        cards.Remove(toRemove);
        toRemove.Object.Destroy();
        if (cards.Count > 0) yield return DistributeToGridAtOnce(time);
    }

    /// <summary>Turns over all cards that still lie face down, each a moment after the one before.</summary>
    /// <returns>Whether any cards lay face down.</returns>
    public bool FastFlipAllCards(float time)
    {
        var covered = cards.FindAll(static card => !card.IsFaceUp);
        for (var i = 0; i < covered.Count; i++) StartRoutine(Flip(covered[i], i * time));
        return covered.Count > 0;

        static IEnumerator Flip(ActionCardInShopHelper card, float delay)
        {
            yield return Wait.Seconds(delay);
            yield return card.Click();
        }
    }

    /// <summary>Turns over all cards that still lie face down, one after the other.</summary>
    public IEnumerator FlipAllCards()
    {
        foreach (var card in cards.FindAll(static card => !card.IsFaceUp)) yield return card.Click();
    }

    public void GridClear()
    {
        StopRoutines();
        foreach (var card in cards) card.Object.Destroy();
        cards.Clear();
        pack.Object.IsActive = light.Object.IsActive = false;
    }

    private IEnumerator DistributeToGrid(int i, float time)
    {
        var scale = MathF.Min(LargestScale, (width / cards.Count - Gap) / CardTemplates.CardSize.X);
        var place = new Vector3((i - (cards.Count - 1) / 2f) * (scale * CardTemplates.CardSize.X + Gap), 0f, 0f);
        return Motion.All(
            this,
            Motion.MoveTo(cards[i], place, time, MyTween.CoordinateSystem.Local, MyTween.Ease.InOutSine),
            Motion.ScaleTo(cards[i], new(scale), time, MyTween.Ease.InOutSine));
    }

    private Vector3 Scattered(int i)
    {
        var near = -200f + 200f * i / cards.Count;
        if (i == 0) return new(0f, 0f, near);
        var (y, x) = MathF.SinCos(MathF.Tau * (i - 0.5f) / (cards.Count - 1));
        return new(new Vector2(x, y) * (100f + 10f * i), near);
    }
}
