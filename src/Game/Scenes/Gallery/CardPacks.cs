/*
 * Feeds NewCardDialog a pack of four cards as server data, plays its opening as a coroutine and
 * confirms the dialog after 4 seconds.
 */
using System.Text.Json.Nodes;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: a pack of cards that is opened. The player already has two of its cards.</summary>
public sealed class CardPacks : ShellExhibit
{
    /// <summary>
    /// Gold above 0 marks a card that the player already has.
    /// </summary>
    private static readonly (string Kind, int Gold)[] Cards = [("gatlinggun", 0), ("hotel", 10), ("tell", 60), ("brawl", 0)];

    /// <summary>
    /// Earlier than the 4 seconds after which Show confirms the dialog.
    /// </summary>
    public override float BestMoment => 3.6f;

    protected override void Show(UiRoot root)
    {
        var dialog = Interface.Get<NewCardDialog>();
        CoroutineRunner.RunCoroutine(dialog.OpenCardPack(new(new HxServerData(new JsonObject
        {
            ["type"] = ParcelDataBase.CardPack,
            ["rarity"] = nameof(RarityType.Epic),
            ["cards"] = new JsonArray([.. Cards.Select(static card => new JsonObject { ["shortCode"] = "actionCard_" + card.Kind, ["gold"] = card.Gold })]),
        }))));
        MyTween.Wait(dialog, 4f, dialog.OnOkButtonMsg);
    }
}
