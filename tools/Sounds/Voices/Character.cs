namespace Faceoff.Sounds.Voices;

/// <summary>One of the sixteen characters: a voice, four things to say, and a way to laugh, cheer, grumble and wonder.</summary>
internal sealed record Character(
    Voice Voice, string BustedOut, string General, string TauntOne, string TauntTwo, string Laugh, string Cheer, string Grumble, string Wonder)
{
    private static readonly Dictionary<string, Character> All = new()
    {
        // Says: "Aw, shoot!" "Yee-haw!" "Giddy up!" "Too hot for you?" Cheers: "Yippee!" Grumbles: "Dang it!" Wonders: "Golly!"
        ["cowgirl"] = new(
            new(182, 1.15, 4.5, 1.15) { Bright = 6000 },
            "AO1: . SH UW1: T", "Y IY1::-4 HH AO1::+5", "G IH1 D IY AH1: P", "T UW1 HH AA1 T F ER Y UW+5",
            "AE", "Y IH P IY1::+3", "D AE1: NG IH T", "G AA1 L IY::+2"),
        // Says: "The trail is cold." "I see you." "I read your tracks." "Too loud, friend." Cheers: "Good." Grumbles: "Hm, no." Wonders: "Ha?"
        ["scoutmale"] = new(
            new(110, 1.03, 1.8, 1.1) { Bright = 1800, Breath = .08 },
            "DH AH T R EY1: L IH Z K OW1: L D", "AY1 S IY1: Y UW", "AY R EH1 D Y ER T R AE1 K S", "T UW L AW1: D . F R EH1 N D",
            "AH", "G UH1:: D", "HH M: . N OW1:", "HH AA1:+3"),
        // Says: "I need a tonic!" "Trust me, I'm a doctor!" "This may sting." "Say ah!" Cheers: "Eureka!" Grumbles: "Bah!" Wonders: "Goodness!"
        ["doctor"] = new(
            new(128, 1.07, 5, .9) { Bright = 3400, Nose = 3 },
            "AY N IY1: D AH T AA1 N IH K", "T R AH1 S T M IY . AY M AH D AA1 K T ER", "DH IH S M EY S T IH1 NG+4", "S EY1 AA1::+3",
            "IY", "Y UW R IY1: K AH+2", "B AA1: HH", "G UH1 D N AH S+2"),
        // Says: "Retreat!" "Yes, sir!" "Charge!" "Hold the line!" Cheers: "Hurrah!" Grumbles: "Blast!" Wonders: "Sir?"
        ["soldier"] = new(
            new(158, .98, 2.5, .82) { Bright = 6500 },
            "R IY T R IY1: T", "Y EH1 S+2 S ER1", "CH AA1:: R JH", "HH OW1 L D DH AH L AY1: N",
            "EH", "HH UH R AA1::+3", "B L AE1 S T", "S ER1::+4"),
        // Says: "Lost the trail." "This way!" "Spotted you!" "Keep up!" Cheers: "Yes!" Grumbles: "Hmph." Wonders: "Look!"
        ["scoutfemale"] = new(
            new(186, 1.13, 2.8, .95) { Bright = 2600, Breath = .05 },
            "L AO1 S T DH AH T R EY1: L", "DH IH1 S W EY1::", "S P AA1 T IH D Y UW1+3", "K IY1 P AH1: P",
            "AE", "Y EH1: S", "HH M1: P F", "L UH1 K+4"),
        // Says: "I demand a recount!" "Vote for me!" "My fellow losers!" "That is politics." Cheers: "Splendid!" Grumbles: "Preposterous!" Wonders: "I say!"
        ["mayor"] = new(
            new(104, .86, 4, 1.25) { Bright = 2900, Rasp = .018 },
            "AY D IH M AE1: N D AH R IY1 K AW N T", "V OW1:: T F ER M IY1:", "M AY F EH1 L OW L UW1: Z ER Z", "DH AE1: T S P AA1 L IH T IH K S",
            "OW", "S P L EH1: N D IH D", "P R IH P AA1 S T ER AH S", "AY S EY1::+3"),
        // Says: "Impossible!" "Never fear!" "Smile for the poster!" "I always win." Cheers: "Ta-da!" Grumbles: "Rats!" Wonders: "What?"
        ["hero"] = new(
            new(122, .97, 4, 1.1) { Bright = 6000 },
            "IH M P AA1:: S IH B AH L", "N EH1 V ER F IY1:: R", "S M AY1: L F ER DH AH P OW1 S T ER", "AY AO1: L W EY Z W IH1: N",
            "AA", "T AH D AA1::+4", "R AE1: T S", "W AA1 T+5"),
        // Says: "Hm. Done." "Draw." "Your move." "Too slow." Cheers: "Heh." Grumbles: a growl. Wonders: "Hm?"
        ["gunslinger"] = new(
            new(84, .95, 1.2, 1.25) { Bright = 1700, Rasp = .02, Breath = .08 },
            "HH M: . . D AH1: N", "D R AO1::", "Y ER M UW1: V", "T UW1 S L OW1::",
            "AH", "HH EH1:", "G R ER1::", "HH M1:+4"),
        // Says: "Dry as a bone!" "Gold! Gold!" "Struck it rich!" "Dig deeper!" Cheers: "Woo-hoo!" Grumbles: "Doggone it!" Wonders: "Gold?"
        ["golddigger"] = new(
            new(192, 1.02, 6, .9) { Bright = 3800, Rasp = .07, Tremble = .02, Nose = 3 },
            "D R AY1: AE Z AH B OW1: N", "G OW1: L D . G OW1:: L D+5", "S T R AH1 K IH T R IH1: CH", "D IH1 G D IY1: P ER",
            "IY", "W UH HH UW1::+4", "D AO1 G AO N IH T", "G OW1: L D+6"),
        // Says: "Rest in peace." "How tall are you?" "I can wait." "A perfect fit." Cheers: "Lovely." Grumbles: "Ho hum." Wonders: "Oh."
        ["undertaker"] = new(
            new(70, .88, 1.6, 1.45) { Bright = 2200, Breath = .2, Rasp = .02 },
            "R EH1: S T IH N P IY1: S", "HH AW T AO1:: L AA R Y UW", "AY K AE N W EY1:: T", "AH P ER1 F IH K T F IH1: T",
            "OW", "L AH1:: V L IY", "HH OW1: HH M:", "OW1::: HH"),
        // Says: "Oh my stars!" "Hello, my dear!" "Eat your greens!" "Granny knows." Cheers: "Oh, goodie!" Grumbles: "Tut tut!" Wonders: "Mercy!"
        ["granny"] = new(
            new(156, 1.15, 4.5, 1.1) { Bright = 2000, Tremble = .045, Rasp = .04, Breath = .24 },
            "OW1: M AY S T AA1: R Z", "HH EH L OW1+3 . M AY D IY1:: R", "IY1: T Y ER G R IY1: N Z", "G R AE1 N IY N OW1:: Z",
            "IY", "OW1 G UH D IY1::+3", "T AH1 T . T AH1 T", "M ER1: S IY+4"),
        // Says: "Well, I'll be." "Easy now." "You are under arrest!" "I am the law." Cheers: "All right." Grumbles: "Now look here!" Wonders: "Well, well."
        ["sheriff"] = new(
            new(97, .93, 2.4, 1.35) { Bright = 2300, Rasp = .03, Nose = 1.4 },
            "W EH1:: L . AY L B IY1:", "IY1:: Z IY N AW1:", "Y ER AH1 N D ER AH R EH1 S T", "AY1 M DH AH L AO1::",
            "OW", "AO L R AY1:: T", "N AW1 L UH K HH IY1 R", "W EH1: L+3 . W EH1 L"),
        // Says: "My sacks!" "My friend!" "Your gold, please." "Hands up!" Cheers: "Mine!" Grumbles: "Thieves!" Wonders: "For me?"
        ["rarivor"] = new(
            new(126, 1.02, 5, 1) { Bright = 3600, Rasp = .03, Scarf = 2300 },
            "M AY1: S AE1:: K S", "M AY F R EH1:: N D+2", "Y ER G OW1: L D . P L IY1: Z+3", "HH AE1: N D Z AH1: P",
            "EH", "M AY1:: N+3", "TH IY1:: V Z", "F ER M IY1:+5")
        {
            // Says in the shop: "Welcome, welcome!" "Fresh from the train!"
            Greetings = ["W EH1 L K AH M . W EH1: L K AH M+3", "F R EH1: SH F R AH M DH AH T R EY1:: N"],
        },
        // Says: "Who marked these?" "Pick a card." "Count your fingers!" "Nothing up my sleeve." Cheers: "Too easy." Grumbles: "Marked!" Wonders: "What luck!"
        ["swindler"] = new(
            new(144, 1.12, 5, .8) { Bright = 3000, Breath = .35, Nose = .5 },
            "HH UW1 M AA1: R K T DH IY1: Z", "P IH1 K AH K AA1: R D+3", "K AW1 N T Y ER F IH1 NG G ER Z", "N AH1 TH IH NG AH P M AY S L IY1: V",
            "EH", "T UW IY1:: Z IY", "M AA1: R K T", "W AH1 T L AH1 K+4"),
        // Says: "Oh no, no, no!" "Ooh la la!" "Kick higher!" "Come dance with me!" Cheers: "Voila!" Grumbles: "Phooey!" Wonders: "Oh la la!"
        ["cancangirl"] = new(
            new(186, 1.22, 5.5, 1.1) { Bright = 3600, Breath = .3 },
            "OW1: N OW1 N OW1 N OW1:-3", "UW1:: L AA1 L AA1::+4", "K IH1 K HH AY1:: ER", "K AH M D AE1:: N S W IH DH M IY1+3",
            "AA", "V W AH L AA1::+4", "F UW1: IY", "OW L AA L AA1:+4"),
        // Says: "So it goes." "Steady now." "You blinked first." "Free and clear." Cheers: "That'll do." Grumbles: "Enough." Wonders: "Is that so?"
        ["django"] = new(
            new(92, 1, 2.2, 1.2) { Bright = 3800, Breath = .15 },
            "S OW1: IH T G OW1:: Z", "S T EH1: D IY N AW1:", "Y UW B L IH1 NG K T F ER1: S T", "F R IY1: AE N D K L IY1:: R",
            "AH", "DH AE1: T L D UW1:", "IH N AH1: F", "IH Z DH AE1 T S OW1+3"),
    };

    /// <summary>The shopkeeper's greetings; empty for all others.</summary>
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
