// The script ./pack runs Seal.cs to sign the game's app, which macOS otherwise reports as damaged. The argument is the app's program.
// The SDK has signed only the program. Seal.cs adds the hashes of Info.plist and of a list with the hashes of all other files.
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Xml.Linq;

const int HashSize = SHA256.HashSizeInBytes, PageSize = 4096;

var program = Path.GetFullPath(args[0]);
var contents = Path.GetFullPath("../..", program);
var info = Path.Combine(contents, "Info.plist");
var files = Directory.GetFiles(contents, "*", SearchOption.AllDirectories).Except([program, info]).Order(StringComparer.Ordinal).Select(file =>
    $"{new XElement("key", Path.GetRelativePath(contents, file))}<dict><key>hash2</key><data>{Convert.ToBase64String(HashOf(file))}</data></dict>");
var list = Path.Combine(Directory.CreateDirectory(Path.Combine(contents, "_CodeSignature")).FullName, "CodeResources");
// Only old versions of macOS read "files" and "rules". Both may be empty, but not missing.
// The entry "rules2" omits .DS_Store, as the Finder may add this file to any folder.
File.WriteAllText(list, $"""
    <?xml version="1.0" encoding="UTF-8"?>
    <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
    <plist version="1.0">
    <dict>
    <key>files</key><dict/>
    <key>rules</key><dict/>
    <key>files2</key>
    <dict>
    {string.Join('\n', files)}
    </dict>
    <key>rules2</key>
    <dict>
    <key>^.*</key><true/>
    <key>^Info\.plist$</key><dict><key>omit</key><true/><key>weight</key><real>20</real></dict>
    <key>^(.*/)?\.DS_Store$</key><dict><key>omit</key><true/><key>weight</key><real>2000</real></dict>
    </dict>
    </dict>
    </plist>

    """);

var code = File.ReadAllBytes(program);
// Find two load commands: that of the last segment (__LINKEDIT), which ends with the signature, and LC_CODE_SIGNATURE with the signature's place.
int segment = 0, signature = 0;
for (int command = 32, left = Little(16); left > 0; command += Little(command + 4), left--)
{
    if (Little(command) == 0x19) segment = command;
    if (Little(command) == 0x1D) signature = command;
}

// The signature begins with a list of its parts. The first is the code directory: the special hashes in reverse order, then those of the pages.
var parts = Little(signature + 8);
var directory = parts + Big(parts + 16);
var pages = directory + Big(directory + 16);

// Make room for a third special hash before the other two: raise all offsets behind this hash, and all sizes around it.
for (var part = 1; part < Big(parts + 8); part++) Raise(parts + 16 + (8 * part), HashSize);
Raise(parts + 4, HashSize);
Raise(directory + 4, HashSize);
Raise(directory + 16, HashSize);
Raise(directory + 24, 1);
Set(signature + 12, Little(signature + 12) + HashSize);
Set(segment + 48, Little(segment + 48) + HashSize);
Set(segment + 32, (Little(segment + 48) + 0x3FFF) & ~0x3FFF); // in memory, a segment fills whole pages, of 16 KB on Apple's processors
var third = pages - (2 * HashSize);
code = [.. code[..third], .. HashOf(list), .. code[third..]];
pages += HashSize;
HashOf(info).CopyTo(code, pages - HashSize);
for (int page = 0, from = 0; from < parts; page++, from += PageSize)
    SHA256.HashData(code.AsSpan(from..Math.Min(from + PageSize, parts)), code.AsSpan(pages + (page * HashSize)));
File.WriteAllBytes(program, code);

static byte[] HashOf(string file) => SHA256.HashData(File.ReadAllBytes(file));

int Little(int at) => BinaryPrimitives.ReadInt32LittleEndian(code.AsSpan(at));

void Set(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(code.AsSpan(at), value);

int Big(int at) => BinaryPrimitives.ReadInt32BigEndian(code.AsSpan(at));

void Raise(int at, int by) => BinaryPrimitives.WriteInt32BigEndian(code.AsSpan(at), Big(at) + by);
