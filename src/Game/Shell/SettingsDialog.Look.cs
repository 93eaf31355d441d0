/*
 * Builds the parts of the settings dialog and hands them to SettingsDialog and its sections, which
 * fill in values and react to clicks. Fill lays the paper first, hangs the list from the paper's
 * upper edge, fills the list with sections and puts the links beside it; each of the first three
 * steps needs an object made by the one before. A section is a head that can be clicked and a
 * drawer of rows. Rows hang from the middle of their upper edge, so what lies in them has a
 * negative y.
 */
using System.Numerics;
using Faceoff.Engine.Drawing;
using Faceoff.Engine.Input;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Shell;

internal sealed class SettingsDialogLook : DialogLook<SettingsDialog>
{
    /// <summary>
    /// The paper is left of the middle to make room for the links: it reaches from -492 to 176, and
    /// the board of links from 213 to 517.
    /// </summary>
    private const float PaperX = -158f;
    private const float PaperY = -16f;
    private const float PaperWidth = 668f;

    /// <summary>The greatest height of the paper behind the settings: title and frame must fit on the screen.</summary>
    private const float HighestPaper = 700f;
    /// <summary>
    /// The width of a section's head. The list and the drawers are 8 wider, so that their clipping
    /// doesn't cut the edges.
    /// </summary>
    private const float InnerWidth = 596f;

    /// <summary>The width of a row in an open section of the list.</summary>
    private const float RowWidth = 580f;

    private const float HeaderHeight = 60f;
    /// <summary>
    /// A switch's ground is 50 high, which leaves 2 above and below it in its row.
    /// </summary>
    private const float RowHeight = 54f;

    /// <summary>
    /// The width of one profile picture's place. Wrapping, wheel and click area all use it, so they
    /// stay in step when it changes.
    /// </summary>
    private const float IconStep = 120f;

    /// <summary>The space between two elements of the list of settings.</summary>
    private const float Gap = 4f;

    /// <summary>
    /// Also colours the grounds of the pictures and the languages, which therefore look like
    /// switches that are on.
    /// </summary>
    private static readonly Color32 OnColour = Color32.Parse("EFDDB2");

    protected override StateManager.State Place => StateManager.State.DialogSettings;

    /// <summary>
    /// The extra 32 are the frame's 16 on either side. The height is only the paper's first one;
    /// SettingsDialog.SetHeight changes the paper later.
    /// </summary>
    protected override Vector2 Size => new(PaperWidth + 32f, 400f);

    protected override void Fill(SettingsDialog dialog, SceneObject board)
    {
        // Keep the dialog visible under a message, so that its open section stays open.
        dialog.Object.Require<Dialog>().StaysUnderMessages = true;
        // The parent of all parts: it shrinks on narrow screens, such as 4:3, where settings and links don't fit side by side.
        board = Parts.At(board, "Settings");
        // Only the width counts: a screen 954 wide gives a scale of 0.9, and from 1060 on the
        // scale stays 1.
        board.LocalScale = new(MathF.Min(1f, Parts.WholeScreen(board).X / 1060f));
        (dialog.toggleOnColour, dialog.toggleOffColour) = (OnColour, Color32.Parse("D6C9B2"));
        // Must come first, as it sets the upperEdge from which the list hangs.
        BuildPaper(dialog, board);
        var list = BuildList(dialog.upperEdge);
        dialog.accordion = BuildSections(dialog, list);
        BuildLinks(dialog, Parts.At(board, "Links", new(365f, 53f)));
    }

    protected override void NamePieces(SettingsDialog dialog)
    {
        base.NamePieces(dialog);
        // The sections are plain objects with controls in their own properties, so each is handed
        // over as well as the dialog.
        foreach (var section in dialog.Sections) PieceNames.Give(section);
    }

    /// <summary>
    /// The paper's middle stays at PaperY while its height changes. SetHeight then moves upperEdge
    /// to the new edge, so the height of 400 and the edge's y of 0 are only starting values.
    /// </summary>
    private static void BuildPaper(SettingsDialog dialog, SceneObject board)
    {
        dialog.background = Parts.Sprite(board, "panel-paper", new(PaperX, PaperY), new(PaperWidth, 400f), -2);
        dialog.frame = Parts.Sprite(board, "panel-wood", new(PaperX, PaperY), depth: -3);
        // The frame gets no size of its own: its edges lie 16 outside the paper's. SetHeight calls
        // UpdateAnchors to make it follow.
        dialog.frame.Edges = UiEdges.Inside(-16f, dialog.background);
        dialog.upperEdge = Parts.At(board, "", new(PaperX, 0f));
        DialogParts.TitlePlate(dialog.upperEdge, "settings.title", new(0f, 11f), new(420f, 78f));
        Parts.CloseButton(dialog.upperEdge, new(PaperWidth / 2f + 2f, 4f), dialog.Close, 30);
    }

    /// <summary>
    /// Section reads the height of the panel added here, and UpdateBackgroundHeight uses it as the
    /// limit for the paper: 610 + 90 = 700.
    /// </summary>
    private static SceneObject BuildList(SceneObject edge)
    {
        // With this height, the list needn't scroll, whichever section is open.
        var size = new Vector2(InnerWidth + 8f, HighestPaper - SettingsDialog.Margins);
        // The list's top is 50 below the paper's edge, under the title. Of the 90 in Margins, 40
        // remain below the list.
        var list = Parts.At(edge, "List", new(0f, -50f - size.Y / 2f));
        list.Add<UiPanel>(panel => (panel.Size, panel.Clip, panel.Depth) = (size, UiClip.Rect, 1501));
        list.Add<UiScrollView>();
        return list;
    }

    private static UIAccordion BuildSections(SettingsDialog dialog, SceneObject list)
    {
        // Each fill action runs inside Section, as soon as its drawer exists.
        UIAccordion.UIAccordianInfo[] drawers =
        [
            Section(list, dialog.sectionUserProfile, "profile", drawer => BuildProfile(dialog.sectionUserProfile, drawer)),
            Section(list, dialog.sectionSound, "sound", drawer => BuildSound(dialog.sectionSound, drawer)),
            Section(list, dialog.sectionGameFeatures, "game", drawer => BuildGame(dialog.sectionGameFeatures, drawer)),
            Section(list, dialog.sectionNotifications, "reminders", drawer => BuildReminders(dialog.sectionNotifications, drawer)),
        ];
        // Added last, since it needs the buttons and drawers of all sections.
        return list.Add<UIAccordion>(accordion => (accordion.accordionInfo, accordion.padding) = (drawers, Gap));
    }

    /// <summary>
    /// The name serves three times: "sound" names the head, picks the sprite "icon-sound" and the
    /// text "settings.sound". A new section needs both, or an exception as "reminders" has for its
    /// icon.
    /// </summary>
    private static UIAccordion.UIAccordianInfo Section(SceneObject list, SettingsDialogSectionBase section, string name, Action<SceneObject> fill)
    {
        // The list's middle is its origin, so its upper edge is at 610 / 2 = 305. Head and drawer
        // both start there; stacking them is left to the accordion.
        var top = list.Require<UiPanel>().Height / 2f;
        var head = Element(list, HeaderHeight, top);
        var face = Parts.Sprite(head, ButtonFace.Plain.Sprite, new(0f, -HeaderHeight / 2f), new(InnerWidth, HeaderHeight));
        face.Object.Name = name;
        Parts.Sprite(face.Object, "icon-" + (name == "reminders" ? "bell" : name), new(46f - InnerWidth / 2f, 4f), new(46f), 1);
        var words = Parts.FromLeft(Parts.Title(face.Object, "settings." + name, new(84f - InnerWidth / 2f, 4f), new(420f, 44f), 33f));
        words.Color = Parts.Cream;
        section.accordionSpinner = Parts.Sprite(face.Object, "icon-arrow", new(InnerWidth / 2f - 42f, 3f), new(36f), 1);
        // No action is given here: the button goes to the accordion together with the drawer it
        // belongs to.
        var button = Parts.Clickable(face, null);

        var drawer = Parts.At(list, name + " Drawer", new(0f, top));
        drawer.Add<UIAccordionElement>();
        // Clips the rows to the drawer's present height. The depths rise from the list (1501) over
        // the drawers (1502) and the pictures (1503) to the chosen picture's frame (1504); a new
        // panel must keep to this order to be drawn above its parent.
        drawer.Add<UiPanel>(static panel => (panel.Clip, panel.Width, panel.Depth) = (UiClip.Rect, InnerWidth + 8f, 1502));
        Element(drawer, Gap);
        fill(drawer);
        Element(drawer, Gap);
        // Added after the fill, when all rows are in the drawer.
        section.accordionDrawer = drawer.Add<UIAccordionDrawer>();
        return new(button, section.accordionDrawer);
    }

    private static void BuildProfile(SettingsDialogSectionUserProfile section, SceneObject drawer)
    {
        var name = Element(drawer, 60f);
        Words(name, "settings.name", new(22f - RowWidth / 2f, -28f), 120f);
        section.displayNameInput = Parts.Field(name, "", new(66f, -28f), 420f);
        section.displayNameInput.Object.Add<LimitNickLabel>();

        var row = Element(drawer, 142f);
        Parts.Sprite(row, "setting", new(0f, -71f), new(RowWidth, 136f)).Color = OnColour;
        BuildIcons(section, row, new(0f, -69f));
        // The frame stands still in the middle while the pictures move beneath it. It has a panel
        // of its own because it is 140 high and the pictures' window, only 136 high, would cut it.
        var frame = Parts.At(row, "Chosen", new(0f, -69f));
        frame.Add<UiPanel>(static panel => panel.Depth = 1504);
        Parts.Sprite(frame, "frame", default, new(140f));

        var account = section.accountRow = Element(drawer, 76f);
        // Both buttons take the same place in the row, so only one of them should be active at a
        // time.
        section.FBButtonConnect = Wide(account, "settings.connect", 30f, section.OnFBButtonConnect);
        section.connectLabel = section.FBButtonConnect.GetInChildren<UiLabel>(includeInactive: true)!;
        section.FBButtonDisconnect = Wide(account, "settings.disconnect", 30f, section.OnFBButtonDisconnect);
    }

    /// <summary>Builds an endless row of profile pictures. The one in the middle is larger.</summary>
    private static void BuildIcons(SettingsDialogSectionUserProfile section, SceneObject row, Vector2 place)
    {
        var window = Parts.At(row, "Pictures", place);
        // The window is 576 wide and shows almost five pictures of 120.
        window.Add<UiPanel>(static panel => (panel.Size, panel.Clip, panel.Depth) = (new(RowWidth - 4f, 136f), UiClip.Rect, 1503));
        window.Add<UiScrollView>(static view => (view.CanMoveHorizontally, view.CanMoveVertically, view.WheelStep) = (true, false, IconStep));
        var icons = Parts.At(window, "Row");
        section.avatarWrapContent = icons.Add<UiWrapContent>(static wrap => wrap.ItemSize = IconStep);
        section.avatarCenterOnChild = icons.Add<UiCenterOnChild>();
        icons.Add<LargerInTheMiddle>();
        // Run for each picture that is made. The sprite is empty until PlayerIcon.Initialise sets
        // it by index, which is why sprite2D must be assigned here.
        section.avatarPrefab = new("Player's Picture", static icon =>
        {
            var picture = Parts.Sprite(icon, "", default, new(88f));
            icon.Add<PlayerIcon>(made => made.sprite2D = picture);
            // As wide as the step, so that neighbours touch and no click falls between two
            // pictures.
            icon.Add<BoxCollider>(static collider => collider.Size = new(IconStep, 120f, 0f));
            icon.Add<UIClickSound>();
            icon.Add<UiDragScroll>();
            icon.Add<UICenterOnClickExtra>();
        });
    }

    private static void BuildSound(SettingsDialogSectionSound section, SceneObject drawer)
    {
        // A click only calls the section; the look changes when SettingsDialog.SetToggle is called
        // with the switch.
        section.SFXToggle = Switch(drawer, "settings.effects", section.OnToggleSFX);
        section.musicToggle = Switch(drawer, "settings.music", section.OnToggleMusic);
        section.voiceToggle = Switch(drawer, "settings.voices", section.OnToggleVoice);
    }

    private static void BuildGame(SettingsDialogSectionGameFeatures section, SceneObject drawer)
    {
        section.enableHandRankToggle = Switch(drawer, "settings.handRank", section.OnToggleEnableHandRank);
        section.enableWinPercentageIndicatorToggle = Switch(drawer, "settings.winPercentage", section.OnToggleEnableWinPercentageIndicator);
        section.enableGameLogToggle = Switch(drawer, "settings.gameLog", section.OnToggleEnableGameLog);

        const float FlagRow = 64f;
        const int FlagsInARow = 3;
        var language = Element(drawer, FlagRow);
        // The section gets the element itself, as that holds the row's height, here set for a
        // single line of flags.
        section.languangeAccordionElement = language.Require<UIAccordionElement>();
        Parts.Sprite(language, "setting", new(0f, -44f), new(RowWidth, 84f)).Color = OnColour;
        section.languangeLabelObject = Words(language, "settings.language", new(22f - RowWidth / 2f, -43f), 240f).Object;
        // Aligns the flags to the right: the last one in a full line has its middle at 290 - 56 =
        // 234. Three or more languages start at 10, two at 122.
        var first = RowWidth / 2f - 56f - 112f * (Math.Min(LanguageManager.SupportedLanguages.Count, FlagsInARow) - 1);
        section.languangeGrid = Parts.At(language, "Flags", new(first, -43f)).Add<UiGrid>(static flags =>
            (flags.CellWidth, flags.CellHeight, flags.MaxPerLine) = (112f, FlagRow, FlagsInARow));
        section.languageIconPrefab = new("Language", static icon =>
        {
            var size = new Vector2(86f, 60f);
            var (flag, frame) = (Parts.Sprite(icon, "", default, size, 1), Parts.Sprite(icon, "frame", default, size + new Vector2(20f), 2));
            // The LanguageIcon is added while the arguments are evaluated, so its OnClick exists
            // when the flag becomes clickable.
            Parts.Clickable(icon, size, icon.Add<LanguageIcon>(made => (made.flag, made.frame) = (flag, frame)).OnClick);
        });

        // The section keeps the whole row, not just the button in it.
        section.tutorialsButtonObject = Element(drawer, 68f);
        Wide(section.tutorialsButtonObject, "settings.tutorials", 33f, static () => Interface.Get<TutorialSelectorDialog>().Show());
    }

    private static void BuildReminders(SettingsDialogSectionNotifications section, SceneObject drawer)
    {
        // The actions in this section read the present value at the click and pass on its
        // opposite: a reminder that is on is set to false.
        section.allNotificationsOnToggle = Switch(drawer, "settings.reminders.all", () => section.SetAllNotificationsOnButton(!section.AllNotificationsOn));
        Element(drawer, 2f * Gap);
        (section.dailyTipsNotificationToggle, section.newHeroesNotificationToggle) = Switches(
            drawer, "settings.reminders.dailyTips", () => section.SetDailyTipsNotificationButton(!SettingsDialogSectionNotifications.IsDailyTipsNotificationOn),
            "settings.reminders.newHeroes", () => section.SetNewHeroesNotificationButton(!SettingsDialogSectionNotifications.IsNewHeroesNotificationOn));
        (section.tournamentStartingNotificationToggle, section.tournamentEndingNotificationToggle) = Switches(
            drawer, "settings.reminders.tournamentStarting",
            () => section.SetTournamentStartingNotificationButton(!SettingsDialogSectionNotifications.IsTournamentStartingNotificationOn),
            "settings.reminders.tournamentEnding",
            () => section.SetTournamentEndingNotificationButton(!SettingsDialogSectionNotifications.IsTournamentEndingNotificationOn));
        (section.specialOffersNotificationToggle, section.miscellaneousNotificationToggle) = Switches(
            drawer, "settings.reminders.specialOffers",
            () => section.SetSpecialOffersNotificationButton(!SettingsDialogSectionNotifications.IsSpecialOffersNotificationOn),
            "settings.reminders.miscellaneous",
            () => section.SetMiscellaneousNotificationButton(!SettingsDialogSectionNotifications.IsMiscellaneousNotificationOn));
        // Checked once, while the dialog is built. Where reminders can't be shown, the switches
        // stay and a note is added below them.
        if (LocalNotificationsManager.Instance.CanRemind) return;
        Parts.Label(Element(drawer, 36f), "settings.reminders.none", new(0f, -18f), new(RowWidth, 30f), 22f).Color = Parts.Oxblood;
    }

    /// <summary>Adds the links to web pages, and the button that logs out.</summary>
    private static void BuildLinks(SettingsDialog dialog, SceneObject place)
    {
        // The offset of -53 cancels the 53 in the position of Links, so the board is centred on
        // the dialog's height.
        Parts.Sprite(place, "panel-board", new(0f, -53f), new(304f, 542f));
        Link("settings.contact", 0, dialog.OnContuctUsButton);
        Link("settings.terms", 1, dialog.OnTermsOfUseButton);
        Link("settings.privacy", 2, dialog.OnPrivacyPolicyButton);
        // The only link whose button is kept, for SettingsDialog.
        dialog.enginePrivacyPolicyButton = Link("settings.data", 3, dialog.OnEnginePrivacyPolicyButton);
        Parts.Button(place, ButtonFace.No, "settings.logout", new(0f, -164f), new(264f, 74f), dialog.OnLogout, 30f);
        // Both facts are empty here; OnChangedLanguage writes them at each opening and after a
        // change of language.
        dialog.versionLabel = Fact(-230f, 28f);
        dialog.playerLabel = Fact(-278f, 52f);

        // Rows are 76 apart: row 0 is at 164 and row 3 at -64. A row 4 would be at -140 and
        // overlap the log-out button at -164.
        UiButton Link(string text, int row, Action clicked) =>
            Parts.Button(place, ButtonFace.Plain, text, new(0f, 164f - 76f * row), new(264f, 70f), clicked, 27f).Button;

        UiLabel Fact(float y, float height)
        {
            var label = Parts.Title(place, "", new(0f, y), new(264f, height), 22f);
            (label.Color, label.Alignment) = (Color32.Parse("DEC596"), AnchorSide.Top);
            return label;
        }
    }

    /// <summary>Adds an element to the settings. Its position is the middle of its upper edge.</summary>
    private static SceneObject Element(SceneObject parent, float height, float y = 0f)
    {
        var element = Parts.At(parent, "Element", new(0f, y));
        // Rows in a drawer all begin at y 0, so the height given here is what tells them apart
        // when they are stacked.
        element.Add<UIAccordionElement>(element => element.sizeY = height);
        return element;
    }

    private static SettingsToggle Switch(SceneObject drawer, string text, Action clicked) =>
        Switch(Element(drawer, RowHeight), text, 0f, RowWidth, clicked);

    /// <summary>Adds two switches side by side.</summary>
    private static (SettingsToggle Left, SettingsToggle Right) Switches(SceneObject drawer, string left, Action leftClicked, string right, Action rightClicked)
    {
        // Two switches of 284 with 12 between them fill the row of 580. Their middles are at -148
        // and 148.
        const float Width = (RowWidth - 12f) / 2f;
        var row = Element(drawer, RowHeight);
        return (Switch(row, left, -(Width + 12f) / 2f, Width, leftClicked), Switch(row, right, (Width + 12f) / 2f, Width, rightClicked));
    }

    /// <summary>
    /// The x is the middle of the switch. The text begins 22 from its left edge and gets the width
    /// less 134, which keeps it clear of the groove: 446 in a full row, 150 in half a row.
    /// </summary>
    private static SettingsToggle Switch(SceneObject row, string text, float x, float width, Action clicked)
    {
        var ground = Parts.Sprite(row, "setting", new(x, -RowHeight / 2f), new(width, 50f));
        Words(ground.Object, text, new(22f - width / 2f, 1f), width - 134f);
        Parts.Clickable(ground, clicked);
        // The on and off sides lie on the same spot, and SetToggle activates one and deactivates
        // the other. It also recolours the ground, which is therefore passed as labelBackground.
        return ground.Object.Add<SettingsToggle>(toggle =>
            (toggle.labelBackground, toggle.on, toggle.off) = (ground, Side("on", 22f), Side("off", -22f)));

        SceneObject Side(string name, float chipX)
        {
            // The groove's middle is 58 from the right edge; the chip sits 22 right of that for on
            // and 22 left for off.
            var groove = Parts.Sprite(ground.Object, "switch-" + name, new(width / 2f - 58f, -1f), depth: 1).Object;
            Parts.Sprite(groove, "switch-chip-" + name, new(chipX, 1.5f), depth: 2).Object.Add<SettingsToggleChip>();
            return groove;
        }
    }

    /// <summary>
    /// The button reaches from 2 to 68 below the row's upper edge, so a row for it must be at least
    /// 68 high.
    /// </summary>
    private static SceneObject Wide(SceneObject element, string text, float fontSize, Action clicked) =>
        Parts.Button(element, ButtonFace.Yes, text, new(0f, -35f), new(InnerWidth - 12f, 66f), clicked, fontSize).Button.Object;

    /// <summary>
    /// The place is where the text begins, not its middle as for other parts.
    /// </summary>
    private static UiLabel Words(SceneObject parent, string text, Vector2 place, float width) =>
        Parts.FromLeft(Parts.Label(parent, text, place, new(width, 36f), 25f));
}
