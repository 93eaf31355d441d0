#!/usr/bin/python3
"""Writes the first names for bots: common names, and names put together from a stem and an ending."""
import hashlib
from pathlib import Path

FEMALE = """
Abigail Ada Adelaide Adele Adeline Agatha Agnes Alberta Alice Alma Almira Althea Alva Amanda Amelia Amy Angelica Anna Annabel Annie Antonia April
Arabella Audrey Augusta Aurora Ava Beatrice Belinda Bella Bernice Bertha Beryl Bess Bessie Beth Bethany Betsy Betty Beulah Beverly Bianca Birdie
Blanche Blossom Bonnie Bridget Camilla Candace Carla Carlotta Carmen Carol Caroline Carrie Cassandra Catherine Cecilia Celeste Celia Charity
Charlotte Cherry Chloe Christina Claire Clara Clarissa Claudia Clementine Clover Constance Cora Cordelia Cornelia Cynthia Dahlia Daisy Daphne Dawn
Deborah Delia Delilah Della Diana Dinah Dolly Dolores Dora Doris Dorothy Drusilla Dulcie Ebba Eden Edith Edna Effie Eileen Elaine Eleanor Eliza
Elizabeth Ella Ellen Elma Elsa Elsie Elvira Emily Emma Enid Erica Estelle Esther Ethel Etta Eudora Eugenia Eunice Eva Evangeline Eve Evelyn Faith
Fannie Fay Felicity Fern Flora Florence Frances Freda Gail Gemma Genevieve Georgia Geraldine Gertie Gertrude Ginger Gladys Gloria Goldie Grace
Greta Gwen Hannah Harriet Hattie Hazel Heather Hedda Helen Helga Henrietta Hester Hetty Hilda Holly Honor Hope Hortense Ida Imogen Ines Inez Ingrid
Iola Iona Irene Iris Irma Isabel Isadora Isla Ivory Ivy Jane Janet Janice Jean Jemima Jennie Jessamine Jessie Jewel Jo Joan Joanna Josephine Josie
Joy Joyce Juanita Judith Julia Juliet June Juniper Kate Kathleen Kay Keziah Kitty Lacey Lara Laura Laurel Lavinia Leah Lena Leona Leonora Leticia
Letty Levina Lila Lilac Lillian Lily Lois Lola Lorena Loretta Lottie Louella Louisa Lucille Lucinda Lucretia Lucy Luella Lula Lulu Lydia Mabel
Madeline Mae Magdalena Maggie Magnolia Maida Malvina Mamie Marcella Margaret Margery Maria Marigold Marilla Marina Marjorie Martha Mary Matilda
Mattie Maud Maureen Maxine May Medora Melba Melinda Melissa Melody Mercy Meredith Mildred Millicent Minerva Minnie Miranda Miriam Molly Mona Muriel
Myra Myrtle Nadine Nancy Naomi Nell Nellie Nettie Nina Nola Nora Norma Octavia Odessa Olga Olive Olivia Opal Ophelia Orpha Pamela Pansy Patience
Patsy Pauline Pearl Peggy Penelope Pepper Permelia Petra Petunia Philippa Phoebe Phyllis Pippa Polly Poppy Portia Primrose Priscilla Prudence
Queenie Rachel Ramona Rebecca Regina Reva Rhoda Rita Roberta Rosa Rosalie Rosalind Rosamond Rose Rosemary Rosetta Rosie Rowena Roxana Ruby Ruth
Sabina Sadie Sage Sally Samantha Sarah Savannah Selena Selma Serena Shirley Sibyl Sidonia Sierra Silvia Sophia Sophronia Stella Sue Sunny Susan
Susannah Sylvia Tabitha Tansy Temperance Tess Tessie Thelma Theodora Theresa Thora Tilda Tillie Trixie Trudy Una Unity Ursula Valentina Velma Venus
Vera Verbena Verity Verna Vesta Victoria Vida Vinnie Viola Violet Virginia Vivian Wanda Wilhelmina Willa Willow Wilma Winifred Winnie Yolanda
Yvonne Zada Zelda Zella Zora
"""

MALE = """
Aaron Abel Abner Abraham Absalom Adam Adolph Ahab Alan Albert Albin Alec Alexander Alfred Algernon Alistair Allen Alonzo Alvah Alvin Ambrose Amos
Andrew Angus Ansel Anthony Archie Arlo Arnold Arthur Asa Ash Asher August Augustus Austin Bailey Barnabas Barney Barry Bart Basil Beau Ben Benedict
Benjamin Bennett Bernard Bert Bill Billy Bishop Blake Bob Bobby Boone Boris Boyd Brady Brett Brian Brock Bruce Bruno Buck Bud Burl Burt Buster Byron
Caesar Cain Caleb Calvin Carl Carlos Carter Cary Casey Casper Cassius Cecil Cedric Chad Charles Charlie Chase Chester Christian Clancy Clarence
Claude Clay Clayton Clement Cletus Cliff Clint Clinton Clive Clyde Cody Colby Cole Colin Colt Conrad Cooper Cornelius Cosmo Craig Curtis Cyril Cyrus
Dale Dallas Damian Dan Daniel Darius Dashiell David Dean Delbert Dennis Denver Derek Dexter Dick Diego Digby Dixon Dominic Donald Douglas Drew Duke
Duncan Dustin Dusty Dwight Earl Ebenezer Ed Eddie Edgar Edison Edmund Edward Edwin Egbert Elbert Eldon Eli Elias Elijah Eliot Elisha Ellis Elmer
Elmore Elroy Elton Emery Emil Emmett Enoch Enos Ephraim Erasmus Eric Ernest Erwin Esau Ethan Eugene Eustace Evan Everett Ezekiel Ezra Felix
Ferdinand Festus Fletcher Floyd Forrest Francis Frank Franklin Fred Frederick Fritz Gabriel Gage Galen Garrett Garth Gary Gaston Gavin Gene George
Gerald Gideon Gil Gilbert Giles Glen Gordon Grady Graham Grant Gregory Griffin Grover Gus Guy Hal Hamilton Hank Hans Harlan Harley Harold Harry
Harvey Hector Henry Herbert Herman Hiram Hobart Holden Homer Horace Horatio Howard Hoyt Hubert Hugh Hugo Humphrey Hunter Ian Ichabod Ignatius Ike
Immanuel Ira Irving Irwin Isaac Isaiah Israel Ivan Jack Jackson Jacob Jake James Jared Jason Jasper Jay Jed Jedediah Jefferson Jeremiah Jeremy
Jerome Jerry Jesse Jethro Jim Jimmy Joab Job Joe Joel John Johnny Jonah Jonas Jonathan Jordan Joseph Joshua Josiah Judah Judd Jude Judson Jules
Julian Julius Junius Justin Justus Kane Karl Keith Kelvin Ken Kenneth Kent Kermit Kevin King Kirk Kurt Kyle Laban Lafayette Lamar Lambert Lance Lane
Lars Laurence Lazarus Leander Lee Leif Leland Lem Lemuel Leo Leon Leonard Leopold Leroy Leslie Lester Levi Lewis Lincoln Linus Lionel Lloyd Logan
Lon Lonnie Loren Lorenzo Louis Lowell Lucas Lucian Lucius Luke Luther Lyle Lyman Lynn Lysander Mack Malachi Malcolm Marcus Mario Mark Marlon Marsh
Marshall Martin Marvin Mason Matthew Maurice Max Maxwell Melvin Merle Merlin Merritt Micah Michael Milburn Miles Milo Milton Monroe Morgan Morris
Mortimer Morton Moses Murray Myron Nat Nathan Nathaniel Ned Nehemiah Nelson Nestor Neville Newton Nicholas Nick Noah Noble Noel Nolan Norman Norris
Obadiah Octavius Olaf Oliver Omar Orlando Orrin Orson Orville Oscar Osmond Oswald Otis Otto Owen Ozzie Pablo Palmer Parker Pat Patrick Paul Percival
Percy Perry Peter Phil Philip Phineas Pierce Porter Preston Quentin Quincy Rafael Ralph Ramon Randall Randolph Raphael Ray Raymond Reginald Remus
Reuben Rex Rhett Richard Rob Robert Robin Rocky Rodney Roger Roland Rollo Roman Ron Ronald Rory Ross Roy Royal Rudolph Rudy Rufus Rupert Russ Russell
Rusty Sam Sampson Samuel Saul Sawyer Scott Sean Sebastian Seth Seymour Shadrach Shane Shelby Sherman Sid Sidney Silas Silvanus Simeon Simon Slade
Solomon Spencer Stanley Stephen Sterling Stuart Sylvester Tad Tate Ted Terence Terry Tex Thaddeus Theodore Thomas Thornton Tim Timothy Titus Tobias
Toby Todd Tom Tony Travis Trent Tristan Troy Tucker Tyler Ulysses Uriah Valentine Vance Vaughn Vernon Victor Vincent Virgil Wade Waldo Wallace Walt
Walter Ward Warren Washington Waylon Wayne Webster Wendell Wes Wesley Wilbur Wilfred Will Willard William Willis Wilson Windsor Winston Woodrow Wyatt
Zachariah Zachary Zane Zebulon Zeke Zeno
"""

FEMALE_STEMS = """
Ad Al Alm Am Angel Ann Ar Arl Aur Bell Bern Bett Cal Cam Car Cath Cel Charl Chris Clar Clem Conn Cor Dan Del Dor Edw El Elm Em Er Ern Est Ethel Ev Flor
Fran Fred Georg Gil Glor Hal Harr Henr Herm Is Jan Jess Jos Jul Kath Laur Len Lill Lor Lou Luc Lyd Mar Marc Maud Maur Mel Mer Mill Min Mir Mon Nan Nat
Nell Nor Od Ol Orl Path Paul Pearl Phil Ros Rub Sab Sal Ser Sid Silv Soph Stell Sus Tam Ther Till Val Ver Vict Vin Viol Wil Win Zel
""".split()
FEMALE_ENDINGS = "a abel abelle adel adine aline amae anda anna aretta ella elle ena enda essa essie etta ette ia iana ice ie ilda ina inda ine ira isa issa ola ora orah".split()

MALE_STEMS = """
Ad Al Alb Ald Am Ans Arl Arn Barn Ben Bern Brad Burl Cal Carl Ced Clar Clay Cliff Col Con Corn Dan Dar Del Den Der Don Ed Eg El Elm Em Er Ern Ev Farr Fern
Ford Gar Ger Gil God Gran Had Hal Ham Har Hart Her Hol Hub Irv Jas Jer Kel Ken Lam Lan Len Lin Lor Mal Mar Mel Mer Mil Mor Nor Odd Orl Os Per Ran Ray Reg
Rod Rol Ros Ruf Sher Sil Stan Thad Thorn Til Tob Val Ver Vin Wal War Wen Wil Win Wood
""".split()
MALE_ENDINGS = "an ard bert burn by den don er ert ett ford fred gar ian in ish ley man mer mond mund nard old ric rick son ton us ward well win wood worth".split()


def names(known, stems, endings, count, longest):
    """All known names, and as many of the others as it takes, picked without a pattern but the same at every run."""
    chosen = set(known.split())
    made = {stem + ending for stem in stems for ending in endings} - chosen
    made = {name for name in made if len(name) <= longest and name[-3:] not in ("iia", "eea")}
    chosen.update(sorted(made, key=lambda name: hashlib.sha256(name.encode()).digest())[:count - len(chosen)])
    assert len(chosen) == count and all(name.isascii() and name.isalpha() and 2 <= len(name) <= longest for name in chosen)
    return sorted(chosen)


data = Path(__file__).resolve().parents[2] / "src/Game/Assets/Data"
(data / "FemaleNames.txt").write_text("\n".join(names(FEMALE, FEMALE_STEMS, FEMALE_ENDINGS, 2267, 13)) + "\n")
(data / "MaleNames.txt").write_text("\n".join(names(MALE, MALE_STEMS, MALE_ENDINGS, 1797, 11)) + "\n")
