/*
 * Describes the team folder as a tree of nested folders and sample files, together with the rights
 * that differ inside it. The tree goes out with its name and pool in one object, the rights in
 * another, so their paths must repeat the folder names used in the tree.
 */
import type { NasSeed, SeedTree } from "../nas/seed.ts"
import { folder, note, sample } from "./entries.ts"

/** The team folder: a small office of architects. */
const holds: SeedTree = {
  Projects: folder(
    {
      "Lantern Street library": folder(
        {
          "Ground floor.png": sample("floor-plan.png", 4),
          "Minutes.docx": sample("minutes.docx", 1.2),
          "Reading room at dusk.jpg": sample("city.jpg", 5),
        },
        1.2,
      ),
      "Tea house 运河茶馆": folder(
        { "Idea.jpg": sample("tea.jpg", 9), "Lanterns.jpg": sample("lanterns.jpg", 9.1) },
        9,
      ),
      "School stage": folder({ "First night.mp4": sample("school-play.mp4", 25) }, 25),
    },
    1.2,
  ),
  Templates: folder(
    { "Invoice.xlsx": sample("invoices.xlsx", 150), "Letter.docx": sample("insurance-letter.docx", 150) },
    150,
  ),
  Accounts: folder({ "Invoices.xlsx": sample("invoices.xlsx", 3), "Floor.pdf": sample("invoice.pdf", 16) }, 3),
  "Our year in drawings.pptx": sample("studio-year.pptx", 20),
  "Opening hours 营业时间.txt": note("Monday to Thursday, nine to five. On Fridays we draw at home.", 80),
  "View from the office.jpg": sample("city.jpg", 33),
}

export const studio: NonNullable<NasSeed["team"]> = { name: "Studio", pool: 1, holds }

/**
 * These paths lie below the team folder itself. In Accounts, amy's own 1 is a denial and wins over
 * the 3 that the family group has.
 */
export const studioRights: NonNullable<NasSeed["rights"]> = {
  "/share/Studio/Templates": { users: { amy: 2, ben: 3 } },
  "/share/Studio/Accounts": { users: { amy: 1 }, groups: { family: 3 } },
}
