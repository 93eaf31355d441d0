/*
 * Opens the settings dialog and then one drawer of its accordion, chosen by the page's number from
 * 0 to 3. The name only tells the pages apart.
 */
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.Scenes.Gallery;

/// <summary>Developers' gallery: the settings, with each section opened.</summary>
public sealed class Settings(string name, int drawer) : ShellExhibit
{
    public Settings()
        : this("", 0)
    {
    }

    public override string Name => "Settings" + name;

    public override float BestMoment => 1.6f;

    protected override IEnumerable<Exhibit> Pages => [new Settings("Profile", 0), new Settings("Sound", 1), new Settings("Game", 2), new Settings("Reminders", 3)];

    protected override void Show(UiRoot root)
    {
        PlayerIcons.AddTo(new SceneObject("Managers"));
        StateManager.Instance.ClearPreviousStatesAndSet(StateManager.State.MainMenu);
        var dialog = Interface.Get<SettingsDialog>();
        // A new dialog hides itself first: wait for that.
        MyTween.Wait(CoroutineRunner.Instance, 0.1f, dialog.Show);
        // Both waits start now, so the drawer opens half a second after the call to `Show`, when
        // the dialog is there to be seen.
        MyTween.Wait(CoroutineRunner.Instance, 0.6f, () => dialog.accordion.Open(drawer, immediate: false));
    }
}
