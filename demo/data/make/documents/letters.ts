/*
 * Composes three Word files with the docx library, each behind a function that returns a promise
 * of its bytes. The entries pass their blocks to letter in reading order: bare strings become body
 * text, and the small helpers make the paragraphs that need another form. Pictures are read only
 * when the function runs, so fruit.jpg has to exist by the time recipes.docx is built, not on
 * import.
 */
import { readFileSync } from "node:fs"
import { AlignmentType, Document, HeadingLevel, ImageRun, Packer, Paragraph, TextRun } from "docx"

type Block = string | Paragraph

/**
 * Spacing counts in twentieths of a point, so 240 is 12 points.
 */
const title = (text: string) => new Paragraph({ text, heading: HeadingLevel.TITLE, spacing: { after: 240 } })
const heading = (text: string) =>
  new Paragraph({ text, heading: HeadingLevel.HEADING_1, spacing: { before: 320, after: 120 } })
const point = (text: string) => new Paragraph({ text, bullet: { level: 0 } })
/**
 * "steps" must match the reference configured in letter. All steps of a document share one list,
 * so a second recipe with steps would go on counting at 4 after the three of the cake.
 */
const step = (text: string) => new Paragraph({ text, numbering: { reference: "steps", level: 0 } })
const right = (text: string) => new Paragraph({ text, alignment: AlignmentType.RIGHT })
const bold = (text: string) =>
  new Paragraph({ children: [new TextRun({ text, bold: true })], spacing: { before: 240, after: 160 } })

/**
 * Width and height are used as given and not checked against the picture, so they must have its
 * proportions. The type is fixed, which limits this to JPEG files.
 */
function picture(file: string, width: number, height: number) {
  const data = readFileSync(new URL(`../../samples/${file}`, import.meta.url))
  return new Paragraph({ children: [new ImageRun({ type: "jpg", data, transformation: { width, height } })] })
}

function letter(...blocks: Block[]) {
  // Body text gets 8 points of space after it and, at 240 to the line, a line spacing of 1.25.
  const children = blocks.map((block) =>
    typeof block === "string" ? new Paragraph({ text: block, spacing: { after: 160, line: 300 } }) : block,
  )
  // The font size counts in half points, so 22 is 11 point.
  return Packer.toBuffer(
    new Document({
      creator: "Amy",
      styles: { default: { document: { run: { font: "Calibri", size: 22 } } } },
      numbering: {
        config: [
          {
            reference: "steps",
            levels: [{ level: 0, format: "decimal", text: "%1.", alignment: AlignmentType.START }],
          },
        ],
      },
      sections: [{ children }],
    }),
  )
}

export const letters = {
  "insurance-letter.docx": () =>
    letter(
      right("7 Orchard Row, Little Fernham"),
      bold("Water damage in our kitchen, policy HF-204 881"),
      "Dear Ms Tamsin Oakley,",
      "On Tuesday evening the hose of our dishwasher came loose. We noticed it after about an hour, turned the water off and dried the floor. The parquet by the window has swollen since, and two of the lower cupboards no longer close.",
      "You will find enclosed:",
      point("six photographs, taken the same evening"),
      point("the plumber's invoice"),
      point("an offer for the new floor from Brindle & Daughters"),
      "Please let us know whether you would like to see the damage before the work begins. We are at home most afternoons.",
      "Kind regards,",
      "Amy and Ben",
    ),
  "recipes.docx": () =>
    letter(
      title("Family recipes 家常菜谱"),
      picture("fruit.jpg", 400, 300),
      heading("Grandmother's apple cake"),
      "For a tin of 26 cm. Best on the second day, if there is one.",
      point("4 sour apples"),
      point("200 g flour, 120 g butter, 120 g sugar"),
      point("3 eggs, a pinch of salt, the zest of a lemon"),
      step("Beat butter and sugar until pale, then add the eggs one by one."),
      step("Fold in flour and zest, and spread the dough in the tin."),
      step("Cut the apples into fans, press them in, bake for 45 minutes at 180 °C."),
      heading("番茄炒蛋"),
      "两个人吃，十分钟就好。",
      point("番茄三个，鸡蛋四个"),
      point("葱一根，盐、糖各少许"),
      "鸡蛋打散，加一点盐，热油炒到刚刚凝固，盛出备用。番茄切块，炒出汁以后加半勺糖，再把鸡蛋倒回锅里翻匀，撒上葱花。",
    ),
  "minutes.docx": () =>
    letter(
      title("Studio meeting, minutes"),
      "Present: Amy, Ben, Dora. Carl joined by telephone.",
      heading("Lantern Street library"),
      "The client likes the reading room with the round windows. Dora draws the stairs again, so that prams get past the lift.",
      heading("Office"),
      point("The plotter needs a new belt: Carl orders it."),
      point("All drawings move to the Projects folder by Friday."),
      point("Summer party on the last Thursday of June, with the neighbours."),
      heading("Next meeting"),
      "Monday, half past nine. Ben brings the buns.",
    ),
}
