// The script `pack` uses this program to write the licences of all packages in the game into one file, as most licences demand.
// Arguments: a text file with the original path of each packed file, and the file to write.
// The folder Packages has licences that a package itself lacks. The folder Texts has the full licences that packages only name.
using System.Text.RegularExpressions;
using System.Xml.Linq;

var packages = File.ReadLines(args[0]).GroupBy(FolderOfPackage).Where(static files => files.Key is not null)
    .Select(static files => new Package(files.Key!, files.Any(static file => Path.GetDirectoryName(file)!.EndsWith("native", StringComparison.Ordinal))))
    .OrderBy(static package => package.Name, StringComparer.OrdinalIgnoreCase).ToList();
var silent = packages.FindAll(static package => package.Text is null);
foreach (var package in silent) Console.Error.WriteLine($"{package.Name} doesn't say all about its licence: write it into {package.Page}");
if (silent.Count > 0) return 1;

using var book = new StreamWriter(args[1]);
book.WriteLine("Faceoff Poker has the work of many others in it. Here stands whose it is, and under which licences they give it away.");
book.WriteLine("The licences of the voices are in Assets/Sounds/LICENCES.txt.");
foreach (var alike in packages.GroupBy(static package => package.Text, static package => package.Name)) Write(string.Join('\n', alike), alike.Key!);
foreach (var text in Directory.GetFiles("tools/Licences/Texts").Order(StringComparer.Ordinal))
    Write($"The licence {Path.GetFileNameWithoutExtension(text)}", File.ReadAllText(text));
return 0;

void Write(string title, string text)
{
    var line = new string('=', 100);
    book.WriteLine($"\n{line}\n{title}\n{line}\n\n{text.ReplaceLineEndings("\n").Trim()}");
}

// Returns the package's folder; null for the game's own files.
static string? FolderOfPackage(string file)
{
    var folder = Path.GetDirectoryName(file);
    while (folder is not null && Directory.GetFiles(folder, "*.nuspec").Length == 0) folder = Path.GetDirectoryName(folder);
    return folder;
}

/// <param name="HasNative">Whether the package has a native library. That is mostly others' work, which the package's licence doesn't cover.</param>
internal sealed record Package(string Folder, bool HasNative)
{
    private readonly ILookup<string, string> facts =
        XDocument.Load(Directory.GetFiles(Folder, "*.nuspec")[0]).Descendants().ToLookup(static fact => fact.Name.LocalName, static fact => fact.Value);

    public string Name => $"{Fact("id")} {Fact("version")}";

    public string Page => $"tools/Licences/Packages/{Fact("id")}.txt";

    /// <summary>The package's licences and copyright notices; null if some are missing.</summary>
    public string? Text => File.Exists(Page) ? File.ReadAllText(Page) : OwnText();

    private string? OwnText()
    {
        var (licence, notices) = (Files("licen[cs]e|copying"), Files("notice"));
        if (licence == "" && Fact("copyright") != "" && File.Exists($"tools/Licences/Texts/{Fact("license")}.txt"))
            licence = $"{Fact("copyright")}\nLicence: {Fact("license")}\n";
        return licence == "" || (HasNative && notices == "") ? null : $"{licence}\n{notices}";
    }

    private string Fact(string name) => facts[name].FirstOrDefault("");

    private string Files(string name) => string.Join('\n', Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        .Where(file => Regex.IsMatch(Path.GetFileName(file), name, RegexOptions.IgnoreCase)).Select(File.ReadAllText));
}
