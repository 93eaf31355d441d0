using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableView;

/// <content>The parts of a seat, which <see cref="TableAvatarLook"/> builds.</content>
public sealed partial class TableAvatar
{
    /// <summary>The panel with the hero, the round frame, and the plates with the name and the chips. They all move together.</summary>
    public UiPanel hero { get; set; } = null!;

    /// <summary>The panels of the hero, the lowest first.</summary>
    public UiPanel[] heroPanels { get; set; } = [];

    /// <summary>The middle of the seat's round frame, in which the hero is shown.</summary>
    public SceneObject bustAnchor { get; set; } = null!;

    /// <summary>The sprites that are tinted in the hero's colour.</summary>
    public UiSprite[] ringSprites { get; set; } = [];

    /// <summary>The silhouette that is shown while the seat has no hero yet.</summary>
    public SceneObject unknownSilhoutte { get; set; } = null!;

    /// <summary>The cover over a seat that has folded or is out of the game.</summary>
    public SceneObject outOfPlayLook { get; set; } = null!;

    public UiLabel playerNameLabel { get; set; } = null!;

    public UiSprite playerNameBg { get; set; } = null!;

    public UiSprite playerIcon { get; set; } = null!;

    public UiLabel levelLabel { get; set; } = null!;

    /// <summary>The label of the seat's stack, to which won chips fly.</summary>
    public UiLabel chipstackAmount { get; set; } = null!;

    /// <summary>The chips that the seat has bet in this betting round.</summary>
    public UiLabel betAmount { get; set; } = null!;

    public SceneObject betAmountBg { get; set; } = null!;

    /// <summary>Whether the sum of the bet stands to the right of its chips, and not to the left.</summary>
    public bool hasBetOnRight { get; set; }

    /// <summary>The place of the seat's bet on the table.</summary>
    public SceneObject chipPlacement { get; set; } = null!;

    public UiLabel lastPokerActionLabel { get; set; } = null!;

    /// <summary>The name of the seat's hand, shown at a faceoff.</summary>
    public UiLabel handRankLabel { get; set; } = null!;

    /// <summary>A short note about the hero's ability.</summary>
    public UiLabel notificationLabel { get; set; } = null!;

    /// <summary>Explains the hero's ability while the pointer rests on the ability's button.</summary>
    public UiLabel abilityInfo { get; set; } = null!;

    /// <summary>The shots that the seat has left for action cards.</summary>
    public UiLabel shotsLeftLabel { get; set; } = null!;

    /// <summary>The cartridge icon, which tilts as the player's shots for action cards run out.</summary>
    public SceneObject bulletsAnchor { get; set; } = null!;

    public SpinPower spinPower { get; set; } = null!;

    /// <summary>A bot's rating of its hand, for debugging.</summary>
    public UiLabel aiHandDebugValueLabel { get; set; } = null!;

    public SceneObject jailIcon { get; set; } = null!;

    public ConnectionWatch connection { get; set; } = null!;

    public SceneObject waitingForNewHandLabel { get; set; } = null!;

    public SceneObject isBustedLabel { get; set; } = null!;

    public SceneObject buyingInLabel { get; set; } = null!;

    public SceneObject sitOutLabel { get; set; } = null!;

    /// <summary>The mark of an empty seat, shown under the leaver's name.</summary>
    public SceneObject hasLeftLabel { get; set; } = null!;

    public SeatChoice choice { get; set; } = null!;

    public HeroSpeech speech { get; set; } = null!;

    public UiSprite emoticon { get; set; } = null!;

    public TurnClock turnClock { get; set; } = null!;

    /// <summary>The place of the dealer's button when this seat is the dealer.</summary>
    public SceneObject dealerChipPosition { get; set; } = null!;

    /// <summary>The place of the seat's action card while it acts.</summary>
    public SceneObject playedCardPosition { get; set; } = null!;

    /// <summary>The place of the callout text that appears when the seat is struck.</summary>
    public SceneObject calloutPosition { get; set; } = null!;

    public HeroAbilityButton abilityButton { get; set; } = null!;

    public CardsFan holeCardsFan { get; set; } = null!;

    /// <summary>The secret cards that the seat has deployed.</summary>
    public CardsFan deployedSecretCards { get; set; } = null!;

    /// <summary>The cards from which an opponent at this seat chooses.</summary>
    public CardsFan chooseCardsFan { get; set; } = null!;

    /// <summary>Creates the seat's pile of action cards; null once the pile exists.</summary>
    public TableCustomDeckFactory? tableCustomDeckFactory { get; set; }
}
