using Faceoff.Engine.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>What one use of a card or ability adds to its texts: whom it is aimed at, and what it is about. Once told, it is forgotten as soon as there is something new.</summary>
public sealed class ActionCardInstructionBannerHelperData
{
    private readonly List<(string Tag, string Value)> data = [];
    private object[] otherParams = [];
    private int? otherSeat;

    /// <summary>Has the next instruction come from other texts than the card's own.</summary>
    public string? KeyPrefixOverride { get; set; }

    /// <summary>Players have read it.</summary>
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

    /// <summary>Whether a player is the other one that the text names. Another may have the same name.</summary>
    public bool IsAbout(Player player) => player.localSeatIndex == otherSeat;

    /// <param name="names">The name of its kind, or of the hero if it is an ability; several if it is about several.</param>
    public ActionCardInstructionBannerHelperData AddOtherActionCardName(params string[] names) =>
        Add(InstructionBannerHelperBase.OTHER_ACTION_CARD, string.Join(", ", names.Select(static name => World.Current.Localisation.Get(name + ".title"))));

    public ActionCardInstructionBannerHelperData AddChipAmount(int chips) =>
        Add(InstructionBannerHelperBase.CHIP_AMOUNT, chips.InMoney());

    /// <summary>Gives the text what stands in it as {0}, {1} and so on.</summary>
    public ActionCardInstructionBannerHelperData AddOtherParameters(params object[] values)
    {
        ForgetWhatIsTold();
        otherParams = Array.ConvertAll(values, static value => value is string name ? Markup.Escape(InstructionBannerHelperBase.InOneLine(name)) : value);
        return this;
    }

    /// <summary>Fills in a text. The numbered gaps come first: players may be called anything.</summary>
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
