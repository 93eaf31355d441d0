/*
 * Dresses a winner's hero with objects that are built once and then moved from hero to hero: a
 * banner, a light and a fan of cards. For each winner, WinnerViewManager calls SetUp, Start,
 * Animate and, after a wait, Stop; Reset follows when the presentation of all winners ends. Start
 * only places things in their hidden or starting poses, and Animate starts the tweens from there.
 * The guns and particles come from pools and are given back in Stop. The avatar set by SetUp is
 * shared by all steps, so it must stay the same until Stop has restored its name tag and ability
 * button.
 */
using System.Numerics;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Assets;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>
/// Presents one winner: two revolvers swing in beside the hero and fire, a banner appears above, and the winning cards rise below. One object
/// is used for all winners.
/// </summary>
public sealed class WinnerView
{
    private const float GunStartPosX = 20f;
    private const float GunStartPosY = 0f;
    private const float GunStartRotX = -25f;
    private const float GunEndPosX = 43f;
    private const float GunEndPosY = -88f;
    private const float GunEndRotX = -43f;
    private const float GunPosZ = 94f;
    private const float GunScale = 1.6f;
    private const float BannerStartPosY = 0f;
    private const float BannerEndPosY = 150f;
    private const float BannerEndScale = 0.57f;
    private const float CardFanStartPosY = -400f;
    private const float CardFanEndPosY = -181f;
    /// <summary>
    /// Used as the fan's yOffset, so the fan's own origin must lie this far, times the scale, below
    /// the height meant for the cards.
    /// </summary>
    private const float CardFanRadius = 255f;
    private const float CardFanScale = 0.62f;
    private const int BannerDepth = 130;
    private const int LightDepth = TableParts.Room + 1;
    private const float TimeToLight = 0.3f;
    private const float TimeToDim = 0.2f;

    private static readonly Vector3 NameTagCenteredPos = new(0f, -88f, -200f);

    private readonly SceneObject home;
    private readonly SceneObject banner;
    private readonly UiPanel light;
    private readonly UiLabel rank;
    private readonly CardsFan cardsFan;

    /// <summary>Keeps the cards of earlier winners, hidden. The next winner's hand may need some of them again.</summary>
    private readonly CardsFan cardsSeen;
    private TableAvatar avatar = null!;
    private Hand playersWinningHand = null!;
    private GunController gunLeft = null!;
    private GunController gunRight = null!;
    /// <summary>
    /// Null until the delayed spawn in Animate has run, and again after Stop.
    /// </summary>
    private VFXControl? softParticlesVfxControl;
    private Vector3 nameTagPreviousePosition;
    private Vector3 abilityScale;

    /// <summary>Creates the banner and the fan. While nobody is presented, they are children of the home object.</summary>
    public WinnerView(SceneObject home)
    {
        this.home = home;
        banner = new("Sprite_WinnerBanner", home, active: false) { Layer = Layer.UI };
        banner.Add<UiPanel>(static panel => panel.Depth = BannerDepth);
        banner.Add<UiSprite>(static sprite =>
        {
            sprite.Atlas = sprite.Object.World.Resources.Atlas(GameAssets.MainAtlas);
            (sprite.SpriteName, sprite.Size) = ("instructionBg", new(502f, 128f));
        });
        var text = Parts.Title(banner, "", new(0f, 4f), new(340f, 80f), 72f);
        // The word "WINNER" isn't translated, as it is understood everywhere.
        (text.Text, text.Color) = ("WINNER", Parts.Cream);
        rank = WordsPlate.Under(Parts.Label(banner, "", new(0f, -62f), new(480f, 40f), 25f));

        light = TableParts.Panel(home, "Light on the Winner", LightDepth);
        LightRays.Celebrate(light.Object);
        light.Object.Add<Turns>(static turns => turns.DegreesPerSecond = 6f);
        light.Object.IsActive = false;

        var fan = new SceneObject("CardsFan_WinnigHand", home, active: false) { Layer = Layer.UI };
        // The cards lie one depth above the light, which would otherwise be drawn at the same
        // depth.
        cardsFan = fan.Add<CardsFan>(static fan =>
        {
            (fan.maxCards, fan.degreePerCard, fan.contractedSpaceX) = (5, 15f, 10);
            (fan.yOffset, fan.depthOffset) = (CardFanRadius, LightDepth + 1);
        });
        cardsSeen = new SceneObject("Cards Seen", home, active: false).Add<CardsFan>();
    }

    /// <summary>Whether a winner is being presented.</summary>
    public bool IsAnimating { get; private set; }

    private SceneObject HeroPanel => avatar.hero.Object;

    /// <summary>
    /// Must precede Start. Call it only after Stop for the previous winner, because Stop restores
    /// the buttons and name tag of whichever avatar is stored here.
    /// </summary>
    public void SetUp(TableAvatar avatar, Hand hand) => (this.avatar, playersWinningHand) = (avatar, hand);

    /// <summary>Places the winning cards, revolvers and banner at the winner's hero, for <see cref="Animate"/>.</summary>
    public void Start()
    {
        IsAnimating = true;
        rank.Text = GameController.Instance.Table.TitleOf(GameController.Instance.Table[avatar.localSeatIndex]);
        // Clear the label at the seat, as the banner now names the hand.
        avatar.handRankLabel.Text = "";
        cardsFan.Object.SetParent(HeroPanel, keepWorldPose: false);
        // Subtracts the scaled radius: 255 * 0.62 = 158.1, so the fan starts at -400 - 158.1 =
        // -558.1 and Animate raises it to -181 - 158.1 = -339.1.
        cardsFan.Object.LocalPosition = new(0f, CardFanStartPosY - (CardFanRadius * CardFanScale), 100f);
        cardsFan.Object.LocalRotation = Quaternion.Identity;
        cardsFan.Object.LocalScale = Vector3.Zero;
        cardsFan.Object.SetLayerOfAll(Layer.UI);
        // Iterates over a copy, because Move takes each card out of this very list.
        foreach (var card in cardsFan.cards.ToArray()) Move(card, cardsSeen);
        // Runs after the old cards have been put aside, so a community card that both winners use
        // goes to cardsSeen and comes straight back. Cards without a view are skipped.
        for (var i = 0; i < playersWinningHand.CountInUse; i++)
        {
            if (playersWinningHand.getCard(i).view is { } card) Move(card, cardsFan);
        }

        (gunLeft, gunRight) = (TakeGun(), TakeGun());
        PositionGuns();
        banner.SetParent(HeroPanel, keepWorldPose: false);
        banner.LocalPosition = new(0f, BannerStartPosY, -200f);
        banner.LocalScale = Vector3.Zero;
        light.Object.SetParent(HeroPanel, keepWorldPose: false);
        light.Object.SetLayerOfAll(Layer.UI);
        // Transparent and still inactive; Animate activates the light and fades it in.
        light.Alpha = 0f;
    }

    /// <summary>
    /// Mirrors the guns about the hero: the left one gets x = 20 and a turn of 90 degrees, the
    /// right one x = -20 and -90. The poses are local, so the guns must already be children of the
    /// hero.
    /// </summary>
    public void PositionGuns()
    {
        Position(gunLeft, 1f);
        Position(gunRight, -1f);

        static void Position(GunController gun, float side)
        {
            gun.Object.LocalPosition = new(side * GunStartPosX, GunStartPosY, GunPosZ);
            gun.Object.Angles = new(GunStartRotX, side * 90f, 0f);
            gun.Object.LocalScale = new(GunScale);
        }
    }

    /// <summary>
    /// Needs the poses from Start. The guns and banner share a delay of 0.3 seconds, while the
    /// light, name tag and card fan begin at once.
    /// </summary>
    public void Animate()
    {
        // Read before the tween below moves the tag, since Stop slides it back to this position.
        nameTagPreviousePosition = avatar.playerNameBg.Object.LocalPosition;
        MyTween.MoveTo(avatar.playerNameBg, NameTagCenteredPos, 0.5f, coordinateSystem: MyTween.CoordinateSystem.Local, ease: MyTween.Ease.OutSine);
        SwingIn(gunLeft, GunEndPosX);
        SwingIn(gunRight, -GunEndPosX);

        light.Object.IsActive = true;
        MyTween.ValueTo(avatar, 0f, 1f, TimeToLight, part => light.Alpha = part);
        // Store the scale of the ability's button, to restore it when the banner has gone.
        abilityScale = avatar.abilityButton.Object.LocalScale;
        MyTween.ScaleTo(avatar.abilityButton, Vector3.Zero, TimeToDim);

        banner.IsActive = true;
        var sprite = banner.Require<UiSprite>();
        MyTween.ScaleTo(sprite, new(BannerEndScale), 1f, 0.3f, MyTween.Ease.Spring);
        MyTween.MoveYTo(sprite, BannerEndPosY, 0.9f, 0.3f, MyTween.CoordinateSystem.Local);

        cardsFan.Object.IsActive = true;
        MyTween.MoveYTo(cardsFan, CardFanEndPosY - (CardFanRadius * CardFanScale), 0.5f, 0f, MyTween.CoordinateSystem.Local, MyTween.Ease.Spring);
        MyTween.ScaleTo(cardsFan, new(CardFanScale), 1f, ease: MyTween.Ease.Spring);

        // This callback can come due after Stop, so SpawnParticles checks IsAnimating itself.
        MyTween.Wait(cardsFan, 0.5f, SpawnParticles);
    }

    /// <summary>Ends the presentation of the winner. <see cref="Reset"/> then removes the cards.</summary>
    public void Stop()
    {
        // Makes repeated calls harmless: WinnerViewManager stops each winner and then stops again
        // when it puts everything away. Without the check, the guns would be despawned twice, or
        // be null if nobody had been presented.
        if (!IsAnimating) return;
        IsAnimating = false;
        gunLeft.Despawn();
        gunRight.Despawn();
        softParticlesVfxControl?.Despawn();
        softParticlesVfxControl = null;
        banner.IsActive = light.Object.IsActive = false;
        MyTween.ScaleTo(avatar.abilityButton, abilityScale, TimeToDim);
        MyTween.ScaleTo(cardsFan, Vector3.Zero, TimeToDim);
        MyTween.MoveTo(
            avatar.playerNameBg, nameTagPreviousePosition, 0.2f, coordinateSystem: MyTween.CoordinateSystem.Local, ease: MyTween.Ease.OutSine);
    }

    /// <summary>Removes the cards, and detaches the fan from the seat when the last one is gone.</summary>
    public void Reset()
    {
        banner.SetParent(home, keepWorldPose: false);
        light.Object.SetParent(home, keepWorldPose: false);
        cardsSeen.Reset(showAnimation: false);
        // An empty fan has no card whose removal could trigger the callback, so it is hidden
        // directly.
        if (cardsFan.Count == 0) Hide();
        else cardsFan.Reset(showAnimation: true, HideAfterLast);

        void HideAfterLast()
        {
            // Does nothing while a card is still a child of the fan, because deactivating the fan
            // would hide that card too early.
            if (cardsFan.Object.GetInChildren<CardViewBase>() is null) Hide();
        }

        void Hide()
        {
            cardsFan.Object.IsActive = false;
            cardsFan.Object.SetParent(home, keepWorldPose: false);
        }
    }

    /// <summary>
    /// Takes the card out of its present fan, if it has one, before placing it, so that no card is
    /// listed in two fans. Start uses it in both directions between cardsFan and cardsSeen.
    /// </summary>
    private static void Move(CardViewBase card, CardsFan fan)
    {
        card.fan?.RemoveCard(card, card.fan.Object);
        card.Object.SetLayerOfAll(Layer.UI);
        fan.PlaceCard(card);
    }

    /// <summary>
    /// Changes only the X angle, from -25 to -43 degrees, and keeps the Y angle that tells the two
    /// sides apart. The shot is tied to the end of the move, 0.3 + 0.8 = 1.1 seconds after Animate.
    /// </summary>
    private static void SwingIn(GunController gun, float x)
    {
        const float Delay = 0.3f;
        const float Time = 0.8f;
        MyTween.RotateTo(gun, Angles.ToRotation(gun.Object.Angles with { X = GunEndRotX }), Time, Delay);
        MyTween.MoveTo(
            gun, new(x, GunEndPosY, gun.Object.LocalPosition.Z), Time, Delay, MyTween.CoordinateSystem.Local, MyTween.Ease.Spring,
            () => gun.FireGun(null));
    }

    /// <summary>
    /// Spawns a pooled gun under the current hero. Layer and depth are set on every take, as the
    /// depth is derived from this hero's: one lower than his panel.
    /// </summary>
    private GunController TakeGun()
    {
        var gun = (GunController)Pool.Get(home.World.Resources.Template(Revolver.PrefabPath)!, 2).Spawn(HeroPanel);
        gun.Object.SetLayerOfAll(Layer.UI);
        gun.Object.Require<UiPanel>().Depth = avatar.hero.Depth - 1;
        return gun;
    }

    private void SpawnParticles()
    {
        // Leaving the table may have ended the animation meanwhile.
        if (!IsAnimating) return;
        // Kept in the field so that Stop can despawn it. The spawn may yield nothing, in which
        // case there is nothing to place.
        softParticlesVfxControl = VFXManager.Instance.Spawn(VFXManager.COLLISION_SOFT_PARTICLES, HeroPanel);
        if (softParticlesVfxControl?.Object is not { } effect) return;
        (effect.LocalPosition, effect.LocalScale) = (new(0f, 0f, 50f), Vector3.One);
        effect.SetLayerOfAll(Layer.UI);
    }
}
