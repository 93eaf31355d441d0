/*
 * Shows either the dialog for newly unlocked action cards or the one for a new hero, over the
 * backdrop that `ShellExhibit` builds. The instance from the parameterless constructor shows the
 * cards and lists the hero variant as a second page.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the dialogs for new action cards and a new hero.</summary>
public sealed class NewBelongings(bool isHero) : ShellExhibit
{
    public NewBelongings()
        : this(isHero: false)
    {
    }

    public override string Name => isHero ? "NewHero" : "NewCards";

    public override float BestMoment => 1.5f;

    protected override IEnumerable<Exhibit> Pages => [this, new NewBelongings(isHero: true)];

    protected override void Show(UiRoot root)
    {
        if (isHero)
        {
            Interface.Get<HeroAcquiredDialog>();
            NotificationCenter.Post(NotificationType.ShowHeroAcquired, (byte)Hero.Granny);
            return;
        }

        var dialog = Interface.Get<UnlockedCardDialog>();
        dialog.Show(CardType.Lasso);
        dialog.Show(CardType.BeanStew);
    }
}
