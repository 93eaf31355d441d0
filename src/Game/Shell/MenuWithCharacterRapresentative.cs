namespace Faceoff.GameCore.Shell;

/// <summary>A menu that a hero or the dealer presents, who greets the player.</summary>
public abstract class MenuWithCharacterRapresentative : MenuBase
{
    /// <summary>The hero who presents the menu; UNKNOWN for the dealer.</summary>
    protected abstract Hero heroRapresentative { get; }

    protected abstract string GreetingsSound { get; }

    public override void Show()
    {
        base.Show();
        MenuManager.Instance.heroBustManager.ShowHeroForMenu(heroRapresentative, true, GreetingsSound);
    }
}
