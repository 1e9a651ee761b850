/*
 * Describes the demo's photo albums as seed data: for each user the albums with their dates,
 * covers, favourites and files, and beside them the rights that users have on each other's albums.
 * The second number of `sample` is a file's age in days, and `ago` dates the album itself. Covers
 * and favourites name a file by its key in `holds`, so a renamed file must be renamed there too.
 */
import type { NasSeed, SeedAlbum } from "../nas/seed.ts"
import { ago, sample } from "./entries.ts"

/**
 * The ages fall from 10.2 to 7 days, and the album bears the date of its newest file. The ending
 * is part of the key: of the two files called Balloons only the film is a favourite.
 */
const islands: SeedAlbum = {
  type: "tourism",
  cover: "The bay.jpg",
  favourites: ["The bay.jpg", "Balloons.mp4"],
  modified: ago(7),
  holds: {
    "The bay.jpg": sample("islands.jpg", 10.2),
    "White beach 白沙滩.jpg": sample("beach.jpg", 10.1),
    "From the hill.jpg": sample("bay.jpg", 9.2),
    "Balloons.jpg": sample("balloons.jpg", 9.1),
    "Balloons.mp4": sample("balloons.mp4", 9),
    "Higher!.jpg": sample("balloons-upright.jpg", 8.9),
    "Low flight.mp4": sample("lake-flight.mp4", 8.1),
    "Over the lake.jpg": sample("lake-flight.jpg", 8),
    "The ferry home.jpg": sample("fjord.jpg", 7),
  },
}

const jun: SeedAlbum = {
  type: "baby",
  cover: "Seven!.jpg",
  favourites: ["Our house.png"],
  modified: ago(2.5),
  holds: {
    "Seven!.jpg": sample("cake.jpg", 2.6),
    "Blowing out the candles.webm": sample("birthday-cake.webm", 2.5),
    "New tower.jpg": sample("toys.jpg", 2.4),
    "Our house.png": sample("crayons.png", 6),
    "King for a day.jpg": sample("school-play.jpg", 25),
    "The play.mp4": sample("school-play.mp4", 25),
  },
}

/**
 * `data.test.ts` expects an album with an empty cover, so this one must stay without.
 */
const seasons: SeedAlbum = {
  type: "common",
  modified: ago(13),
  holds: {
    "Spring.jpg": sample("tulips.jpg", 240),
    "Summer.jpg": sample("lake.jpg", 160),
    "Autumn.jpg": sample("autumn-lake.jpg", 75),
    "Autumn in the kitchen.jpg": sample("pumpkins.jpg", 74),
    "Winter.jpg": sample("winter.jpg", 13),
    "Winter evening.jpg": sample("winter-evening.jpg", 13.1),
  },
}

/**
 * The cover is not among the files in `holds`, and `data.test.ts` expects it to be the only one of
 * admin's covers that is missing.
 */
const newYear: SeedAlbum = {
  type: "common",
  cover: "Group picture.jpg",
  modified: ago(48),
  holds: {
    "Lanterns.jpg": sample("lanterns.jpg", 48.1),
    "Fireworks.webm": sample("fireworks.webm", 48),
    "Over the river.jpg": sample("fireworks.jpg", 48),
  },
}

/** "新年" has a cover that is gone, "Four seasons" has none. */
export const albums: NonNullable<NasSeed["albums"]> = {
  pool: 1,
  folders: {
    admin: {
      "Islands 海岛": islands,
      "Little Jun 小军": jun,
      "Four seasons": seasons,
      新年: newYear,
      "For later": { type: "common", modified: ago(1), holds: {} },
    },
    amy: {
      "Mountains 山": {
        type: "tourism",
        cover: "The peak.jpg",
        favourites: ["Morning mist.jpg"],
        modified: ago(11),
        holds: {
          "The peak.jpg": sample("peak.jpg", 12.2),
          "Morning mist.jpg": sample("mist.jpg", 11.3),
          "Stars above the hut.jpg": sample("night.jpg", 11.1),
          "The other side.jpg": sample("autumn.jpg", 11),
        },
      },
      "Kitchen stories": {
        type: "common",
        cover: "Fruit.jpg",
        modified: ago(3),
        holds: { "Fruit.jpg": sample("fruit.jpg", 3.4), "Tea for two.jpg": sample("tea.jpg", 3.1) },
      },
    },
  },
}

/**
 * Keys are full paths: the user's name with `_album` behind it, then the album's name exactly as
 * in `albums`. There is one grant in each direction, so admin has both an album he shares and one
 * shared with him.
 */
export const albumRights: NonNullable<NasSeed["rights"]> = {
  "/share/admin_album/Islands 海岛": { users: { amy: 2 } },
  "/share/amy_album/Mountains 山": { users: { admin: 2 } },
}
