using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Finds and fills in the texts of one action card or hero ability, for the instruction banner, the card itself, the log and the menus. A tag in a text, such
/// as "[OP]", stands for a value, which is shown in colour.
/// </summary>
public abstract class InstructionBannerHelperBase
{
    /// <summary>The tag for the card's main amount.</summary>
    public const string CARD_DATA_Y = "[Y]";

    /// <summary>The tag for the card's second amount.</summary>
    public const string CARD_DATA_Z = "[Z]";

    /// <summary>The tag for the card's name.</summary>
    public const string CURRENT_ACCTION_CARD = "[AC]";

    /// <summary>The tag for the player on turn; in a secret card's texts, for the player who triggered the card.</summary>
    public const string CURRENT_PLAYER = "[CP]";

    /// <summary>The tag for the card's owner.</summary>
    public const string CURRENT_ACTION_CARD_PLAYER = "[ACP]";

    /// <summary>The tag for the card's main amount in big blinds, shown as chips.</summary>
    public const string BIG_BLIND = "[BB]";

    /// <summary>The tag for the number of pots to win between two uses of the ability.</summary>
    public const string HANDS_TO_RECHARGE = "[HTR]";

    /// <summary>The tag for the hero's name.</summary>
    public const string CURRENT_HERO = "[HR]";

    /// <summary>The tag for the ability's owner.</summary>
    public const string CURRENT_HERO_ABILITY_PLAYER = "[HACP]";

    /// <summary>The tag for the target of the card or ability.</summary>
    public const string OTHER_PLAYER = "[OP]";

    /// <summary>The tag for another card that is involved.</summary>
    public const string OTHER_ACTION_CARD = "[OAC]";

    /// <summary>The tag for the chips that are involved.</summary>
    public const string CHIP_AMOUNT = "[CHIPS]";

    /// <summary>The colour of values on the dark instruction banner.</summary>
    public const string CARD_DATA_BANNER_HIGHLIGHT = "[2ED6E6]";

    /// <summary>The last part of a text's key, for the version that tells the local player what others do to him or her.</summary>
    private const string SpokenToPlayer = ".you";

    /// <summary>The colour of values on paper, such as on a card.</summary>
    public const string CARD_DATA_ACTIONCARD_HIGHLIGHT = "[FF0000]";

    /// <summary>Which step is being explained.</summary>
    public int instructionIndex;

    /// <summary>Whether the owner can cancel the card or ability at this step.</summary>
    public bool showCloseButton = true;

    /// <summary>Why the card or ability can't be used now: a finished text or the key of one.</summary>
    public string cannotUseNowMsg = "";

    /// <summary>The values of this use for the next text.</summary>
    public ActionCardInstructionBannerHelperData TextData { get; } = new();

    /// <summary>The seat of the owner.</summary>
    public abstract int LocalSeatIndex { get; }

    /// <summary>The first part of the texts' keys.</summary>
    protected abstract string KeyPrefix { get; }

    protected static Table? Table => GameController.InstanceIfAny?.pokerTable;

    /// <summary>The player whose name replaces <see cref="CURRENT_PLAYER"/>.</summary>
    protected virtual Player CurrentPlayer => GameController.Instance.CurrentPlayer!;

    public abstract string GetTitleKey();

    public virtual string GetDescription() => FormatText(World.Current.Localisation.Get(KeyPrefix + ".description"));

    public string GetCannotUseNowErrorMessageKey() => KeyPrefix + ".cannotUseNow";

    /// <summary>Returns the log's text about this use.</summary>
    public string LogActionMsg() => FormatText(TextData.FormatText(World.Current.Localisation.Get(KeyPrefix + ".msg")));

    /// <summary>Explains the present step to everybody: to the owner what to do, to the others what the owner does.</summary>
    public void Show()
    {
        var isMine = LocalSeatIndex == 0;
        var step = instructionIndex == 0 ? "" : instructionIndex.ToString(GameCulture.Numbers);
        var key = $"{TextData.KeyPrefixOverride ?? KeyPrefix}.{(isMine ? "instruction" : "remoteInstruction")}{step}";
        var isToPlayer = !isMine && IsSpokenToLocalPlayer(key);
        if (isToPlayer) key += SpokenToPlayer;
        var text = FormatText(TextData.FormatText(World.Current.Localisation.Get(key)));
        TextData.IsTold = true;
        NotificationCenter.Post(
            isMine && showCloseButton ? NotificationType.ShowInstruction : NotificationType.ShowInstructionNoCloseButton, text, isToPlayer);
    }

    /// <summary>Hides the banner, once there was time to read it.</summary>
    public void Hide() => NotificationCenter.Post(NotificationType.HideInstruction, data: true);

    /// <summary>Hides the close button: from here on, the card or ability can't be cancelled.</summary>
    public void TempHideCloseButton() => NotificationCenter.Post(NotificationType.DisableInstructionCloseButton);

    /// <summary>Fills in what is known of the card or ability itself, and of the table if there is one.</summary>
    public abstract string FormatText(string text);

    /// <summary>
    /// Whether the local player is affected, and the text has a version that says "you". A text without names is about all players in the hand.
    /// </summary>
    private bool IsSpokenToLocalPlayer(string key)
    {
        var (texts, spoken) = (World.Current.Localisation, key + SpokenToPlayer);
        if (Table is not { } table || texts.Get(spoken) == spoken) return false;
        var text = texts.Get(key);
        var (namesOther, namesCurrent) = (text.Contains(OTHER_PLAYER, StringComparison.Ordinal), text.Contains(CURRENT_PLAYER, StringComparison.Ordinal));
        return (namesOther && TextData.IsAbout(table[0])) ||
            (namesCurrent && CurrentPlayer.localSeatIndex == 0) ||
            (!namesOther && !namesCurrent && table[0].IsInHand);
    }

    /// <summary>Returns a name as it stands in a text: never broken into two lines.</summary>
    internal static string InOneLine(string name) => name.Replace(' ', '\u00A0');

    /// <summary>A player's name in the colour of values.</summary>
    protected static string Highlighted(Player player) => HighlightFormat(InOneLine(player.Name));

    /// <summary>Returns a value in colour. Brackets in the value are escaped, as they would be read as tags.</summary>
    internal static string HighlightFormat(string value, string highlight = CARD_DATA_BANNER_HIGHLIGHT) => highlight + Markup.Escape(value) + "[-]";
}
