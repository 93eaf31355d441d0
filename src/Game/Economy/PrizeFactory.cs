namespace Faceoff.GameCore.Economy;

/// <summary>Makes the view that fits a prize.</summary>
public static class PrizeFactory
{
    private static readonly Dictionary<string, Template> Templates = new()
    {
        [ParcelDataBase.Chips] = PrizeViewBase.TemplateOf<PrizeViewChips>(),
        [ParcelDataBase.Gold] = PrizeViewBase.TemplateOf<PrizeViewGold>(),
        [ParcelDataBase.XP] = PrizeViewBase.TemplateOf<PrizeViewXP>(),
        [ParcelDataBase.CardPack] = PrizeViewBase.TemplateOf<PrizeViewCardPack>(),
        [ParcelDataBase.ActionCard] = PrizeViewBase.TemplateOf<PrizeViewSingleCards>(),
        [ParcelDataBase.Avatar] = PrizeViewBase.TemplateOf<PrizeViewHero>(),
        [ParcelDataBase.SpeechBubble] = PrizeViewBase.TemplateOf<PrizeViewSpeechBubble>(),
    };

    /// <summary>Whether there is a view for a type of prize.</summary>
    public static bool Knows(string typeName) => Templates.ContainsKey(typeName);

    /// <summary>Takes a view for a prize out of its pool. The view is still hidden.</summary>
    public static IPrize ProducePrize(ParcelData data, SceneObject parent)
    {
        var prize = (PrizeViewBase)Pool.Get(Templates[data.TypeName], 2).Spawn(parent);
        prize.Init(data);
        return prize;
    }
}
