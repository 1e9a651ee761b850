/*
 * Builds the file trees of five homes, each a nested record from a name to the result of folder,
 * note, sample or large. everyKind returns the stock that all five share, with the one picture and
 * one film named by its arguments; three homes spread it and add folders of their own. deep,
 * lakeHouse and recipes are each used in more than one home, so an edit there shows in several.
 * Outside deep, the number given to a folder is no higher than the lowest number inside it.
 */
import type { SeedTree } from "../nas/seed.ts"
import { folder, large, note, sample } from "./entries.ts"

/**
 * The lines must start at the margin, because iCalendar reads a line that begins with a space as
 * the continuation of the one before. The play starts at 15:00 UTC, which is five o'clock two
 * hours east of it, the hour printed in play-programme.pdf.
 */
const calendar = `BEGIN:VCALENDAR
VERSION:2.0
PRODID:-//Little Fernham//School calendar//EN
BEGIN:VEVENT
UID:school-play@fernham.example
DTSTAMP:20260105T080000Z
DTSTART:20260612T150000Z
SUMMARY:School play: The King Who Lost His Hat
END:VEVENT
END:VCALENDAR`

/**
 * Line breaks and any indentation here become part of the text. Each Chinese character takes three
 * bytes in UTF-8, so the length in bytes differs from the length in characters.
 */
const shopping = `Milk, eggs, flour
Tomatoes 番茄
Rice 大米 5 kg
Candles for the cake (seven!)
Cat food`

/** 200 characters. */
const longName =
  "How we looked for the cat all afternoon, first in the attic, then in the garden, then at the neighbours', " +
  "who had not seen her but gave us plum cake, and where she was in the end, as retold by Ben.txt"

/**
 * Outermost name first. The reduceRight below starts at the end, so Final wraps the file and 2019
 * ends up outside all the others. The index is taken off 900, which gives 2019 the number 900 and
 * Final 893, while the file has 890.
 */
const paths = ["2019", "Spring", "Garden", "Plans", "Pond", "Drafts", "Second thoughts", "Final"]

/** Folders in folders, the innermost with a file. */
const deep = paths.reduceRight<SeedTree>((holds, name, depth) => ({ [name]: folder(holds, 900 - depth) }), {
  "Pond, final.txt": note("Two metres wide, forty centimetres deep. No fish.", 890),
})

/** What every home has: each kind of file, and names that are hard to handle. */
function everyKind(picture: string, film: string): SeedTree {
  // The brackets around longName make its value the key. The other awkward names hold an
  // ampersand, a percent sign, a question mark, a hash or Chinese characters, and "To sort" covers
  // the empty folder.
  return {
    Archive: folder(deep, 400),
    "To sort": folder({}, 12),
    Notes: folder(
      {
        "Amy & Ben.txt": note("Anniversary: the small restaurant by the lock.", 3.2),
        "100% finished.txt": note("Attic: insulated, painted, swept.", 8.4),
        "What's for dinner?.txt": note("Monday soup, Tuesday noodles, Wednesday whatever is left.", 0.6),
        "#1 reasons to get up early.txt": note("1. Nobody else is up.", 21),
        "家里的账单.xlsx": sample("household-budget.xlsx", 5.1),
        [longName]: note("She was in the laundry basket.", 33),
      },
      0.6,
    ),
    "Sunday at the lake.jpg": sample(picture, 1.3),
    "Balloon morning.mp4": sample(film, 2.2),
    "Waltz for Grandma.mp3": sample("waltz.mp3", 15),
    "Letter to the insurance.docx": sample("insurance-letter.docx", 0.2),
    "Household budget.xlsx": sample("household-budget.xlsx", 4),
    "Where to this summer.pptx": sample("summer-trip.pptx", 6.5),
    "Insurance policy.pdf": sample("insurance-policy.pdf", 60),
    "Shopping list.txt": note(shopping, 0.1),
    "Holiday pictures.zip": sample("holiday-pictures.zip", 44),
    "School calendar.ics": note(calendar, 19),
    "House.svg": sample("house.svg", 120),
    "Old laptop.img": large(300, 210),
  }
}

/**
 * Stands under Photos for admin but at the top level for amy, with the number 7 in both places.
 */
const lakeHouse = {
  "Arrival.jpg": sample("bay.jpg", 9.3),
  "First swim.jpg": sample("lake.jpg", 8.4),
  "Over the water.mp4": sample("lake-flight.mp4", 8.2),
  "Last evening.jpg": sample("fjord.jpg", 7.1),
}

/**
 * Both folders that hold this use 2.6, the number of the apple cake and the lowest one here.
 */
const recipes = {
  "Family recipes 家常菜谱.docx": sample("recipes.docx", 30),
  "Apple cake.jpg": sample("cake.jpg", 2.6),
  "Pumpkins from the garden.jpg": sample("pumpkins.jpg", 70),
  "Biscuits.jpg": sample("tea.jpg", 18),
}

/**
 * everyKind is spread first, so a later key of the same name would replace the shared entry, not
 * merge with it: a second Notes would drop all the notes above.
 */
export const homes: Record<string, SeedTree> = {
  admin: {
    ...everyKind("lake.jpg", "balloons.mp4"),
    Photos: folder(
      {
        "Lake house": folder(lakeHouse, 7),
        "Winter in the mountains": folder(
          {
            "Above the hut.jpg": sample("winter.jpg", 320),
            "Evening light.jpg": sample("winter-evening.jpg", 319.6),
            "Stars.jpg": sample("night.jpg", 319.3),
          },
          319,
        ),
        "New Year 新年.jpg": sample("lanterns.jpg", 48),
        "Fireworks.jpg": sample("fireworks.jpg", 48.1),
        "Morning mist.jpg": sample("mist.jpg", 11),
        "Fruit bowl.jpg": sample("fruit.jpg", 3.4),
      },
      3,
    ),
    "For Amy": folder(
      {
        "Floor plan.png": sample("floor-plan.png", 5),
        "Kitchen floor, invoice.pdf": sample("invoice.pdf", 16),
        "Receipt, garden.jpg": sample("receipt.jpg", 2),
      },
      2,
    ),
    "Family plans": folder(
      {
        "Summer trip.pptx": sample("summer-trip.pptx", 6.5),
        "Who feeds the cat.txt": note("Week 1: Carl. Week 2: Dora. Week 3: the cat.", 4),
      },
      4,
    ),
    Recipes: folder(recipes, 2.6),
  },
  amy: {
    ...everyKind("beach.jpg", "balloons.mp4"),
    "Lake house": folder(lakeHouse, 7),
    Garden: folder(
      {
        "Tulips.jpg": sample("tulips.jpg", 13),
        "Harvest.jpg": sample("pumpkins.jpg", 71),
        "Receipt.jpg": sample("receipt.jpg", 2),
      },
      2,
    ),
    "School play": folder(
      {
        "Programme.pdf": sample("play-programme.pdf", 27),
        "The four of them.jpg": sample("school-play.jpg", 25),
        "Second act.mp4": sample("school-play.mp4", 25),
        "Curtain.gif": sample("play.gif", 24.8),
      },
      24,
    ),
    "Recipes 食谱": folder(recipes, 2.6),
  },
  ben: {
    ...everyKind("islands.jpg", "lake-flight.mp4"),
    Violin: folder({ "Lullaby.flac": sample("lullaby.flac", 10), "Waltz.mp3": sample("waltz.mp3", 15) }, 10),
    "Cycling tours": folder({ "Autumn.jpg": sample("autumn.jpg", 90), "The pass.jpg": sample("peak.jpg", 88) }, 88),
  },
  carl: everyKind("autumn-lake.jpg", "balloons.mp4"),
  dora: everyKind("fjord.jpg", "lake-flight.mp4"),
}
