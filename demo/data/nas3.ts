import type { NasSeed } from "../nas/seed.ts"
import { folder, note, sample } from "./entries.ts"
import type { Passwords } from "./index.ts"

/** Small, with the grandparents by the sea. */
export const nas3 = ({ nasPassword: password, weakNasPassword }: Passwords): NasSeed => ({
  groups: ["family"],
  users: [
    { name: "admin", password, groups: ["administrators"] },
    { name: "amy", password, groups: ["family"] },
    { name: "carl", password: weakNasPassword, groups: ["family"] },
  ],
  homes: {
    pool: 1,
    folders: {
      admin: {
        "From the boat": folder(
          { "Evening.jpg": sample("fjord.jpg", 17.2), "The island.jpg": sample("islands.jpg", 17.4) },
          17,
        ),
        "Tide table.txt": note("High water today at ten past four, tomorrow at five.", 0.4),
        "Apple cake.docx": sample("recipes.docx", 90),
      },
      amy: { "From Grandma 奶奶.txt": note("Come soon, the plums are ripe!", 1.1) },
    },
  },
  shared: [
    {
      name: "Grandchildren",
      pool: 1,
      holds: {
        "The play.mp4": sample("school-play.mp4", 24),
        "Our house, by Jun.png": sample("crayons.png", 6),
        "Birthday.jpg": sample("cake.jpg", 2),
      },
    },
  ],
  rights: { "/share/Grandchildren": { groups: { family: 3 } } },
})
