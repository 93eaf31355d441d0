using System.Collections;
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A row of the log: a player, and one thing that he or she did.</summary>
public sealed class PlayerTurnLogItem : PoolObject
{
    private const float SlideTime = 0.25f;

    /// <summary>The tint of a card whose dice rolled too low.</summary>
    private static readonly Color32 Spoilt = new(165, 155, 150);

    private static readonly Vector3 From = new(-100f, 0f, 0f);

    public UiSprite bg { get; set; } = null!;

    public HeroPortrait heroSprite { get; set; } = null!;

    public UiLabel playerName { get; set; } = null!;

    /// <summary>The part of the log's row that shows what the player did.</summary>
    public LogActionItem entry { get; set; } = null!;

    public UiSprite icon { get; set; } = null!;

    public UiLabel label { get; set; } = null!;

    /// <summary>The arrow from a card or an ability to its target.</summary>
    public SceneObject arrow { get; set; } = null!;

    public HeroPortrait opponentSprite { get; set; } = null!;

    /// <summary>The five cards that won.</summary>
    public UiSprite[] cards { get; set; } = [];

    public Player? player { get; private set; }

    public int Height => (int)bg.Height;

    public bool IsEmpty { get; private set; } = true;

    /// <summary>Slides a row or an entry in from the left. If the log is hidden, the row or entry is at its final position at once.</summary>
    public static void ComeIn(Component what)
    {
        var home = what.Object.LocalPosition;
        what.StartRoutine(Run());

        IEnumerator Run()
        {
            try
            {
                what.Object.LocalPosition = home + From;
                yield return Motion.MoveTo(what, home, SlideTime, MyTween.CoordinateSystem.Local);
            }
            finally
            {
                what.Object.LocalPosition = home;
            }
        }
    }

    /// <summary>Empties this row of the log, and assigns it to a player.</summary>
    public void SetData(Player player)
    {
        this.player = player;
        heroSprite.Show(player.heroIndex);
        playerName.Text = player.Name;
        entry.Object.IsActive = false;
        IsEmpty = true;
    }

    public override void Despawn()
    {
        base.Despawn();
        player = null;
        // Free the pictures now. They are large, and rows may wait in their pool for hours.
        heroSprite.Clear();
        opponentSprite.Clear();
    }

    public void AddOneSpriteLogActionItem(string spriteName, BaseLogItemPreviewData previewData)
    {
        Open(previewData);
        ShowIcon(spriteName, 0f);
    }

    public void AddTwoSpriteLogActionItem(string spriteName, byte hero, BaseLogItemPreviewData previewData)
    {
        Open(previewData);
        ShowIcon(spriteName, -44f);
        arrow.IsActive = opponentSprite.Object.Parent!.IsActive = true;
        opponentSprite.Show(hero);
    }

    public void AddIconAndTextLogActionItem(string spriteName, string text, BaseLogItemPreviewData previewData)
    {
        Open(previewData);
        ShowIcon(spriteName, -48f);
        ShowText(text, new(18f, 1f), 94f);
    }

    public void AddLabelLogActionItem(string text, BaseLogItemPreviewData previewData)
    {
        Open(previewData);
        ShowText(text, new(0f, 1f), 126f);
    }

    /// <summary>Shows how much the player won, and with which cards. If everyone else has folded, the cards stay face down.</summary>
    public void AddWinning(Player player, int amount, bool isEveryoneElseFolded, BaseLogItemPreviewData previewData)
    {
        Open(previewData);
        ShowText(amount.InMoney(), new(0f, 13f), 126f);
        label.FontSize = 18f;
        var hand = isEveryoneElseFolded ? null : player.GetBestHand();
        for (var i = 0; i < cards.Length; i++)
        {
            cards[i].Object.IsActive = true;
            cards[i].SpriteName = hand is not null && i < hand.CountInUse ? hand.getCard(i).FaceSpriteName : Card.BackSpriteName;
        }
    }

    /// <param name="isSeen">Whether the local player knows which action card failed.</param>
    public void AddDiceRollFailedLogActionItem(CardType cardType, bool isSeen)
    {
        var text = World.Localisation.Get("visualLog.extraInfo.diceRollFailed");
        if (isSeen) AddOneSpriteLogActionItem(cardType.ToString(), new ActionCardDiceRollFailedLogItemPreviewData(text, cardType));
        else AddOneSpriteLogActionItem("logAction_question", new PokerLogItemPreviewData(text));
        icon.Color = Spoilt;
    }

    /// <summary>Starts a new entry in this row of the log, and hides everything that the row showed before.</summary>
    private void Open(BaseLogItemPreviewData previewData)
    {
        HxDebug.Assert(IsEmpty, "Should be empty before adding something");
        IsEmpty = false;
        icon.Object.IsActive = label.Object.IsActive = arrow.IsActive = opponentSprite.Object.Parent!.IsActive = false;
        foreach (var card in cards) card.Object.IsActive = false;
        entry.previewData = previewData;
        entry.Object.IsActive = true;
        ComeIn(entry);
    }

    private void ShowIcon(string spriteName, float x)
    {
        var isCard = Enum.TryParse<CardType>(spriteName, out _);
        icon.Sprite = World.Resources.Atlas(isCard ? GameAssets.ActionCardsAtlas : GameAssets.MainAtlas)!.Find(spriteName);
        (icon.Size, icon.Color) = (new(isCard ? 34f : 36f), Color32.White);
        icon.Object.LocalPosition = new(x, 1f, 0f);
        icon.Object.IsActive = true;
    }

    private void ShowText(string text, Vector2 place, float width)
    {
        (label.Text, label.Width, label.FontSize) = (text, width, 23f);
        label.Object.LocalPosition = new(place, 0f);
        label.Object.IsActive = true;
    }
}
