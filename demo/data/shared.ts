/*
 * Fills the shared folders of a demo NAS and sets who may open them. The folders are a fixed list,
 * except that the diary's files are computed when the module loads. The rights are keyed by
 * "/share/" plus a folder's name, so a folder renamed in one list must be renamed in the other
 * too.
 */
import type { NasSeed, SeedSharedFolder, SeedTree } from "../nas/seed.ts"
import { ago, folder, note, sample } from "./entries.ts"

/**
 * The diary steps through this list five at a time. With eight entries the steps reach each text
 * before they repeat; with ten they would only reach two.
 */
const skies = ["Sunny", "A little rain", "Fog until ten", "Windy", "Clouds like wool", "Snow, then none", "晴", "小雨"]

/** One short text for each of the last thousand days. */
function weatherDiary(): SeedTree {
  const entries = Array.from({ length: 1000 }, (_, day) => {
    // The result of ago is in seconds, while Date takes milliseconds. The first ten characters of
    // the ISO text are the day in UTC, so the file names sort by date.
    const date = new Date(ago(day) * 1000).toISOString().slice(0, 10)
    // A cosine over the year, coldest in January and warmest in July, plus 0 to 4 degrees that
    // vary by day. Month 0 gives 11 - 9 = 2 up to 6, month 6 gives 11 + 9 = 20 up to 24.
    const degrees = Math.round(11 - 9 * Math.cos((new Date(date).getMonth() / 6) * Math.PI) + ((day * 7) % 5))
    return [`${date}.txt`, note(`${skies[(day * 5) % skies.length]}, ${degrees} °C at noon.`, day)] as const
  })
  return Object.fromEntries(entries)
}

export const sharedFolders: SeedSharedFolder[] = [
  {
    name: "Household",
    pool: 1,
    holds: {
      Insurance: folder(
        {
          "Policy 保单.pdf": sample("insurance-policy.pdf", 60),
          "Letter, water damage.docx": sample("insurance-letter.docx", 0.2),
        },
        0.2,
      ),
      Invoices: folder({ "Kitchen floor.pdf": sample("invoice.pdf", 16), "Garden.jpg": sample("receipt.jpg", 2) }, 2),
      "Budget.xlsx": sample("household-budget.xlsx", 4),
      "Floor plan.png": sample("floor-plan.png", 200),
      "Where the water is turned off.txt": note("Cellar, behind the shelf with the jam. Turn right.", 500),
    },
  },
  { name: "Weather diary", pool: 1, holds: weatherDiary() },
  {
    name: "School",
    pool: 1,
    holds: {
      "Play, programme.pdf": sample("play-programme.pdf", 27),
      "Play, second act.mp4": sample("school-play.mp4", 25),
      "Our house, by Jun.png": sample("crayons.png", 6),
      "Timetable 课程表.txt": note("Monday: maths, music, swimming. Bring a towel!", 40),
    },
  },
  {
    name: "Taxes",
    pool: 1,
    holds: { "Invoices of the studio.xlsx": sample("invoices.xlsx", 3), "To do.txt": note("Find the blue folder.", 5) },
  },
  { name: "Vault", pool: 1, locked: true, holds: { "House deed.pdf": sample("insurance-policy.pdf", 2000) } },
  {
    name: "Exchange",
    pool: 1,
    recycle: false,
    holds: { "For the printer.pdf": sample("play-programme.pdf", 26), "Read first.txt": note("No bin here!", 300) },
  },
  {
    name: "Films and music",
    pool: 2,
    holds: {
      "Balloon morning.mp4": sample("balloons.mp4", 2.2),
      "Fireworks 烟花.webm": sample("fireworks.webm", 48),
      "Over the water.mp4": sample("lake-flight.mp4", 8),
      "Seven candles.webm": sample("birthday-cake.webm", 2.5),
      "Lullaby 摇篮曲.flac": sample("lullaby.flac", 10),
      "Waltz.mp3": sample("waltz.mp3", 15),
      "Doorbell.WAV": sample("bell.wav", 95),
    },
  },
]

/**
 * Three folders below share this one object, so a change here reaches them all.
 */
const everybody = { groups: { family: 3 } }

export const sharedRights: NonNullable<NasSeed["rights"]> = {
  "/share/Household": everybody,
  "/share/Weather diary": everybody,
  "/share/School": { users: { amy: 2, ben: 3 } },
  "/share/Taxes": { users: { ben: 3 } },
  "/share/Vault": everybody,
  "/share/Exchange": { groups: { family: 3, guests: 2 } },
  // A denial wins: it keeps carl out, who is in both groups.
  "/share/Films and music": { groups: { family: 3, guests: 1 } },
}
