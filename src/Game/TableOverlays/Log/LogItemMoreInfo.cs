using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>A note beside the log that tells more about one entry, and moves with it.</summary>
public sealed class LogItemMoreInfo : Component
{
    private LogActionItem? target;
    private BaseLogItemPreviewData? shown;

    /// <summary>How far from the middle of the log an entry is still visible.</summary>
    public float reach { get; set; }

    /// <summary>The lowest point that the note on a log entry may reach, from the log's middle. The betting buttons are below.</summary>
    public float lowestEdge { get; set; }

    /// <summary>The object that holds all parts of the note on a log entry.</summary>
    public SceneObject note { get; set; } = null!;

    public SceneObject textOnly { get; set; } = null!;

    public SceneObject withActionCard { get; set; } = null!;

    public SceneObject withAbility { get; set; } = null!;

    public UiLabel textOnlyLabel { get; set; } = null!;

    public UiLabel withActionCardLabel { get; set; } = null!;

    public UiLabel withAbilityLabel { get; set; } = null!;

    public UiLabel withAbilityDescription { get; set; } = null!;

    public ActionCardView actionCardView { get; set; } = null!;

    public HeroPortrait actionCardOpponent { get; set; } = null!;

    public HeroPortrait abilityOpponent { get; set; } = null!;

    public void OnClick() => Turn(isOn: false);

    public void ShowText(string text)
    {
        Choose(textOnly);
        textOnlyLabel.Text = text;
    }

    public void ShowCard(string text, CardType cardType)
    {
        Choose(withActionCard);
        Write(withActionCardLabel, text);
        var card = ActionCard.CreateCard(cardType)!;
        card.IsFaceUp = true;
        actionCardView.SetCard(card);
        (actionCardView.canBeZoomed, actionCardView.CanBeDragged, actionCardView.ColliderEnabled) = (false, false, false);
        actionCardView.bulletHole.Enabled = actionCardOpponent.Object.IsActive = false;
    }

    public void ShowCardOpponent(byte hero) => Show(actionCardOpponent, hero, withActionCardLabel);

    public void ShowBulletHole() => (actionCardView.bulletHole.Size, actionCardView.bulletHole.Enabled) = (new(52f), true);

    public void ShowAbility(string text, string description)
    {
        Choose(withAbility);
        Write(withAbilityLabel, text);
        // Recolour names and numbers: the colour for the dark instruction banner can't be read on this note's paper.
        withAbilityDescription.Text = description.Replace(
            InstructionBannerHelperBase.CARD_DATA_BANNER_HIGHLIGHT, InstructionBannerHelperBase.CARD_DATA_ACTIONCARD_HIGHLIGHT);
        abilityOpponent.Object.IsActive = false;
    }

    public void ShowAbilityOpponent(byte hero) => Show(abilityOpponent, hero, withAbilityLabel);

    protected override void OnCreate()
    {
        this.Hear(NotificationType.ShowMoreInfoForLogActionItem, OnShowMoreInfo);
        OnClick();
    }

    /// <summary>Keeps the note beside its log entry, and closes it when the entry is out of sight or replaced.</summary>
    protected override void OnLateUpdate()
    {
        if (!note.IsActive) return;
        var y = Object.Parent!.ToLocalPoint(target!.Object.Position).Y;
        if (target.previewData != shown || !target.Object.IsActiveInHierarchy || MathF.Abs(y) > reach)
        {
            OnClick();
            return;
        }

        Object.LocalPosition = Object.LocalPosition with { Y = y };
        foreach (var layout in (ReadOnlySpan<SceneObject>)[textOnly, withActionCard, withAbility])
        {
            var lowest = ((lowestEdge - y) / note.LocalScale.Y) + (layout.Require<UiSprite>().Height / 2f);
            layout.LocalPosition = layout.LocalPosition with { Y = MathF.Max(0f, lowest) };
        }
    }

    /// <summary>Writes a text in the middle of the note, or beside a portrait of this width.</summary>
    private static void Write(UiLabel label, string text, float portrait = 0f)
    {
        (label.Text, label.Width) = (text, LogItemMoreInfoLook.TextWidth - portrait);
        label.Object.LocalPosition = label.Object.LocalPosition with { X = portrait / 2f };
    }

    private static void Show(HeroPortrait portrait, byte hero, UiLabel label)
    {
        portrait.Object.IsActive = true;
        portrait.Show(hero);
        Write(label, label.Text, LogItemMoreInfoLook.OpponentWidth);
    }

    private void OnShowMoreInfo(Notification notification)
    {
        var item = (LogActionItem)notification.data!;
        var isSame = note.IsActive && item == target;
        OnClick();
        if (isSame) return;
        (target, shown) = (item, item.previewData);
        Turn(isOn: true);
        shown!.SetPanelFields(this);
    }

    private void Turn(bool isOn)
    {
        note.IsActive = isOn;
        if (target is not null) target.frame.Enabled = isOn;
    }

    private void Choose(SceneObject layout)
    {
        textOnly.IsActive = layout == textOnly;
        withActionCard.IsActive = layout == withActionCard;
        withAbility.IsActive = layout == withAbility;
    }
}
