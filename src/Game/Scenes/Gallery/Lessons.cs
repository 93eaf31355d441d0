/*
 * Makes one page for each CallOutPosition, all with the same text, so that only the place of the
 * call-out differs.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the dealer's explanations in a tutorial, in each position, with the pointing hand.</summary>
public sealed class Lessons(TutorialCallOut.CallOutPosition position) : Exhibit
{
    /// <summary>
    /// Exhibit.All needs this constructor to create the class and read its Pages; the instance
    /// itself is not listed.
    /// </summary>
    public Lessons()
        : this(default)
    {
    }

    /// <summary>
    /// Raises the first letter of the enum value: one spelled "topLeft" would give "LessonTopLeft".
    /// </summary>
    public override string Name => "Lesson" + char.ToUpperInvariant(position.ToString()[0]) + position.ToString()[1..];

    public override float BestMoment => 3f;

    protected override IEnumerable<Exhibit> Pages => Enum.GetValues<TutorialCallOut.CallOutPosition>().Select(static place => new Lessons(place));

    protected override void Build(UiRoot root)
    {
        NotificationCenter.Reset_USE_ONLY_FOR_UNIT_TESTS();
        LanguageManager.SetLanguage("English", changeLanguageOnServer: false);
        Parts.Sprite(root.Object, "panel-board", default, new(1500f, 900f), -1);
        new FTUEManagerLook().Build(root.Object).callOut.ShowCallOut(
            "Action cards", "Drag a card up to play it. The cartridge says how many shots it costs you.", position, null);
    }
}
