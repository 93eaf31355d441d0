// The script ./pack runs this check on the app that Seal.cs has signed for macOS, as there is no Mac to try it on.
// The check follows Apple's published rules, and shares no code with Seal.cs.
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

var exitCode = 0;
var contents = Path.Combine(args[0], "Contents");
var (info, list) = (Path.Combine(contents, "Info.plist"), Path.Combine(contents, "_CodeSignature/CodeResources"));
var program = $"MacOS/{Entries(Read(info))["CFBundleExecutable"].Value}";
Expect(File.Exists(list), "Nothing seals the files");
// CheckProgram and CheckFiles both read the list, so without it they would throw instead of
// reporting a fault.
if (exitCode == 0)
{
    CheckProgram(File.ReadAllBytes(Path.Combine(contents, program)));
    CheckFiles();
}

return exitCode;

// Reports a fault and lets the check go on, so one run can show several. The exit code stays 1
// once it is set.
void Expect(bool isSo, string fault)
{
    if (isSo) return;
    exitCode = 1;
    Console.Error.WriteLine($"{args[0]}: {fault}");
}

void CheckProgram(ReadOnlySpan<byte> code)
{
    ReadOnlySpan<byte> linkEdit = default, place = default;
    var commands = code[32..];
    // The load commands follow the header of 32 bytes, which has their number at 16. Each holds
    // its own size at 4, which leads to the next.
    for (var left = Little(code[16..]); left > 0; left--)
    {
        if (Little(commands) == 0x19 && commands[8..].StartsWith("__LINKEDIT"u8)) linkEdit = commands;
        if (Little(commands) == 0x1D) place = commands;
        commands = commands[Little(commands[4..])..];
    }

    var (start, length) = (Little(place[8..]), Little(place[12..]));
    var (memory, from, size) = (Little(linkEdit[32..]), Little(linkEdit[40..]), Little(linkEdit[48..]));
    Expect(start + length == code.Length && from + size == code.Length, "The signature isn't the end of the program");
    // Seal.cs rounds the memory up to 16 KB, so 20000 bytes in the file get 32768 in memory.
    Expect(memory >= size, "The program's last segment is larger than its memory");

    var signature = code[start..];
    Expect(Big(signature) == unchecked((int)0xFADE0CC0) && Big(signature[4..]) <= length, "The signature isn't whole");
    ReadOnlySpan<byte> directory = default, requirements = default;
    // The index starts at 12, with 8 bytes for each part: its type, then its offset from the start
    // of the signature.
    for (var i = 0; i < Big(signature[8..]); i++)
    {
        var entry = signature[(12 + (8 * i))..];
        var blob = signature[Big(entry[4..])..];
        // Cut to its own length, as the hash of the requirements covers exactly this part.
        blob = blob[..Big(blob[4..])];
        if (Big(entry) == 0) directory = blob;
        if (Big(entry) == 2) requirements = blob;
    }

    Expect(Big(directory) == unchecked((int)0xFADE0C02) && directory[36] == 32 && directory[37] == 2, "The program's hashes aren't SHA-256");
    var (hashes, specials, pages, end, pageSize) = (Big(directory[16..]), Big(directory[24..]), Big(directory[28..]), Big(directory[32..]), 1 << directory[39]);
    // The number of pages is rounded up: 10000 bytes in pages of 4096 make 3, and the last covers
    // only 8192 to 10000.
    Expect(end == start && pages == (end + pageSize - 1) / pageSize, "The signature doesn't cover the whole program");
    for (var page = 0; page < pages; page++)
        Expect(IsHash(directory[(hashes + (32 * page))..], code[(page * pageSize)..Math.Min((page + 1) * pageSize, end)]), $"Page {page} of the program has changed");
    Expect(specials >= 3, "The program's signature doesn't know the list of files");
    // The special hashes stand before those of the pages and count backwards: Info.plist is one
    // hash before them, the requirements two, the list three.
    Expect(IsHash(directory[(hashes - 32)..], File.ReadAllBytes(info)), "Info.plist has changed");
    Expect(IsHash(directory[(hashes - 64)..], requirements), "The requirements have changed");
    Expect(IsHash(directory[(hashes - 96)..], File.ReadAllBytes(list)), "The list of files has changed");
}

void CheckFiles()
{
    var seal = Entries(Read(list));
    Expect(seal.ContainsKey("files") && seal.ContainsKey("rules"), "The list of files lacks its old form, without which it counts as none");
    var listed = Entries(seal["files2"]);
    // A rule that is only <true/> has no entries and so weighs 1. The heaviest rule comes first,
    // as the first match decides: Info.plist also matches ^.*, but its own rule of weight 20 omits
    // it.
    var rules = Entries(seal["rules2"]).Select(static rule => (Pattern: rule.Key, Details: Entries(rule.Value)))
        .OrderByDescending(static rule => rule.Details.TryGetValue("weight", out var weight) ? (double)weight : 1).ToList();
    foreach (var file in Directory.GetFiles(contents, "*", SearchOption.AllDirectories))
    {
        var name = Path.GetRelativePath(contents, file);
        // The program has its page hashes instead, and the list can't contain its own hash.
        if (name == program || file == list || rules.First(rule => Regex.IsMatch(name, rule.Pattern)).Details.ContainsKey("omit")) continue;
        // Remove also strikes the file off, so what is left after the loop is listed but not on
        // the disk.
        Expect(listed.Remove(name, out var entry) && IsHash(Convert.FromBase64String(Entries(entry)["hash2"].Value), File.ReadAllBytes(file)), $"{name} has changed");
    }

    foreach (var name in listed.Keys) Expect(false, $"{name} is missing");
}

static XElement Read(string file)
{
    // A property list has a DOCTYPE, on which the reader throws by default.
    using var reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
    return XElement.Load(reader).Element("dict")!;
}

// Pairs each key with the element right after it. A key that occurs twice throws.
static Dictionary<string, XElement> Entries(XElement dictionary) =>
    dictionary.Elements("key").ToDictionary(static key => key.Value, static key => key.ElementsAfterSelf().First());

static bool IsHash(ReadOnlySpan<byte> hash, ReadOnlySpan<byte> content) => hash[..32].SequenceEqual(SHA256.HashData(content));

static int Little(ReadOnlySpan<byte> number) => BinaryPrimitives.ReadInt32LittleEndian(number);

static int Big(ReadOnlySpan<byte> number) => BinaryPrimitives.ReadInt32BigEndian(number);
