/*
 * Builds a seat as a set of named places under one object, and connects them to the TableAvatar
 * that it returns. Positions inside the seat are relative to the seat.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Table;

/// <summary>One seat with its cards, labels and buttons.</summary>
internal static class SeatParts
{
    public static TableAvatar Build(SceneObject parent, string name, Vector2 place, bool isLocal)
    {
        var seat = TableScene.At(parent, name, place);
        var pile = TableScene.At(seat, "Action Cards", new(90f, -40f));
        return seat.Add<TableAvatar>(avatar =>
        {
            avatar.abilityButton = TableScene.At(seat, "Ability", new(-90f, 40f)).Add<HeroAbilityButton>();
            avatar.holeCardsFan = TableScene.At(seat, "Hole Cards", new(0f, -60f)).Add<CardsFan>();
            avatar.deployedSecretCards = TableScene.At(seat, "Secret Cards", new(90f, 40f)).Add<CardsFan>();
            // The only difference between seats: the local player's pile gets an ActionCardsMenu,
            // an opponent's a plain CardsFan.
            avatar.tableCustomDeckFactory = new() { actionCardsFan = isLocal ? pile.Add<ActionCardsMenu>() : pile.Add<CardsFan>() };
            avatar.dealerChipPosition = TableScene.At(seat, "Dealer's Button", new(60f, -90f));
            avatar.handRankLabel = TableScene.At(seat, "Hand Rank", new(0f, -110f)).Add<UiLabel>();
        });
    }
}
