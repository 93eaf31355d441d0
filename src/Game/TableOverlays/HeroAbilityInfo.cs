using Faceoff.Engine.Input;

namespace Faceoff.GameCore.TableOverlays;

/// <summary>Describes a hero's ability while the pointer rests on the glass that shows how far the ability is charged.</summary>
public sealed class HeroAbilityInfo : Component, IHoverHandler
{
    public TableAvatar tableAvatar { get; set; } = null!;

    public void OnHover(bool over) => tableAvatar.abilityInfo.Text =
        over && !tableAvatar.choice.IsSelectable && tableAvatar.abilityButton.Ability is { IsAtWork: false } ability ? Describe(ability) : "";

    /// <summary>Hides the description when the ability starts, so that the player can see the hero.</summary>
    protected override void OnEnable() => this.Hear(NotificationType.AbilityStarted, _ => OnHover(false));

    protected override void OnDisable() => OnHover(false);

    private string Describe(HeroBaseAbility ability)
    {
        var (texts, left) = (World.Localisation, GameController.Instance.Table[ability.LocalSeatIndex].HandsLeftToWinToRechargeAbility);
        var whyNot = ability.LocalSeatIndex == 0 ? ability.WhyNot : null;
        return string.Join(
            '\n', $"[b]{texts.Get(ability.Name + ".title")}[/b]", ability.InstructionBannerHelper.GetDeed(),
            texts.Format("ability.state", ability.GetShots(), ability.HandsToRecharge - left, ability.HandsToRecharge),
            texts.Get(left > 0 ? "ability.charging" : whyNot ?? "ability.powerCharged"));
    }
}
