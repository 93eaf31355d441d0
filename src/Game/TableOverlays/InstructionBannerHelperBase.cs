using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// Finds and fills in the texts of one action card or hero ability, for the instruction banner, the card itself, the log and the menus. A placeholder in a
/// text, such as "[OP]", is replaced by a value in colour.
/// </summary>
public abstract class InstructionBannerHelperBase
{
    /// <summary>Placeholder for the main number in a card's effect, such as how many cards it draws.</summary>
    public const string CARD_DATA_Y = "[Y]";

    /// <summary>Placeholder for the second number in a card's effect, such as how many cards can be swapped.</summary>
    public const string CARD_DATA_Z = "[Z]";

    /// <summary>Placeholder for the card's name.</summary>
    public const string CURRENT_ACCTION_CARD = "[AC]";

    /// <summary>Placeholder for the player on turn; in a secret card's texts, for the one who triggered the card.</summary>
    public const string CURRENT_PLAYER = "[CP]";

    /// <summary>Placeholder for the card's owner.</summary>
    public const string CURRENT_ACTION_CARD_PLAYER = "[ACP]";

    /// <summary>Placeholder for a sum of chips, which the card's data give in big blinds.</summary>
    public const string BIG_BLIND = "[BB]";

    /// <summary>Placeholder for the pots to win before the ability can be used again.</summary>
    public const string HANDS_TO_RECHARGE = "[HTR]";

    /// <summary>Placeholder for the hero's name.</summary>
    public const string CURRENT_HERO = "[HR]";

    /// <summary>Placeholder for the ability's owner.</summary>
    public const string CURRENT_HERO_ABILITY_PLAYER = "[HACP]";

    /// <summary>Placeholder for the target of the card or ability; in some secret cards' texts, for the card's owner.</summary>
    public const string OTHER_PLAYER = "[OP]";

    /// <summary>Placeholder for another card, such as a stolen one.</summary>
    public const string OTHER_ACTION_CARD = "[OAC]";

    /// <summary>Placeholder for the chips that a player takes with the card.</summary>
    public const string CHIP_AMOUNT = "[CHIPS]";

    /// <summary>The colour of names and numbers on the dark instruction banner.</summary>
    public const string CARD_DATA_BANNER_HIGHLIGHT = "[2ED6E6]";

    /// <summary>The key suffix of texts that call the local player "you".</summary>
    private const string SpokenToPlayer = ".you";

    /// <summary>The colour of names and numbers on paper, such as on a card.</summary>
    public const string CARD_DATA_ACTIONCARD_HIGHLIGHT = "[FF0000]";

    /// <summary>The current step of the card or ability, from 0.</summary>
    public int instructionIndex;

    /// <summary>Whether the owner can cancel the card or ability at this step.</summary>
    public bool showCloseButton = true;

    /// <summary>Why the card or ability can't be used now: a finished text or the key of one.</summary>
    public string cannotUseNowMsg = "";

    /// <summary>The placeholders' values for this use of the card or ability, such as the target's name.</summary>
    public ActionCardInstructionBannerHelperData TextData { get; } = new();

    /// <summary>The seat of the card's or ability's owner.</summary>
    public abstract int LocalSeatIndex { get; }

    /// <summary>The start of the keys of the card's or ability's texts.</summary>
    protected abstract string KeyPrefix { get; }

    protected static Table? Table => GameController.InstanceIfAny?.pokerTable;

    /// <summary>The player whose name replaces <see cref="CURRENT_PLAYER"/>.</summary>
    protected virtual Player CurrentPlayer => GameController.Instance.CurrentPlayer!;

    public abstract string GetTitleKey();

    public virtual string GetDescription() => FormatText(World.Current.Localisation.Get(KeyPrefix + ".description"));

    public string GetCannotUseNowErrorMessageKey() => KeyPrefix + ".cannotUseNow";

    /// <summary>Returns the log entry about the card or ability.</summary>
    public string LogActionMsg() => FormatText(TextData.FormatText(World.Current.Localisation.Get(KeyPrefix + ".msg")));

    /// <summary>Explains the current step of the card or ability: to the owner what to do, to the other players what the owner does.</summary>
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

    /// <summary>Hides the instruction banner, once there was time to read it.</summary>
    public void Hide() => NotificationCenter.Post(NotificationType.HideInstruction, data: true);

    /// <summary>Hides the instruction banner's close button: cancelling is no longer possible.</summary>
    public void TempHideCloseButton() => NotificationCenter.Post(NotificationType.DisableInstructionCloseButton);

    /// <summary>Replaces placeholders by the values of the card or ability and, at a table, by the players' names.</summary>
    public abstract string FormatText(string text);

    /// <summary>Whether to show the local player the version of this text that says "you".</summary>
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

    /// <summary>Returns a player's name, coloured for the instruction banner.</summary>
    protected static string Highlighted(Player player) => HighlightFormat(InOneLine(player.Name));

    /// <summary>Returns a value in colour, with its square brackets escaped.</summary>
    internal static string HighlightFormat(string value, string highlight = CARD_DATA_BANNER_HIGHLIGHT) => highlight + Markup.Escape(value) + "[-]";
}
