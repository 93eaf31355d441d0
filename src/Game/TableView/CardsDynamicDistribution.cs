/*
 * Places the cards of an expanded fan, whose Refresh picks one of two ways. Distribution hands the
 * cards to the base class with the first card's size, while HardDistribution takes each place from
 * the fan's grid. DistributElement prepares a card's parent, depth and running motions before the
 * base class takes over.
 */
using System.Numerics;

namespace Faceoff.GameCore.TableView;

/// <summary>Spreads the cards of a fan in front of the table: in rows that fit the screen, or in the fan's own grid.</summary>
public sealed class CardsDynamicDistribution : DynamicDistribution<CardViewBase>
{
    private readonly CardsFan cardsFan;

    public CardsDynamicDistribution(CardsFan cardsFan)
        : base(CardsFan.centerScreenPos)
    {
        this.cardsFan = cardsFan;
        SetPadding(0.02f, 0.02f, 0.25f, 0.16f);
    }

    public void Distribution(int columns, int rows, float delay)
    {
        // An empty fan has no first card to measure.
        if (cardsFan.Count > 0) Distribution(cardsFan.cards, cardsFan[0].BoundsSizeFromCollider(), columns, rows, delay);
    }

    public void HardDistribution(int columns, int rows, float delay)
    {
        for (var i = 0; i < cardsFan.Count; i++)
        {
            DistributElement(cardsFan[i], cardsFan.GetCardExpandedFanPosition(i, columns, rows, isLocal: false), cardsFan.scaleExpanded, delay);
        }
    }

    protected override Component HolderOf(CardViewBase element) => CardsFan.HolderOf(element);

    protected override void DistributElement(CardViewBase element, Vector3 worldPos, float scale, float delay)
    {
        element.StopBobbingAnimation();
        var holder = element.Object.Parent!;
        if (cardsFan.moveToAnchorWhenExpanded is not { } anchor)
        {
            worldPos.Z = cardsFan.Object.Position.Z;
        }
        else if (holder.Parent != anchor)
        {
            // Only a holder not yet under the anchor is moved there; later calls keep its parent
            // and the given Z.
            holder.SetParent(anchor);
            holder.LocalScale = Vector3.One;
            worldPos.Z = anchor.Position.Z;
        }

        // Earlier motions of card and holder must end before the base call, or they could compete
        // with the new placement.
        element.StopMoving();
        HolderOf(element).StopRoutines();
        base.DistributElement(element, worldPos, scale, delay);
    }
}
