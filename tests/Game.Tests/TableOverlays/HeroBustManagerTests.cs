/*
 * Drives the main menu's HeroBustManager through quick changes of hero and checks who is on stage
 * in the end. The constructor builds by hand the container, the two side positions, the room and
 * the name label the manager works with. Ask requests a hero and records the name in arrivals when
 * the manager reports back, and OnStage names the hero who remains.
 */
using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Tests.TableOverlays;

/// <summary>The hero in the main menu, also while the player quickly changes the choice.</summary>
public class HeroBustManagerTests : BustTest
{
    private readonly HeroBustManager heroes;
    private readonly List<string> arrivals = [];

    public HeroBustManagerTests()
    {
        heroes = new()
        {
            heroBustContainer = new("Stands", Root.Object),
            heroBustEntryTransform = At(-900f),
            heroBustExitTransform = At(-900f),
            mainMenuBGScreen = new Template("Room", static root => root.Add<ScreenBase>()).Clone(Root.Object).Require<ScreenBase>(),
        };
        heroes.heroSelectorMenu.heroNameLabel = new SceneObject("Name", Root.Object).Add<UiLabel>();
    }

    [Fact]
    public void Whoever_is_asked_for_last_while_somebody_comes_in_is_the_next()
    {
        Ask(Hero.Mayor);
        PlayFor(0.2);
        // The Mayor is still coming in, so both requests have to wait, and the later one replaces
        // the earlier. Granny never appears, and her callback never runs.
        Ask(Hero.Granny);
        Ask(Hero.Doctor);
        PlayFor(2);
        Assert.Equal(("HeroSelection_Doctor", TransitionStatus.Showing), (OnStage(), heroes.CurrentStatus));
        Assert.Equal(["Mayor", "Doctor"], arrivals);
    }

    [Fact]
    public void Whoever_is_called_back_on_the_way_out_comes_back()
    {
        Ask(Hero.Mayor);
        PlayFor(1);
        Ask(Hero.Granny);
        PlayFor(0.2);
        // During a change both heroes are in the container, the leaving one first. The Mayor can
        // therefore still be called back.
        Assert.Equal(["HeroSelection_Mayor", "HeroSelection_Granny"], heroes.heroBustContainer.Children.Select(static hero => hero.Name));
        Ask(Hero.Mayor);
        PlayFor(1.5);
        Assert.Equal(("HeroSelection_Mayor", Hero.Mayor), (OnStage(), heroes.heroSelectorMenu.currentSelected));
    }

    /// <summary>Any hero may still be entering when the player comes back to the main menu.</summary>
    [Theory]
    [InlineData(Hero.Doctor)]
    [InlineData(Hero.Granny)]
    public void The_main_menu_has_its_hero_and_its_room(Hero onTheWay)
    {
        PlayerData.FavoriteHero = (byte)Hero.Doctor;
        // The menu is hidden while a hero enters. Show must then bring the favourite, whether that
        // is the one on the way or another.
        heroes.Hide(tryHideHeroFirst: false);
        Ask(onTheWay);
        PlayFor(0.2);
        heroes.Show();
        PlayFor(2);
        Assert.Equal(("HeroSelection_Doctor", TransitionStatus.Showing), (OnStage(), heroes.mainMenuBGScreen.CurrentState));
    }

    [Fact]
    public void The_dealer_stands_in_for_whoever_has_no_hero_and_can_be_brought_before_everything_else()
    {
        Ask(Hero.Mayor);
        PlayFor(1);
        heroes.FTUEShowDealer();
        PlayFor(1);
        Assert.Equal(("HeroSelection_Dealer", TransitionStatus.Showing), (OnStage(), heroes.CurrentStatus));
        heroes.ContainerLayer = Layer.UI;
        heroes.ContainerLocalPosition = new(0f, 50f, 0f);
        // The layer set on the container must reach the hero already standing in it.
        Assert.Equal((Layer.UI, 50f), (heroes.heroBustContainer.Children[0].Layer, heroes.heroBustContainer.LocalPosition.Y));
    }

    private void Ask(Hero hero) => heroes.SwitchHero(hero, withAnimation: true, () => arrivals.Add(hero.ToString()));

    /// <summary>
    /// Also fails when a hero who should have left is still in the container.
    /// </summary>
    private string OnStage() => Assert.Single(heroes.heroBustContainer.Children).Name;

    private SceneObject At(float x) => new("Side", Root.Object) { LocalPosition = new Vector3(x, 0f, 0f) };
}
