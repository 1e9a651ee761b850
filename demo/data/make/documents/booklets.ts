/*
 * Writes three booklets as complete HTML pages, each behind a function so that nothing is read or
 * put together before it is called. page supplies the common style and table the rows, and both
 * return plain strings that the entries nest in each other. Text goes in as HTML without escaping,
 * so an ampersand has to be written as an entity.
 */
import { readFileSync } from "node:fs"

/**
 * Puts a sample into the page as a data URL, so the HTML needs no base address and no second file.
 * The path is resolved from this module to demo/data/samples, and a missing picture throws when
 * the programme is built, not on import.
 */
const picture = (file: string) =>
  `data:image/jpeg;base64,${readFileSync(new URL(`../../samples/${file}`, import.meta.url), "base64")}`

/**
 * `style` comes last so that its rules win over equal ones above, as the green headings of the
 * invoice do over the blue. The A5 size counts only if the printing prefers the page size from
 * CSS, as print in browser.ts does. An empty element of class `next` starts a new page, so the
 * policy with two of them has at least three.
 */
const page = (style: string, body: string) => `<!doctype html><meta charset="utf-8"><style>
  @page { size: A5; margin: 14mm }
  * { box-sizing: border-box }
  body { font: 10.5pt/1.5 "Noto Sans", "Noto Sans CJK SC", sans-serif; color: #1b2733; margin: 0 }
  h1 { font-size: 20pt; line-height: 1.2; margin: 0 0 4mm; color: #1976d2 }
  h2 { font-size: 12.5pt; margin: 6mm 0 1.5mm; color: #1976d2 }
  table { width: 100%; border-collapse: collapse; margin: 4mm 0 }
  td, th { text-align: left; padding: 1.8mm 1mm; border-bottom: 0.3mm solid #e9eef3 }
  td:last-child, th:last-child { text-align: right }
  .next { break-before: page }
  .small { color: #7a8794; font-size: 8.5pt }
  ${style}
</style>${body}`

/**
 * The closing tags of cells and rows may be left out, because the HTML parser adds them. Cells may
 * hold markup, which the bold total of the invoice uses. Nothing is added up here: 2,307.00 is
 * typed and equals 210 + 1,092 + 860 + 145.
 */
const table = (head: string[], rows: string[][]) =>
  `<table><tr>${head.map((cell) => `<th>${cell}`).join("")}</tr>${rows
    .map((row) => `<tr>${row.map((cell) => `<td>${cell}`).join("")}</tr>`)
    .join("")}</table>`

/** PDF files, as the pages to print them from. */
export const booklets = {
  "insurance-policy.pdf": () =>
    page(
      "",
      `<p class="small">Hollin &amp; Fern household insurance 家庭财产保险</p><h1>Your home is covered</h1>
    <p>Policy <b>HF-204 881</b> for the house at 7 Orchard Row, Little Fernham. It renews itself each year on the first of March.</p>
    ${table(
      ["What is insured", "Up to"],
      [
        ["Furniture and clothes", "60,000"],
        ["Bicycles, also away from home", "2,400"],
        ["Glass, sinks and hobs", "3,000"],
        ["Water damage 水损", "45,000"],
        ["Storm and hail", "45,000"],
      ],
    )}
    <p>You pay 96.50 a month. The first 150 of each claim are yours.</p>
    <div class="next"></div><h1>When something happens</h1>
    <h2>1. Stop it</h2><p>Turn off the water or the power, close the windows, call the fire brigade if you need them. Nobody expects you to save the sofa.</p>
    <h2>2. Take pictures</h2><p>Photograph everything before you tidy up, and keep what is broken until we have written to you.</p>
    <h2>3. Tell us within a week</h2><p>A letter is enough. Name the day, the hour and what was damaged.</p>
    <div class="next"></div><h1>What we don't pay for</h1>
    <ul><li>what was broken before the policy began</li><li>plants in the garden</li><li>damage done on purpose</li><li>cash above 500</li></ul>
    <h2>保险说明</h2><p>发生损失后，请先保证安全，再拍照留存，并在七天内书面通知我们。每次理赔由您承担前一百五十元。</p>`,
    ),
  "invoice.pdf": () =>
    page(
      "h1 { color: #2eaf6d } h2 { color: #2eaf6d }",
      `<p class="small">Brindle &amp; Daughters, floors and stairs · 3 Sawpit Yard, Little Fernham</p><h1>Invoice 1187</h1>
    <p>For the kitchen floor at 7 Orchard Row</p>
    ${table(
      ["Work", "Amount"],
      [
        ["Old floor taken out, 14 m²", "210.00"],
        ["Oak parquet, 14 m²", "1,092.00"],
        ["Laid, sanded and oiled", "860.00"],
        ["Skirting boards", "145.00"],
        ["<b>Total</b>", "<b>2,307.00</b>"],
      ],
    )}
    <p>Please pay within 30 days. Don't wet the floor for two weeks, and let the cat in last.</p>`,
    ),
  "play-programme.pdf": () =>
    page(
      "body { text-align: center } img { width: 100%; border-radius: 3mm; margin: 3mm 0 } table { text-align: left }",
      `<h1>The King Who Lost His Hat</h1><p>小国王找帽子</p><img src="${picture("school-play.jpg")}">
    <p>A play in three acts by class 3b<br>Friday at five, in the school hall</p>
    <div class="next"></div><h1>Who is who</h1>
    ${table(
      ["Part", "Played by"],
      [
        ["The king", "Milo"],
        ["His sister, the queen", "Wenwen 雯雯"],
        ["A wizard who forgets", "Ottoline"],
        ["The gardener", "Jun 小军"],
        ["Trees, wind and moon", "everybody else"],
      ],
    )}
    <p>There is cake in the interval. The hat was made by Mr Thistlewood.</p>`,
    ),
}
