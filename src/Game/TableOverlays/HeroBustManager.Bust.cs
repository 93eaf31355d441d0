using System.Numerics;
using System.Text;

namespace Faceoff.GameCore.TableOverlays;

/// <content>
/// The hero in the main menu. A new hero enters from the side while the old one sinks behind the counter. If the player chooses several heroes meanwhile, only
/// the last one enters.
/// </content>
public sealed partial class HeroBustManager
{
    private const float TransitionTime = 0.5f;
    private const float ClippingRadius = 200f;
    private const float LookTime = 0.2f;
    private const float TowardsBoards = 0.6f;

    private AlignBust? bust;
    private AlignBust? relieved;
    private Hero currentHero = Hero.UNKNOWN;
    private bool isWanted;
    private (Hero Hero, bool WithAnimation, Action? OnComplete)? next;

    /// <summary>The place where the hero stands.</summary>
    public SceneObject heroBustContainer { get; set; } = null!;

    public SceneObject heroBustEntryTransform { get; set; } = null!;

    public SceneObject heroBustExitTransform { get; set; } = null!;

    /// <summary>The background of the hero in the main menu: a saloon. It is shown and hidden together with the hero.</summary>
    public ScreenBase mainMenuBGScreen { get; set; } = null!;

    public HeroSelectorMenu heroSelectorMenu { get; } = new();

    public HeroSpeechBubbleMenu heroSpeechBubbleMenu { get; } = new();

    public TransitionStatus CurrentStatus { get; private set; } = TransitionStatus.Hidden;

    /// <summary>The layer on which the hero is drawn. A tutorial can move the hero in front of everything else.</summary>
    public Layer ContainerLayer
    {
        get => heroBustContainer.Layer;
        set => heroBustContainer.SetLayerOfAll(value);
    }

    public Vector3 ContainerLocalPosition
    {
        get => heroBustContainer.LocalPosition;
        set => heroBustContainer.LocalPosition = value;
    }

    public Vector3 ContainerWorldPosition => heroBustContainer.Position;

    /// <summary>The player's own hero.</summary>
    public static Hero FavoriteHeroPref
    {
        get => (Hero)PlayerData.FavoriteHero;
        private set => PlayerData.FavoriteHero = (byte)value;
    }

    private AlignBust? currentBust => bust is { IsAlive: true } ? bust : null;

    private bool IsTransitioning => CurrentStatus is TransitionStatus.TransitionIn or TransitionStatus.TransitionOut;

    /// <summary>Shows the player's hero, once the account is loaded.</summary>
    public void Initialise() => SetFreeWeeklyHeroes(() =>
    {
        StateManager.Instance.ClearPreviousStatesAndSet(
            MenuManager.isSplashScreen ? StateManager.State.SplashScreen : StateManager.State.MainMenu);
        if (Dialog.CurrentDialog is { } open) StateManager.Instance.CurrentState = open.CurrentState;
        heroSpeechBubbleMenu.Initialise();
        if (FavoriteHeroPref != Hero.UNKNOWN) SetFavoriteHeroIfNotLocked(FavoriteHeroPref);
    });

    /// <summary>Makes this the player's hero, or the first available one if it is locked. The hero enters the menu with a greeting.</summary>
    public void SetFavoriteHeroIfNotLocked(Hero hero)
    {
        if (IsHeroLocked((int)hero)) hero = StandInFor(hero);
        FavoriteHeroPref = hero;
        BustFactory.PlayeHeroSound(hero, HeroesSounds.VOICE_GENERAL);
        SwitchHero(hero, withAnimation: true);
    }

    /// <summary>Shows the player's hero from the account that has just been loaded.</summary>
    public void OnAccountLoaded()
    {
        SetFreeWeeklyHeroes();
        if (FavoriteHeroPref != Hero.UNKNOWN && IsHeroLocked((int)FavoriteHeroPref)) StandInFor(FavoriteHeroPref);
        // Switch only in the main menu: other menus show another hero, and bring the player's hero back when they close.
        if (currentBust is not null && !MenuManager.Instance.IsBackButtonShowing()) SwitchHero(FavoriteHeroPref, withAnimation: true);
    }

    /// <summary>Replaces a hero that the player can't use this week by the first available one, and tells the player.</summary>
    private Hero StandInFor(Hero gone)
    {
        var hero = FavoriteHeroPref = heroSelectorMenu.GetFirstAvailableHeroIndex();
        PlayerData.MarkAsChanged();
        PlayerData.shouldSavePlayerData?.CheckIfShouldSave();
        var texts = World.Current.Localisation;
        MenuManager.WhenInMainMenu(() => ModalDialogInfo.Tell("heroGone.title", texts.Format("heroGone.text", texts.Get($"hero.{gone}"), texts.Get($"hero.{hero}"))));
        return hero;
    }

    /// <summary>Shows the player's hero again when the main menu opens.</summary>
    public void Show()
    {
        isWanted = true;
        if (currentBust is null)
        {
            CreateHeroBust(heroSelectorMenu.currentSelected);
            ShowHero(withAnimation: true);
        }
        else
        {
            SwitchHero(FavoriteHeroPref, withAnimation: true);
        }

        mainMenuBGScreen.Show();
    }

    /// <param name="tryHideHeroFirst">Whether the hero leaves visibly. Otherwise he or she disappears at once.</param>
    public void Hide(bool tryHideHeroFirst)
    {
        isWanted = false;
        // Hide the background, too: it would still be visible when the screen fades in again.
        mainMenuBGScreen.Hide();
        if (tryHideHeroFirst) HideHero(Leave);
        else Leave();

        void Leave()
        {
            relieved?.Object.Destroy();
            relieved = null;
            DestroyHeroBust();
            if (isWanted) Show();
        }
    }

    /// <summary>Shows another hero, who presents a menu and greets the player.</summary>
    public void ShowHeroForMenu(Hero hero, bool withAnimation, string greetings) => SwitchHero(hero, withAnimation, () =>
    {
        if (greetings.Length > 0) currentBust?.PlayCharacterSound(greetings);
        currentBust?.PlayAnimation("wink");
    });

    /// <summary>Shows the dealer to a player who has no hero yet.</summary>
    public void FTUEShowDealer()
    {
        DestroyHeroBust();
        heroSelectorMenu.SetCurrentSelected(Hero.UNKNOWN);
        heroSelectorMenu.heroNameLabel.Key = "hero.Dealer";
        CreateHeroBust(Hero.UNKNOWN);
        ShowHero(withAnimation: true);
    }

    public void SwitchHero(Hero hero, bool withAnimation, Action? onComplete = null)
    {
        // Nothing to do if this hero is already shown, or comes next.
        if (hero == (next?.Hero ?? currentHero))
        {
            onComplete?.Invoke();
            return;
        }

        heroSelectorMenu.SetCurrentSelected(hero);
        next = (hero, withAnimation, onComplete);
        if (IsTransitioning) return;
        if (withAnimation) RelieveHero();
        else DestroyHeroBust();
        BringNext();
    }

    /// <summary>Tells developers whether the hero is entering, shown or leaving. Adds nothing to the text in menus without a hero.</summary>
    public void Describe(StringBuilder text)
    {
        if (StateManager.Instance.CurrentState is StateManager.State.MainMenu or StateManager.State.HeroSelectorMenu
            or StateManager.State.HeroSpeechBubbleMenu or StateManager.State.ShopBuy or StateManager.State.ShopOpen or StateManager.State.Leaderboard)
            text.Append("HERO BUST MANAGER:\nCurrentStatus: ").Append(CurrentStatus).Append('\n');
    }

    /// <summary>Sets whether the idle hero looks around and plays facial animations.</summary>
    public void SetIsRandomIdleAnimation(bool value)
    {
        if (currentBust is { } shown) shown.IsRandomIdleAnimation = value;
        else HxDebug.Log("There is no hero to set animation for...");
    }

    /// <summary>Turns the hero towards the player, or a little towards the open hero menu.</summary>
    public void CurrentHeroBustNeutralLook()
    {
        if (currentBust is { } shown) LookAhead(shown);
    }

    /// <summary>Lets the hero play a facial animation.</summary>
    public void PlayAnimation(string animationName, bool lookAtPrev)
    {
        if (currentBust is { } shown) shown.PlayAnimation(animationName, lookAtPrev);
        else HxDebug.LogWarning("There is no hero to set animation for...");
    }

    private void BringNext()
    {
        var (hero, withAnimation, onComplete) = next!.Value;
        next = null;
        CreateHeroBust(hero);
        ShowHero(withAnimation, onComplete);
    }

    private void CreateHeroBust(Hero hero)
    {
        bust = BustFactory.Create((byte)hero, heroBustContainer);
        HxDebug.LogSF("Creating Favorite Hero Bust: {0}", bust.Object.Name);
        currentHero = hero;
        bust.Object.LocalPosition = Vector3.Zero;
        bust.Object.Name = "HeroSelection_" + bust.Object.Name;
        bust.Object.IsActive = false;
        CurrentStatus = TransitionStatus.Hidden;
    }

    private void DestroyHeroBust()
    {
        currentBust?.Object.Destroy();
        (bust, CurrentStatus) = (null, TransitionStatus.Hidden);
    }

    /// <summary>Moves the hero out of the menu. The next hero can enter at the same time.</summary>
    private void RelieveHero()
    {
        if (currentBust is not { } leaving) return;
        relieved = leaving;
        leaving.IsRandomIdleAnimation = false;
        MyTween.MoveTo(leaving, heroBustExitTransform.Position, TransitionTime, ease: MyTween.Ease.InSine, onComplete: () =>
        {
            leaving.Object.Destroy();
            if (relieved == leaving) relieved = null;
        });
    }

    private void ShowHero(bool withAnimation, Action? onComplete = null)
    {
        var entering = currentBust!;
        if (CurrentStatus != TransitionStatus.Hidden) return;
        entering.Object.Position = heroBustEntryTransform.Position;
        entering.Object.IsActive = true;
        // The hero's lower part is drawn only inside a ring. Update this ring in every frame, so that it moves with the entering hero.
        entering.materialHandler.forcePerFrameMaterialUpdate = true;
        entering.materialHandler.ClippingRadius = ClippingRadius;
        entering.Smile();
        LookAhead(entering);
        CurrentStatus = TransitionStatus.TransitionIn;
        MyTween.Wait(entering, withAnimation ? TransitionTime / 2f : 0f, ChangeName);
        if (withAnimation)
        {
            MyTween.MoveTo(entering, ContainerWorldPosition, TransitionTime, ease: MyTween.Ease.OutSine, onComplete: Arrive);
        }
        else
        {
            entering.Object.Position = ContainerWorldPosition;
            Arrive();
        }

        // Changes the name when the next hero is halfway in. If the dealer enters, the old name stays, as the name plate is being hidden.
        void ChangeName()
        {
            if (currentHero < Hero.MAX) heroSelectorMenu.heroNameLabel.Key = "hero." + currentHero;
        }

        void Arrive()
        {
            CurrentStatus = TransitionStatus.Showing;
            entering.IsRandomIdleAnimation = !MenuManager.isSplashScreen && !heroSpeechBubbleMenu.IsActive;
            var waiting = next;
            next = null;
            if (waiting is { } other) SwitchHero(other.Hero, other.WithAnimation, other.OnComplete);
            onComplete?.Invoke();
        }
    }

    private void HideHero(Action onComplete)
    {
        if (CurrentStatus != TransitionStatus.Showing || currentBust is not { } leaving)
        {
            onComplete();
            return;
        }

        CurrentStatus = TransitionStatus.TransitionOut;
        leaving.IsRandomIdleAnimation = false;
        LookAhead(leaving);
        MyTween.MoveTo(leaving, heroBustExitTransform.Position, TransitionTime, ease: MyTween.Ease.InSine, onComplete: () =>
        {
            leaving.Object.IsActive = false;
            CurrentStatus = TransitionStatus.Hidden;
            onComplete();
        });
    }

    /// <summary>Turns a hero towards the player, or a little towards the hero menu if it is open.</summary>
    private void LookAhead(AlignBust looking)
    {
        var x = ContainerWorldPosition.X + (IsMenuActive ? TowardsBoards : 0f);
        looking.LookAtPos(looking.NeutralWorldPos with { X = x }, LookTime, AlignBust.FastEyes, null);
    }
}
