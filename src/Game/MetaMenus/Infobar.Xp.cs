using System.Numerics;
using Faceoff.Engine.Ui;

namespace Faceoff.GameCore.MetaMenus;

/// <content>Animates gains of XP and new levels. Gains are shown one after another, as each can fill the progress bar and so raise the level.</content>
public sealed partial class Infobar
{
    private const int MostTablesNamed = 3;
    private const string Level = "target";

    /// <summary>Half the width of the text on the bubble that shows gained XP.</summary>
    private const float HalfBubble = 88f;

    private const float PopTime = 0.35f;

    private readonly Queue<int> gains = [];

    /// <summary>The tables that new levels have unlocked, until the player has been told.</summary>
    private readonly List<TableData> newTables = [];

    private int nextXPLevelBoundary;

    /// <summary>The template for the bubble that shows gained XP.</summary>
    public Template xpIncrement { get; set; } = null!;

    private bool IsGainingXp => gains.Count > 0;

    private static string Text(string key, object value) => World.Current.Localisation.Format(key, value);

    private void OnXpChanged(Notification note)
    {
        gains.Enqueue((int)note.data!);
        Show();
        if (gains.Count > 1) return;
        if (nextXPLevelBoundary == 0) RefreshXp();
        ShowNextGain();
    }

    private void ShowLevel() => xpInfoBarElement.SetLabelText(Text("infobar.level", PlayerData.LevelGet()));

    /// <summary>Shows the XP in the current level, without gains that have yet to be animated.</summary>
    private void RefreshXp()
    {
        var level = PlayerData.LevelGet();
        nextXPLevelBoundary = XPInfoManager.GetXPRequiredToReachNextLevel(level);
        ShowXp(PlayerData.XpGet() - gains.Sum() - XPInfoManager.GetTotalXPRequiredToReachNextLevel(level - 1));
        ShowLevel();
    }

    private void ShowXp(int xp)
    {
        xpInfoBarElement.value = xp;
        // At the highest level, the XP can exceed the boundary.
        xpInfoBarElement.SetProgressBar(Math.Clamp((float)xp / nextXPLevelBoundary, 0f, 1f));
    }

    private void ShowNextGain()
    {
        var gain = gains.Peek();
        if (!Object.IsActiveInHierarchy)
        {
            // Animate the progress even if the info bar is hidden: only the end of this animation can raise the player's level.
            AnimateXpProgress(gain);
            return;
        }

        var bubble = Pool.Get(xpIncrement).Spawn(Object);
        bubble.Object.SetLayerOfAll(Object.Layer);
        bubble.Object.GetInChildren<UiLabel>(includeInactive: true)!.Text = Text("infobar.xpIncrement", gain);
        bubble.Object.Position = GameController.Instance.avatars[0].hero.Object.Position;
        bubble.Object.LocalScale = Vector3.One;
        SimpleSoundManager.Play(CommonSounds.XP_BUBBLE);
        MyTween.ScaleFrom(bubble, Vector3.Zero, PopTime);
        // Run this outside the info bar: the gain must count even if the info bar is switched off meanwhile.
        MyTween.Wait(CoroutineRunner.Instance, PopTime, () => Fly(bubble, gain));
    }

    /// <summary>Moves the bubble with the gained XP to the info bar, swinging more and more.</summary>
    private void Fly(PoolObject bubble, int gain)
    {
        var (start, end) = (bubble.Object.Position, xpInfoBarElement.GetIconPosition(worldPos: true));
        SimpleSoundManager.Play(CommonSounds.XP_INCREMENT, 0.7f);
        MyTween.ValueTo(CoroutineRunner.Instance, 0f, 1f, 2f, way =>
        {
            bubble.Object.Position = Vector3.Lerp(start, end, way);
            var place = bubble.Object.LocalPosition;
            place.X += float.Lerp(10f, 75f, way) * MathF.Sin(4f * MathF.PI * way);
            // Keep the beginning of the text inside the left edge of the screen.
            bubble.Object.LocalPosition = place with { X = MathF.Max(place.X, HalfBubble - (UiRoot.ScreenHeight * World.Machine.Screen.Aspect / 2f)) };
        }, 0.5f, MyTween.Ease.InOutQuad, () =>
        {
            MyTween.ScaleTo(bubble, Vector3.Zero, 0.5f, 0.25f);
            MyTween.Wait(CoroutineRunner.Instance, 0.75f, bubble.Despawn);
            AnimateXpProgress(gain);
        });
    }

    private void AnimateXpProgress(int xpGained)
    {
        var from = xpInfoBarElement.value;
        var total = from + xpGained;
        var to = Math.Min(total, nextXPLevelBoundary);
        MyTween.ValueTo(CoroutineRunner.Instance, 0.5f, 1f, 0.5f, part => ShowXp((int)float.Lerp(from, to, part)), onComplete: () =>
        {
            if (total < nextXPLevelBoundary || PlayerData.IsAtHighestLevel) EndGain();
            else RaiseLevel(total - nextXPLevelBoundary);
        });
    }

    /// <summary>Raises the level if the XP already suffice for the next one, for example because the game was closed during the animation.</summary>
    private void RaiseOverdueLevel()
    {
        if (!IsLoaded || IsGainingXp || PlayerData.IsAtHighestLevel) return;
        if (PlayerData.XpGet() < XPInfoManager.GetTotalXPRequiredToReachNextLevel(PlayerData.LevelGet())) return;
        RefreshXp();
        gains.Enqueue(0);
        Show();
        AnimateXpProgress(0);
    }

    private void RaiseLevel(int xpLeft)
    {
        PlayerData.LevelIncriment(1, saveNow: false);
        newTables.AddRange(TableData.GetAllTableData().Where(static table => table.unlockedAtLevel == PlayerData.LevelGet()));
        nextXPLevelBoundary = XPInfoManager.GetXPRequiredToReachNextLevel(PlayerData.LevelGet());
        ShowXp(0);
        ShowLevel();
        AnimateXpProgress(xpLeft);
    }

    private void EndGain()
    {
        PlayerData.shouldSavePlayerData?.CheckIfShouldSave(PlayerData.XpGet(), PlayerData.LevelGet());
        if (newTables.Count > 0) MenuManager.WhenInMainMenu(TellOfNewTables);
        gains.Dequeue();
        NotificationCenter.Post(NotificationType.XPChangeAnimationFinished);
        Hide();
        if (IsGainingXp) ShowNextGain();
    }

    /// <summary>
    /// Tells the player which tables were unlocked since the last visit to the main menu. It names at most three, those of the highest levels.
    /// </summary>
    private void TellOfNewTables()
    {
        if (newTables.Count == 0) return;
        var texts = World.Localisation;
        var names = string.Join(", ", newTables.TakeLast(MostTablesNamed).Select(table => texts.Get($"tables.{table.tableNumber}.name")));
        newTables.Clear();
        ModalDialogInfo.Tell(
            "tableUnlocked.title", texts.Format("tableUnlocked.text", names, TableData.GetNumUnlockedTables(), TableData.GetAllTableData().Length));
    }
}
