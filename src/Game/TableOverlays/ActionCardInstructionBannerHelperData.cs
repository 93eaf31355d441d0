using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>
/// The values that one use of a card or ability adds to its texts, such as the target's name. Once the instruction banner has shown these values, the next
/// added value begins a new set: all old values are deleted.
/// </summary>
public sealed class ActionCardInstructionBannerHelperData
{
    private readonly List<(string Tag, string Value)> data = [];
    private object[] otherParams = [];
    private int? otherSeat;

    /// <summary>The start of the text key for the next instruction, if several cards or abilities share its text; otherwise null.</summary>
    public string? KeyPrefixOverride { get; set; }

    /// <summary>Whether the instruction banner has already shown a text with this object's values.</summary>
    public bool IsTold
    {
        get;
        set
        {
            field = value;
            if (value) KeyPrefixOverride = null;
        }
    }

    public ActionCardInstructionBannerHelperData AddOtherPlayerName(Player player)
    {
        Add(InstructionBannerHelperBase.OTHER_PLAYER, InstructionBannerHelperBase.InOneLine(player.Name));
        otherSeat = player.localSeatIndex;
        return this;
    }

    /// <summary>Whether this player's name replaces <see cref="InstructionBannerHelperBase.OTHER_PLAYER"/>. Compares seats, as names may be equal.</summary>
    public bool IsAbout(Player player) => player.localSeatIndex == otherSeat;

    /// <param name="names">The names of card types, such as "StickUp"; for an ability, the name of its hero.</param>
    public ActionCardInstructionBannerHelperData AddOtherActionCardName(params string[] names) =>
        Add(InstructionBannerHelperBase.OTHER_ACTION_CARD, string.Join(", ", names.Select(static name => World.Current.Localisation.Get(name + ".title"))));

    public ActionCardInstructionBannerHelperData AddChipAmount(int chips) =>
        Add(InstructionBannerHelperBase.CHIP_AMOUNT, chips.InMoney());

    /// <summary>Sets the values that replace the placeholders {0}, {1} and so on in the texts.</summary>
    public ActionCardInstructionBannerHelperData AddOtherParameters(params object[] values)
    {
        ForgetWhatIsTold();
        otherParams = Array.ConvertAll(values, static value => value is string name ? Markup.Escape(InstructionBannerHelperBase.InOneLine(name)) : value);
        return this;
    }

    /// <summary>
    /// Fills in the placeholders of a text, first the numbered ones such as {0}. A player's name may contain braces, so it is filled in last.
    /// </summary>
    public string FormatText(string text)
    {
        if (otherParams.Length > 0) text = string.Format(GameCulture.Numbers, text, otherParams);
        foreach (var (tag, value) in data) text = text.Replace(tag, InstructionBannerHelperBase.HighlightFormat(value));
        return text;
    }

    private void ForgetWhatIsTold()
    {
        if (!IsTold) return;
        data.Clear();
        (otherParams, otherSeat, IsTold) = ([], null, false);
    }

    private ActionCardInstructionBannerHelperData Add(string tag, string value)
    {
        ForgetWhatIsTold();
        data.RemoveAll(known => known.Tag == tag);
        data.Add((tag, value));
        return this;
    }
}
