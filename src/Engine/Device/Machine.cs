using System.Globalization;
using System.Runtime.InteropServices;

namespace Faceoff.Engine.Device;

/// <summary>
/// What the game runs on: screen, pointer, keyboard, and the few things that only the operating system can do. This class leaves the real
/// machine alone and serves tests and tools; the program with a window derives its own.
/// </summary>
public class Machine
{
    public ScreenInfo Screen { get; } = new();

    public Pointer Pointer { get; } = new();

    public Keyboard Keyboard { get; } = new();

    /// <summary>The command line, the program itself first.</summary>
    public IReadOnlyList<string> Arguments { get; init; } = Environment.GetCommandLineArgs();

    /// <summary>
    /// Where the game keeps its files on this machine from one run to the next. A second game on the same machine needs a folder of its own.
    /// </summary>
    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Faceoff Poker");

    /// <summary>Where the game keeps what it can make again at any time.</summary>
    public string CacheFolder { get; init; } = Path.Combine(CacheRoot(), "Faceoff Poker");

    /// <summary>The system's language, read before the game sets a culture of its own.</summary>
    private static readonly CultureInfo Spoken = CultureInfo.CurrentUICulture;

    private static readonly string Region = RegionInfo.CurrentRegion.TwoLetterISORegionName;

    /// <summary>The English name of the language that the system speaks to the player: "English", "Italian".</summary>
    public string Language { get; init; } = LanguageOf(Spoken);

    /// <summary>The country that the system is set to, by its two letters: "US", "IT". Empty if it is set to none.</summary>
    public string Country { get; init; } = CountryOf(Region);

    public DeviceType Type => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? DeviceType.Handheld : DeviceType.Desktop;

    /// <summary>A short description of the hardware, for those who help the player.</summary>
    public string Model { get; } = $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores";

    /// <summary>The name of the graphics card, or of the software renderer that replaces it. Empty if there is no window.</summary>
    public virtual string GraphicsCard => "";

    public SystemFamily SystemFamily { get; } =
        OperatingSystem.IsWindows() ? SystemFamily.Windows :
        OperatingSystem.IsMacOS() ? SystemFamily.MacOS :
        OperatingSystem.IsLinux() ? SystemFamily.Linux : SystemFamily.Other;

    /// <summary>Name and version of the operating system.</summary>
    public string SystemName { get; } = RuntimeInformation.OSDescription;

    /// <summary>Null on machines without reminders, such as all desktops.</summary>
    public IReminders? Reminders { get; init; }

    /// <summary>Set once the game wants to end; the loop around it then leaves after the current frame.</summary>
    public bool IsQuitRequested { get; private set; }

    /// <summary>Returns whether the window may close at once. If not, the game has just asked the player whether to quit.</summary>
    public Func<bool>? MayClose { get; set; }

    /// <summary>The text that other programs can paste, or have copied.</summary>
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Keeps the screen from going dark while the player only looks on.</summary>
    public virtual bool KeepsScreenOn { get; set; }

    /// <summary>Shows a web page, or starts an e-mail for a "mailto:" address.</summary>
    /// <returns>False when nothing on this machine does.</returns>
    public virtual bool OpenUrl(string url) => true;

    /// <summary>Shakes the machine once, briefly, if it can.</summary>
    public virtual void Vibrate() { }

    /// <summary>Changes the size of the window, not that of the reported screen.</summary>
    public virtual void ResizeWindow(int width, int height) { }

    public void Quit() => IsQuitRequested = true;

    /// <summary>Called when the player closes the window. Quits, unless <see cref="MayClose"/> objects.</summary>
    public void Close()
    {
        if (MayClose?.Invoke() != false) Quit();
    }

    internal void BeginFrame()
    {
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
    }

    private static string CacheRoot()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);
        if (OperatingSystem.IsWindows()) return Path.GetTempPath();
        if (OperatingSystem.IsMacOS()) return Path.Combine(home, "Library", "Caches");
        return Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } named ? named : Path.Combine(home, ".cache");
    }

    /// <summary>.NET has a number for a part of the world, and IV for a system without a country.</summary>
    private static string CountryOf(string region) => region.Length == 2 && region != "IV" ? region : "";

    private static string LanguageOf(CultureInfo culture)
    {
        while (!culture.IsNeutralCulture && culture.Parent != CultureInfo.InvariantCulture) culture = culture.Parent;
        return Equals(culture, CultureInfo.InvariantCulture) ? "English" : culture.EnglishName;
    }
}
