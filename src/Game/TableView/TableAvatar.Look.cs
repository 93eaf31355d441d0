/*
 * Assembles the object tree of one seat and hands its parts to the TableAvatar and its helper
 * components. Build works out the seat's draw depth and the ring's offset, then runs the steps in
 * a fixed order, since later ones read fields that earlier ones set: the plates need the hero's
 * panels and turn clock, the marks need the name plate, and the ability needs the choice and the
 * speech. Parts under the seat's object are placed from the ring and move with the seat, while
 * parts under the felt take the plan's positions as they are. The local player's own seat gets
 * other sizes and places than the rest, and a few extra components.
 */
using System.Numerics;
using Faceoff.Engine.Art;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;
using Faceoff.GameCore.Scenes.Table;

namespace Faceoff.GameCore.TableView;

/// <summary>Builds a seat with its hero, plates, cards and marks.</summary>
internal static class TableAvatarLook
{
    /// <summary>The number of depths that a seat needs for its panels.</summary>
    private const int PanelsPerSeat = 5;

    /// <summary>The smallest font size on a seat's plates, for long texts.</summary>
    private const float SmallestName = 15f;

    /// <param name="parent">The parent of the seat's object.</param>
    /// <param name="felt">The parent of everything that lies on the table.</param>
    /// <param name="number">The seat's number, counted from the local player.</param>
    /// <param name="plan">The positions of the seat's parts.</param>
    /// <param name="x">The horizontal position of the seat's object. Its sign decides to which edge of the table the seat is moved.</param>
    public static TableAvatar Build(SceneObject parent, SceneObject felt, int number, SeatPlan plan, float x)
    {
        // Each seat has a block of depths of its own: seat 0 starts at Seats, seat 1 at Seats + 5.
        // BuildHero takes the first four of a block, so a seat's panels can't mix with the next
        // seat's.
        var depth = TableParts.Seats + (number * PanelsPerSeat);
        var seat = Parts.At(parent, "Seat " + number.ToString(GameCulture.Numbers), new(x, plan.Ring.Y));
        // The ring's place relative to the seat's object. With Ring.X = -500 and x = -640 it is
        // 140, and -640 + 140 gives -500 again. Y is zero because the object already stands at
        // Ring.Y.
        var ring = plan.Ring with { X = plan.Ring.X - x, Y = 0f };
        return seat.Add<TableAvatar>(avatar =>
        {
            // This must come first: it fills heroPanels and turnClock, which the next steps read.
            var (highlight, poster) = BuildHero(avatar, seat, ring, plan, depth);
            var touch = BuildPlates(avatar, plan);
            avatar.choice = seat.Add<SeatChoice>(choice =>
                (choice.tableAvatar, choice.heroTouch, choice.playerSelectableHighlight, choice.wantedPoster) = (avatar, touch, highlight, poster));
            BuildMarks(avatar, seat, plan);
            BuildBet(avatar, seat, felt, ring, plan);
            BuildWords(avatar, seat, ring, plan);
            BuildCards(avatar, seat, felt, ring, plan);
            BuildAbility(avatar, plan);
        });
    }

    private static (SceneObject Highlight, WantedPoster Poster) BuildHero(TableAvatar avatar, SceneObject seat, Vector2 ring, SeatPlan plan, int depth)
    {
        // The lower a sprite's depth, the further back it lies: wanted poster -9, shadow -6,
        // choice highlight -5, clock track -4, clock -3, ground -2, ring -1, silhouette 0. Keep
        // this order when adding a sprite here.
        avatar.hero = TableParts.Panel(seat, "Hero", depth, ring);
        var back = Scaled(avatar.hero.Object, "Ring", plan.Scale);
        Parts.Sprite(back, "seat-shadow", default, depth: -6);
        // The clock hangs on the hero and not on the scaled "Ring" object, so its size is
        // multiplied by the plan's scale here. At scale 0.5 it measures 120 instead of 240.
        var time = Parts.Sprite(avatar.hero.Object, "seat-timer-left", default, new Vector2(240f) * plan.Scale, -3);
        (time.FillDirection, time.Pace) = (FillDirection.Radial, Pace.Slow);
        Parts.Sprite(time.Object, "seat-timer-track", default, time.Size, -4);
        // The blinking starts switched off; the turn clock receives it together with the ring and
        // so can switch it on.
        var blinking = time.Object.Add<UiTweenAlpha>(static blink => (blink.Enabled, blink.To, blink.Seconds) = (false, 0.35f, 0.35f));
        time.Object.Clock = seat.World.Clock;
        avatar.turnClock = time.Object.Add<TurnClock>(clock => (clock.ring, clock.blinking) = (time, blinking));
        var ground = Parts.Sprite(back, "seat-ground", default, depth: -2);
        Parts.Sprite(back, "seat-ring", default, depth: -1);
        avatar.ringSprites = [ground];
        avatar.unknownSilhoutte = Parts.Sprite(back, "seat-silhouette", default).Object;

        var bust = TableParts.Panel(avatar.hero.Object, "Bust", depth + 1);
        avatar.bustAnchor = Scaled(bust.Object, "Anchor", plan.Scale);

        var guests = TableParts.Panel(avatar.hero.Object, "Guests", depth + 2);
        var front = TableParts.Panel(avatar.hero.Object, "Plates", depth + 3);
        // The order matters, as other steps pick panels by index: the last one carries plates and
        // marks, and index 2 carries the ability's glass.
        avatar.heroPanels = [avatar.hero, bust, guests, front];
        var over = Scaled(front.Object, "Over the Ring", plan.Scale);
        avatar.outOfPlayLook = Parts.Sprite(over, "seat-ring-folded", default, depth: -2).Object;
        avatar.jailIcon = Parts.Sprite(over, "seat-jail", default, depth: -1).Object;
        avatar.jailIcon.IsActive = false;
        // The highlight lies behind the turn's clock, at the same place.
        var highlight = Parts.Sprite(back, "seat-choose", default, depth: -5).Object;
        highlight.IsActive = false;

        var paper = Parts.Sprite(avatar.hero.Object, "seat-wanted", new(4f, -1f), depth: -9);
        var poster = paper.Object;
        // A click on the wanted poster behind the hero also chooses the hero.
        poster.Add<HeroTouch>(touch =>
        {
            touch.area = poster.Add<BoxCollider>(area => area.Fit(paper));
            touch.Tapped = () =>
            {
                // The choice is read at the tap and not now, because Build sets it only after this
                // method has returned. The test keeps the poster from passing on a tap while the
                // seat can't be chosen.
                if (avatar.choice.IsSelectable) avatar.choice.OnClick();
            };
        });
        Parts.Title(poster, "seat.wanted", new(-3f, 113f), new(170f, 34f), 29f, -8).Color = Parts.Oxblood;
        poster.IsActive = false;
        // The WantedPoster component sits on the hero, which stays active, and not on the poster
        // itself, which starts inactive.
        return (highlight, avatar.hero.Object.Add<WantedPoster>(wanted => wanted.poster = poster));
    }

    private static HeroTouch BuildPlates(TableAvatar avatar, SeatPlan plan)
    {
        // Heights follow from the font size. For the own seat, font 22 gives a name plate 31 high
        // and a stack plate 41 high; for the others, font 20 gives 29 and 39. A larger font
        // therefore moves everything below it.
        var (width, font, top) = plan.IsOwn ? (168f, 22f, 56f) : (150f, 20f, 44f);
        var (nameHeight, stackHeight) = (font + 9f, font + 19f);
        var front = avatar.heroPanels[^1].Object;

        // The top edge of the name plate lies exactly `top` below the ring's centre: for the own
        // seat the centre is at -56 - 15.5 = -71.5. Icon, stack and "has left" plate are its
        // children and move along.
        avatar.playerNameBg = Parts.Sprite(front, "plate-name", new(0f, -top - (nameHeight / 2f)), new(width - 8f, nameHeight), 2);
        var plate = avatar.playerNameBg.Object;
        Parts.Sprite(plate, "plate-folded", default, avatar.playerNameBg.Size, 1);
        avatar.playerNameLabel = Parts.Name(plate, new(8f, 0.5f), new(width - 40f, nameHeight), font);
        (avatar.playerNameLabel.Color, avatar.playerNameLabel.IsPlain) = (Parts.Cream, true);
        avatar.playerNameLabel.SmallestSize = SmallestName;
        // Lies above the name plate's other sprites except the icon and pulses between faint and
        // half visible. The turn clock keeps a reference to it, so that clock must exist already.
        var highlight = avatar.turnClock.nameHighlight = Parts.Sprite(plate, "plate-stack", default, avatar.playerNameBg.Size, 3);
        (highlight.Color, highlight.Pace) = (Parts.Brass, Pace.Slow);
        highlight.Object.Add<UiTweenAlpha>(static pulse => (pulse.From, pulse.To, pulse.Seconds) = (0.15f, 0.45f, 0.8f));

        var stack = UnderName();
        Parts.Sprite(stack, "chip-oxblood", new(16f - (width / 2f), -2.5f), new(font + 1f), 1);
        avatar.chipstackAmount = Parts.Figures(stack, new(11f, -2f), new(width - 44f, stackHeight - 6f), font + 3f, 2);
        avatar.playerIcon = Parts.Sprite(plate, "", new(7f - (width / 2f), 2f), new(font + 14f), 5);
        // Has the same place and size as the stack plate, so it covers the chips when it is
        // switched on.
        avatar.hasLeftLabel = UnderName();
        Parts.Label(avatar.hasLeftLabel, "seat.hasLeft", new(0f, -2f), new(width - 16f, stackHeight - 8f), 20f, 2);
        avatar.hasLeftLabel.IsActive = false;

        // How far the touch area reaches above and below the ring's centre. For the own seat at
        // scale 1 that is 100 up and 56 + 31 + 41 - 6 = 122 down, which makes a box 222 high with
        // its centre at -11. The 6 is the overlap of the two plates.
        var (above, below) = (100f * plan.Scale, top + nameHeight + stackHeight - 6f);
        return avatar.hero.Object.Add<HeroTouch>(touch => touch.area = avatar.hero.Object.Add<BoxCollider>(area =>
            (area.Center, area.Size, area.Enabled) = (new(0f, (above - below) / 2f, 0f), new(width, above + below, 0f), false)));

        // Places a plate below the name with an overlap of 6. With heights 31 and 41 the centre is
        // at -36 + 6 = -30, so its upper edge is at -9.5 while the name plate ends at -15.5.
        SceneObject UnderName() => Parts.Sprite(plate, "plate-stack", new(0f, -(nameHeight + stackHeight) / 2f + 6f), new(width, stackHeight)).Object;
    }

    private static void BuildMarks(TableAvatar avatar, SceneObject seat, SeatPlan plan)
    {
        var (front, radius) = (avatar.heroPanels[^1].Object, 73f * plan.Scale);
        // The counters stand left and right of the ring at this distance: at scale 1, 77 for the
        // own seat and 90 for the others.
        var aside = radius + (plan.IsOwn ? 4f : 17f);
        (avatar.bulletsAnchor, avatar.shotsLeftLabel) = Counter(front, "cartridge", new(13f, 19f), new(-aside, -26f));
        (var star, avatar.levelLabel) = Counter(front, "icon-xp", new(20f), new(aside, -26f));

        // The offline icon goes to the side where the bet's sum is, the spin power to the opposite
        // side, so the two never share a corner.
        var inwards = plan.HasSumOnRight ? 1f : -1f;
        // The same height as the counters. A mark of an own seat is 156 wide and reaches 78 to
        // each side, while at scale 1 a counter covers 50 to 104, so they overlap; CoveredCounters
        // is given both groups for that reason.
        var acrossRing = new Vector2(0f, -26f);
        avatar.waitingForNewHandLabel = Mark("seat.waiting");
        avatar.isBustedLabel = Mark("seat.busted");
        avatar.buyingInLabel = Mark("seat.buyingIn");
        avatar.sitOutLabel = Mark("seat.sittingOut");
        // The note covers the player's name, not the hero's face.
        avatar.notificationLabel = WordsPlate.Under(Parts.Label(avatar.playerNameBg.Object, "", default, new(plan.IsOwn ? 156f : 142f, 30f), 20f, 24));
        avatar.notificationLabel.SmallestSize = SmallestName;
        avatar.notificationLabel.Object.Clock = seat.World.Clock;
        front.Add<CoveredCounters>(covered =>
        {
            // Counter returns the icon, but the parent is the plate that holds both icon and
            // number, so the whole counter is meant here.
            covered.Counters = [avatar.bulletsAnchor.Parent!, star.Parent!];
            covered.Marks = [avatar.waitingForNewHandLabel, avatar.isBustedLabel, avatar.buyingInLabel, avatar.sitOutLabel, avatar.hasLeftLabel];
        });
        var offline = Parts.Sprite(front, "seat-offline", new(inwards * radius * 0.72f, radius * 0.72f), new(38f), 8).Object;
        offline.IsActive = false;
        avatar.connection = seat.Add<ConnectionWatch>(watch => (watch.tableAvatar, watch.disconnectedIcon) = (avatar, offline));
        var luck = Parts.Title(front, "", new(-inwards * radius * 0.86f, radius * 0.7f), new(36f, 30f), 26f, 9);
        (luck.Color, luck.Effect, luck.EffectDistance) = (Parts.Ink, Engine.Text.TextEffect.Outline, 2.5f);
        Parts.Sprite(luck.Object, "commonCardDiceNumberBg", new(5f, 3f), new(52f), 8);
        avatar.spinPower = luck.Object.Add<SpinPower>(power => (power.tableAvatar, power.spinPowerLabel) = (avatar, luck));
        avatar.emoticon = Parts.Sprite(front, "", new(0f, radius));

        // The bubble is a child of the words and lies one depth behind them. BuildAbility hands
        // these words to GivesWay, so the speech has to be built before the ability.
        var said = TableParts.Sign(avatar.hero.Object, "Speech", TableParts.Bubbles, plan.Speech).Object;
        var words = Parts.Label(said, "", default, new(plan.SpeechWidth, 90f), 20f);
        var bubble = Parts.Sprite(words.Object, "speech-bubble", default, depth: -1);
        words.Object.Add<BubbleShape>(shape => shape.Ground = bubble);
        avatar.speech = words.Object.Add<HeroSpeech>(speech => (speech.speechBubble, speech.bubbleGround, speech.tableAvatar, speech.Plan) = (words, bubble, avatar, plan));

        SceneObject Mark(string key)
        {
            var mark = Parts.Sprite(front, "plate-stack", acrossRing, new(plan.IsOwn ? 156f : 142f, 32f), 6);
            mark.Color = new(214, 200, 170);
            Parts.Label(mark.Object, key, new(0f, -1f), mark.Size - new Vector2(16f, 6f), 20f, 7).SmallestSize = SmallestName;
            return mark.Object;
        }
    }

    /// <summary>Builds the glass that fills while the hero's ability recharges.</summary>
    private static void BuildAbility(TableAvatar avatar, SeatPlan plan)
    {
        // For other seats the glass goes to the side away from the hand: a hand with X above 0
        // puts it at -62, any other at 62.
        var place = plan.IsOwn ? new Vector2(-53f, 112f) : new(plan.Hand.X > 0f ? -62f : 62f, 66f);
        var button = Scaled(avatar.heroPanels[2].Object, "Ability", plan.IsOwn ? 0.68f : 0.42f);
        (button.LocalPosition, button.Clock) = (new(place, 0f), button.World.Clock);
        var look = Parts.At(button, "Look");
        if (!plan.IsOwn) look.Add<GivesWay>(aside => aside.Words = avatar.speech.speechBubble);
        var container = Parts.At(look, "Glass");
        // Depths within the glass rise from back to front: ground 10, shadow 11, fill 12, bolt 13,
        // rays 14, charged look 15, sparks 16.
        var ground = Parts.Sprite(container, "ability", default, depth: 10);
        container.Add<HeroAbilityInfo>(info => info.tableAvatar = avatar);
        // The glass with the ability's charge can be clicked like the hero.
        container.Add<HeroTouch>(touch =>
        {
            touch.area = container.Add<BoxCollider>(area => area.Size = new(ground.Size, 0f));
            // The method is bound at once, unlike in the poster's handler, so the choice must have
            // been assigned before this step.
            touch.Tapped = avatar.choice.OnClick;
        });
        var (shadow, fill) = (Filling("ability-shadow", 11), Filling("ability-fill", 12));
        Parts.Sprite(container, "ability-bolt", default, depth: 13);
        // The swarm's duration is the glass's fill time, so the sparks last as long as the filling
        // does.
        var sparks = EffectTemplates.Swarm(container, "Sparks", "spark", static sparks =>
        {
            (sparks.Depth, sparks.Duration, sparks.Rate, sparks.Life) = (16, HeroAbilityPowerFill.FillTime, 50f, new(0.4f, 0.8f));
            (sparks.Speed, sparks.Pull, sparks.Growth) = (new(80f, 200f), new(0f, -160f), new(24f, 6f));
            sparks.Colors = [Parts.Cream, Parts.Brass];
        });

        var rays = Parts.Sprite(look, "ability-rays", default, depth: 14).Object;
        rays.Add<Turns>();
        var charged = Parts.Sprite(look, "ability-off", default, depth: 15);
        avatar.abilityButton = button.Add<HeroAbilityButton>(ability =>
        {
            (ability.tableAvatar, ability.look, ability.rays, ability.charged) = (avatar, look, rays, charged);
            ability.powerFill = container.Add<HeroAbilityPowerFill>(glass => (glass.rechargeSprite, glass.rechargeShadow, glass.smallParticles) = (fill, shadow, sparks));
        });
        // Only the local player's charged look takes clicks and shows the ability's explanation by
        // itself; it lies in front of the glass, which has its own touch area.
        if (plan.IsOwn)
        {
            charged.Object.Name = "heroAbilityButton";
            Parts.Clickable(charged, avatar.choice.OnClick);
            charged.Object.Add<HeroAbilityInfo>(info => info.tableAvatar = avatar);
        }

        UiSprite Filling(string name, int depth)
        {
            // Both fillings start empty and fill along the vertical; HeroAbilityPowerFill gets
            // them to move.
            var filling = Parts.Sprite(container, name, default, depth: depth);
            (filling.FillDirection, filling.FillAmount) = (FillDirection.Vertical, 0f);
            return filling;
        }
    }

    /// <summary>Builds a small icon with a number beside it.</summary>
    private static (SceneObject Icon, UiLabel Figure) Counter(SceneObject parent, string icon, Vector2 iconSize, Vector2 place)
    {
        // The plate is the parent of icon and number, so switching it off hides both. The icon
        // stands 15 left of its centre and the number 8 right.
        var counter = Parts.Sprite(parent, "plate-words", place, new(54f, 28f)).Object;
        var figure = Parts.Figures(counter, new(8f, 0f), new(28f, 24f), 20f, 5);
        (figure.Color, figure.SmallestSize) = (Parts.Cream, SmallestName);
        return (Parts.Sprite(counter, icon, new(-15f, 0f), iconSize, 4).Object, figure);
    }

    private static void BuildBet(TableAvatar avatar, SceneObject seat, SceneObject felt, Vector2 ring, SeatPlan plan)
    {
        avatar.chipPlacement = Parts.At(felt, "Chips of a Seat", plan.Bet);
        // The own button lies on the felt at the plan's position. For other seats it hangs on the
        // seat, so the ring's offset has to be added.
        avatar.dealerChipPosition = Parts.At(plan.IsOwn ? felt : seat, "Dealer's Button of a Seat", plan.IsOwn ? plan.Button : ring + plan.Button);
        avatar.playedCardPosition = Parts.At(felt, "Played Card of a Seat", plan.Played);
        avatar.calloutPosition = Parts.At(seat, "Callout of a Seat", ring + plan.Callout);

        var side = plan.HasSumOnRight ? 1f : -1f;
        var bet = TableParts.Panel(felt, "Bet", TableParts.Chips - 1).Object;
        var plate = Parts.Sprite(bet, "plate-bet", new(side * 14f, -6f), new(82f, 36f));
        // The pivot is the plate's inner edge, 14 from the panel's origin. When FitsText changes
        // the width for a longer sum, that edge stays put and the plate grows outwards.
        plate.Pivot = plan.HasSumOnRight ? AnchorSide.Left : AnchorSide.Right;
        avatar.betAmount = Parts.Figures(plate.Object, new(side * 48f, 1f), new(62f, 30f), 24f);
        avatar.betAmount.Color = Parts.Cream;
        plate.Object.Add<FitsText>(fits => (fits.Label, fits.Plate, fits.Margin) = (avatar.betAmount, plate, 20f));
        (avatar.betAmountBg, avatar.hasBetOnRight) = (bet, plan.HasSumOnRight);
    }

    private static void BuildWords(TableAvatar avatar, SceneObject seat, Vector2 ring, SeatPlan plan)
    {
        // Labels of the seats at the far side are shifted away from the cards.
        var aside = plan.Ring.Y > 200f ? MathF.Sign(plan.Ring.X) : 0f;
        // `aside` is -1 or 1 for a far seat on the left or right, and 0 for near seats and one in
        // the middle. A far seat with Ring.X = -400 gets its last move at x = -16, a near one at
        // 0.
        avatar.lastPokerActionLabel = Words("Last Move", TableParts.Seats - 2, plan.IsOwn ? new(36f, 113f) : new(16f * aside, -122f), Parts.Title, new(130f, 28f), 22f);
        // The name of the seat's hand lies where it covers neither open cards nor the log.
        var (rank, rankSize) = plan.IsOwn ? (new(210f, 42f), new(250f, 52f))
            : aside == 0f ? (new Vector2(0f, -133f), new Vector2(200f, 52f)) : (new(29f * aside, -147f), new(136f, 78f));
        // Far seats at the sides get a narrower, taller box, 136 by 78 instead of 200 by 52, so
        // long names wrap there. The own label grows upwards.
        avatar.handRankLabel = Words("Hand Rank", TableParts.Bubbles, rank, Parts.Label, rankSize, 20f, plan.IsOwn);
        // Put the ability's explanation on a panel of its own: `KeepsSize` keeps this panel readable where narrow screens shrink the seat.
        var ability = TableParts.Panel(seat, "Ability", TableParts.Bubbles, ring).Object;
        ability.Add<KeepsSize>();
        // The text is put towards the middle of the table: a seat on the right (Ring.X above 0)
        // gets x = -240, one on the left 240. It is 370 wide and would otherwise run outwards.
        avatar.abilityInfo = WordsPlate.Under(Parts.Label(
            ability, "", plan.IsOwn ? new(170f, 190f) : new(-240f * MathF.Sign(plan.Ring.X), 0f), new(370f, 180f), 20f));
        avatar.abilityInfo.LineSpacing = 4f;
        // Shift the debug text of seats at the far side, so that it doesn't cover open cards.
        avatar.aiHandDebugValueLabel = Words("Thoughts", TableParts.Bubbles, new(-42f * aside, 0f), Parts.Label, new(240f, 130f), 14f);

        UiLabel Words(
            string name, int depth, Vector2 place, Func<SceneObject, string, Vector2, Vector2, float, int, UiLabel> write, Vector2 size, float fontSize,
            bool isGrowingUp = false)
        {
            // The panel carries the position and the text sits at its origin, so moving or hiding
            // the panel takes the text and its plate along.
            var words = write(TableParts.Panel(seat, name, depth, ring + place).Object, "", default, size, fontSize, 10);
            return isGrowingUp ? WordsPlate.GrowingUp(words) : WordsPlate.Under(words);
        }
    }

    private static void BuildCards(TableAvatar avatar, SceneObject seat, SceneObject felt, Vector2 ring, SeatPlan plan)
    {
        // This fan comes first, because OpenHand and the action cards of other seats take the fan
        // or its anchor from it. The own hand is drawn large and widely spaced, the others small
        // and close together.
        avatar.holeCardsFan = Fan(seat, "Hole Cards", ring + plan.Hand, fan =>
        {
            (fan.maxCards, fan.degreePerCard, fan.angleOffset) = (2, plan.IsOwn ? 12f : 18f, plan.HandAngle);
            (fan.contractedSpaceX, fan.yOffset, fan.scale) = plan.IsOwn ? (86, 92f, 1.25f) : (18, 0f, 0.45f);
            fan.depthOffset = plan.IsOwn ? TableParts.Hand : TableParts.OthersHands;
            (fan.scaleExpanded, fan.expandedSpacingX) = (1.6f, plan.IsOwn ? 140 : 250);
            fan.moveToAnchorWhenExpanded = TableParts.Before(felt, "Hand Before the Table");
        });
        // Only other seats have a second place for the hand when it is open; the own one stays
        // where it is.
        if (!plan.IsOwn) avatar.holeCardsFan.Object.Add<OpenHand>(open => (open.fan, open.Place) = (avatar.holeCardsFan, ring + plan.OpenHand));

        // Lies on the felt, so the plan's position is used without the ring's offset, unlike the
        // two fans that hang on the seat.
        avatar.deployedSecretCards = Fan(felt, "Secret Cards", plan.Secret, fan =>
            (fan.contractedSpaceX, fan.degreePerCard, fan.scale, fan.depthOffset) = (22, 6f, plan.IsOwn ? 0.6f : 0.42f, TableParts.OthersHands));
        avatar.chooseCardsFan = Fan(seat, "Choice", ring + plan.Choice, static fan =>
            (fan.contractedSpaceX, fan.maxWidth, fan.degreePerCard, fan.scale, fan.depthOffset) = (45, 140f, 3f, 0.42f, TableParts.Choice));
        // The own row takes a fixed X in place of the plan's and leaves out the ring's offset; the
        // piles of other seats are placed from the ring.
        var pile = Parts.At(seat, "Action Cards", plan.IsOwn ? plan.Pile with { X = SeatPlan.OwnCardsX } : ring + plan.Pile);
        if (plan.IsOwn) pile.Add<ScreenBase>();
        avatar.tableCustomDeckFactory = new()
        {
            actionCardsFan = plan.IsOwn
                ? pile.Add<ActionCardsMenu>(static menu =>
                {
                    // The row's width without spare room, and the measure for the arc: at this
                    // width a card turns 3 degrees, at twice the width 3 × 0.5² = 0.75.
                    const float Room = 476f;
                    (menu.scale, menu.maxWidth) = (1.475f, Room + SeatPlan.SpareWidth);
                    // The cast cuts off the fraction: a card 100 wide would give 1.475 × 102 =
                    // 150.45, hence 150. The 2 leaves a narrow gap between cards lying side by
                    // side.
                    menu.contractedSpaceX = (int)(menu.scale * (CardTemplates.CardSize.X + 2f));
                    // The wider the row, the flatter the arc, so that its ends stay on the screen.
                    menu.degreePerCard = 3f * MathF.Pow(Room / menu.maxWidth, 2f);
                    // Half the height of a scaled card.
                    menu.yOffset = menu.scale * CardTemplates.CardSize.Y / 2f;
                    menu.depthOffset = TableParts.ActionCards;
                })
                : pile.Add<CardsFan>(fan =>
                {
                    (fan.contractedSpaceX, fan.degreePerCard, fan.scale, fan.depthOffset) = (5, 0f, 0.3f, TableParts.OthersHands);
                    // The enlarged view, in which a player can look again at cards already seen.
                    (fan.scaleExpanded, fan.expandedSpacingX, fan.expandedSpacingY) = (1.6f, 560, 790);
                    // Shares the hole cards' anchor, so both enlarged views open at the same place
                    // before the table.
                    fan.moveToAnchorWhenExpanded = avatar.holeCardsFan.moveToAnchorWhenExpanded;
                }),
        };

        static CardsFan Fan(SceneObject on, string name, Vector2 place, Action<CardsFan> setUp) => Parts.At(on, name, place).Add(setUp);
    }

    /// <summary>
    /// Scales width and height only; depth keeps the factor 1. Children can then use unscaled sizes
    /// and places.
    /// </summary>
    private static SceneObject Scaled(SceneObject parent, string name, float scale) =>
        new(name, parent) { LocalScale = new(scale, scale, 1f) };
}
