namespace Faceoff.GameCore.Cards;

/// <summary>Stands in for every kind that has no class of its own yet. It can be dealt and owned, but never played.</summary>
public sealed class CardToCome(CardType kind) : ActionCard(kind)
{
    protected override bool CanUseNowExtraCheck => false;
}
