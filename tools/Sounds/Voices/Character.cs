namespace Faceoff.Sounds.Voices;

/// <summary>One of the sixteen at the table: a voice and four things to say.</summary>
internal sealed record Character(Voice Voice, string BustedOut, string General, string TauntOne, string TauntTwo)
{
    private static readonly Dictionary<string, Character> All = new()
    {
        // "Aw, shoot!" "Yee-haw!" "Giddy up!" "Too hot for you?"
        ["cowgirl"] = new(
            new(225, 1.15, 4.5, 1.15) { Bright = 4200 },
            "AO1: . SH UW1: T", "Y IY1::-4 HH AO1::+5", "G IH1 D IY AH1: P", "T UW1 HH AA1 T F ER Y UW+5"),
        // "The trail is cold." "I see you." "I read your tracks." "Too loud, friend."
        ["scoutmale"] = new(
            new(104, 1, 1.8, 1.1) { Bright = 2400, Breath = .08 },
            "DH AH T R EY1: L IH Z K OW1: L D", "AY1 S IY1: Y UW", "AY R EH1 D Y ER T R AE1 K S", "T UW L AW1: D . F R EH1 N D"),
        // "I need a tonic!" "Trust me, I'm a doctor!" "This may sting." "Say ah!"
        ["doctor"] = new(
            new(148, 1.04, 4.5, .9) { Bright = 3800 },
            "AY N IY1: D AH T AA1 N IH K", "T R AH1 S T M IY . AY M AH D AA1 K T ER", "DH IH S M EY S T IH1 NG+4", "S EY1 AA1::+3"),
        // "Retreat!" "Yes, sir!" "Charge!" "Hold the line!"
        ["soldier"] = new(
            new(152, 1.03, 3.5, .85) { Bright = 4000 },
            "R IY T R IY1: T", "Y EH1 S+2 S ER1", "CH AA1:: R JH", "HH OW1 L D DH AH L AY1: N"),
        // "Lost the trail." "Over the ridge!" "Spotted you!" "Keep up!"
        ["scoutfemale"] = new(
            new(190, 1.14, 2.8, .95) { Bright = 3400 },
            "L AO1 S T DH AH T R EY1: L", "OW1 V ER DH AH R IH1 JH", "S P AA1 T IH D Y UW1+3", "K IY1 P AH1: P"),
        // "I demand a recount!" "Vote for me!" "My fellow losers!" "That is politics."
        ["mayor"] = new(
            new(112, .97, 4, 1.2) { Bright = 2900, Rasp = .018 },
            "AY D IH M AE1: N D AH R IY1 K AW N T", "V OW1:: T F ER M IY1:", "M AY F EH1 L OW L UW1: Z ER Z", "DH AE1: T S P AA1 L IH T IH K S"),
        // "Impossible!" "Never fear!" "Smile for the poster!" "I always win."
        ["hero"] = new(
            new(138, 1, 4, 1.1) { Bright = 4200 },
            "IH M P AA1:: S IH B AH L", "N EH1 V ER F IY1:: R", "S M AY1: L F ER DH AH P OW1 S T ER", "AY AO1: L W EY Z W IH1: N"),
        // "Hm. Done." "Draw." "Your move." "Too slow."
        ["gunslinger"] = new(
            new(84, .96, 1.2, 1.25) { Bright = 1900, Rasp = .04, Breath = .12 },
            "HH M: . . D AH1: N", "D R AO1::", "Y ER M UW1: V", "T UW1 S L OW1::"),
        // "Dry as a bone!" "Gold! Gold!" "Struck it rich!" "Dig deeper!"
        ["golddigger"] = new(
            new(176, 1.02, 6, .9) { Bright = 3600, Rasp = .045, Tremble = .012 },
            "D R AY1: AE Z AH B OW1: N", "G OW1: L D . G OW1:: L D+5", "S T R AH1 K IH T R IH1: CH", "D IH1 G D IY1: P ER"),
        // "Rest in peace." "How tall are you?" "I can wait." "A perfect fit."
        ["undertaker"] = new(
            new(76, .93, 1.6, 1.45) { Bright = 1900, Breath = .1, Rasp = .02 },
            "R EH1: S T IH N P IY1: S", "HH AW T AO1:: L AA R Y UW", "AY K AE N W EY1:: T", "AH P ER1 F IH K T F IH1: T"),
        // "Oh my stars!" "Hello, dearie!" "Eat your greens!" "Granny knows."
        ["granny"] = new(
            new(238, 1.13, 5, 1.1) { Bright = 3300, Tremble = .03, Rasp = .025, Breath = .1 },
            "OW1: M AY S T AA1: R Z", "HH EH L OW1+3 . D IY1: R IY", "IY1: T Y ER G R IY1: N Z", "G R AE1 N IY N OW1:: Z"),
        // "Well, I'll be." "Easy now." "You are under arrest!" "I am the law."
        ["sheriff"] = new(
            new(98, .96, 2.4, 1.3) { Bright = 2400, Rasp = .025 },
            "W EH1:: L . AY L B IY1:", "IY1:: Z IY N AW1:", "Y ER AH1 N D ER AH R EH1 S T", "AY1 M DH AH L AO1::"),
        // "My sacks!" "Amigo!" "Your gold, please." "Hands up!" and the two greetings of the shop: "Welcome, welcome!" "Fresh from the train!"
        ["rarivor"] = new(
            new(126, 1.02, 5, 1) { Bright = 3600, Rasp = .03, Scarf = 2300 },
            "M AY1: S AE1:: K S", "AH M IY1:: G OW", "Y ER G OW1: L D . P L IY1: Z+3", "HH AE1: N D Z AH1: P")
        {
            Greetings = ["W EH1 L K AH M . W EH1: L K AH M+3", "F R EH1: SH F R AH M DH AH T R EY1:: N"],
        },
        // "Who marked these?" "Pick a card." "Count your fingers!" "Nothing up my sleeve."
        ["swindler"] = new(
            new(142, 1.06, 5, .82) { Bright = 3800, Breath = .08 },
            "HH UW1 M AA1: R K T DH IY1: Z", "P IH1 K AH K AA1: R D+3", "K AW1 N T Y ER F IH1 NG G ER Z", "N AH1 TH IH NG AH P M AY S L IY1: V"),
        // "Oh no, no, no!" "Ooh la la!" "Kick higher!" "Come dance with me!"
        ["cancangirl"] = new(
            new(244, 1.18, 6, 1.1) { Bright = 4200, Breath = .09 },
            "OW1: N OW1 N OW1 N OW1:-3", "UW1:: L AA1 L AA1::+4", "K IH1 K HH AY1:: ER", "K AH M D AE1:: N S W IH DH M IY1+3"),
        // "So it goes." "Steady now." "You blinked first." "Free and clear."
        ["django"] = new(
            new(94, .98, 2, 1.2) { Bright = 2600, Breath = .07 },
            "S OW1: IH T G OW1:: Z", "S T EH1: D IY N AW1:", "Y UW B L IH1 NG K T F ER1: S T", "F R IY1: AE N D K L IY1:: R"),
    };

    /// <summary>What only the keeper of the shop says.</summary>
    public string[] Greetings { get; private init; } = [];

    public static Character Of(string name) => All[name];

    public string? Line(string clip) => clip switch
    {
        "bustedout" => BustedOut,
        "general" => General,
        "taunt-1" => TauntOne,
        "taunt-2" => TauntTwo,
        "sacksarea-1" => Greetings[0],
        "sacksarea-2" => Greetings[1],
        _ => null,
    };
}
