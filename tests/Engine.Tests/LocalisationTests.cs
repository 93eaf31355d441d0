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

    private void Write(string name, string texts)
    {
        var file = Path.Combine(folder.FullName, "Texts", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, texts);
    }
}
