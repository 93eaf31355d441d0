using Faceoff.Engine.Ui;

namespace Faceoff.Engine.Tests;

public class LocalisationTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("faceoff-texts");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void Texts_follow_the_language_and_what_is_no_key_stays()
    {
        Write("English/table.json", """{ "fold": "Fold", "call": "Call {0}", }""");
        Write("English/menu.json", """{ "broken": "{0", "fold": "menu" }""");
        Write("Italian/table.json", """{ "fold": "Passa" }""");
        var world = new World();
        world.Resources.AddFolder(folder.FullName);
        var texts = world.Localisation;

        texts.Select("English");
        texts.Set("bubble.1", "Howdy!");
        Assert.Equal(("Fold", "Call 50", "Howdy!"), (texts.Get("fold"), texts.Format("call", 50), texts.Get("bubble.1")));
        Assert.Equal("{0", texts.Format("broken", 50));

        texts.Select("Italian");
        Assert.Equal(("Passa", "call", "bubble.1"), (texts.Get("fold"), texts.Get("call"), texts.Get("bubble.1")));
    }

    [Fact]
    public void A_label_that_was_hidden_while_the_language_changed_is_written_anew()
    {
        Write("English/table.json", """{ "fold": "Fold" }""");
        Write("Italian/table.json", """{ "fold": "Passa la mano" }""");
        var world = new World();
        world.Resources.AddFolder(folder.FullName);
        world.Localisation.Select("English");
        var label = new SceneObject("Label", UiRoot.Create().Object).Add<UiLabel>(label => (label.Font, label.Key) = (Letters.Font, "fold"));
        var english = CornersDrawn();
        label.Object.IsActive = false;
        world.Localisation.Select("Italian");
        Assert.Equal(0, CornersDrawn());
        label.Object.IsActive = true;
        Assert.InRange(CornersDrawn(), english + 1, int.MaxValue);

        int CornersDrawn()
        {
            world.Step(0.1);
            return world.Picture.Vertices.Length;
        }
    }

    private void Write(string name, string texts)
    {
        var file = Path.Combine(folder.FullName, "Texts", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, texts);
    }
}
