/*
 * Builds two slide shows in memory and offers them by file name, each as a function that resolves
 * to the bytes of the file. A show begins with a cover from deck, gains slides through points, and
 * is turned into a Buffer by written only when everything is on it. The pictures come from the
 * samples folder by path, so they must exist there before a show is made.
 */
import { createRequire } from "node:module"
import type Slides from "pptxgenjs"

// The package's ES module build cannot be loaded by Node.
const Deck = createRequire(import.meta.url)("pptxgenjs") as typeof Slides

/**
 * Resolved against this module, so the working directory does not matter. The library wants a path
 * here, not the bytes.
 */
const sample = (file: string) => new URL(`../../samples/${file}`, import.meta.url).pathname
/**
 * Colours are six hex digits without a leading #, the form pptxgenjs expects.
 */
const ink = "1B2733"
const blue = "1976D2"

function deck(title: string, subtitle: string, cover: string) {
  const slides = new Deck()
  slides.layout = "LAYOUT_16x9"
  slides.title = title
  const first = slides.addSlide()
  first.addImage({ path: sample(cover), x: 0, y: 0, w: 10, h: 5.625, sizing: { type: "cover", w: 10, h: 5.625 } })
  // The 16x9 layout measures 10 by 5.625 inches, and the band runs from 3.7 down to 3.7 + 1.925 =
  // 5.625, the bottom edge. Later objects lie on top of earlier ones, so the band must come after
  // the picture and before the white text.
  first.addShape("rect", { x: 0, y: 3.7, w: 10, h: 1.925, fill: { color: ink, transparency: 35 } })
  first.addText(title, { x: 0.6, y: 3.85, w: 8.8, h: 0.8, fontSize: 38, bold: true, color: "FFFFFF" })
  first.addText(subtitle, { x: 0.6, y: 4.6, w: 8.8, h: 0.5, fontSize: 18, color: "E3F1FE" })
  return slides
}

function points(slides: Slides, heading: string, lines: string[], picture?: string) {
  const slide = slides.addSlide()
  slide.addText(heading, { x: 0.6, y: 0.35, w: 8.8, h: 0.8, fontSize: 28, bold: true, color: blue })
  const text = lines.map((line) => ({ text: line, options: { bullet: true, breakLine: true, paraSpaceAfter: 10 } }))
  // Beside a picture the text ends at 0.6 + 4.5 = 5.1, which leaves a gap of 0.3 before the
  // picture at 5.4. The picture then ends at 9.4, level with the heading.
  slide.addText(text, { x: 0.6, y: 1.3, w: picture ? 4.5 : 8.8, h: 3.7, fontSize: 18, color: ink, valign: "top" })
  if (picture) slide.addImage({ path: sample(picture), x: 5.4, y: 1.4, w: 4, h: 3 })
  return slide
}

const written = async (slides: Slides) => (await slides.write({ outputType: "nodebuffer" })) as Buffer

export const slides = {
  "summer-trip.pptx": () => {
    const trip = deck("Where do we go this summer?", "今年夏天去哪儿？", "islands.jpg")
    points(
      trip,
      "The islands 海岛",
      ["Nine hours by train and ferry", "A small house above the bay", "Snorkelling, kayaks, nothing to do"],
      "beach.jpg",
    )
    points(
      trip,
      "The mountains 山里",
      ["Four hours by car", "Huts for three nights", "Ben carries the chocolate"],
      "peak.jpg",
    )
    points(trip, "We vote on Sunday", ["One vote each, the cat has none", "Book before the end of the month"])
    return written(trip)
  },
  "studio-year.pptx": () => {
    const year = deck("Our year in drawings", "Studio review", "city.jpg")
    points(year, "What we finished", [
      "The library on Lantern Street",
      "A stage for Fernham school",
      "Eleven lofts, two tea houses",
    ])
    // No lines are given, so the body stays empty and the chart takes its room. This is why points
    // returns the slide.
    const slide = points(year, "Projects by quarter", [])
    slide.addChart("bar", [{ name: "Projects", labels: ["Q1", "Q2", "Q3", "Q4"], values: [3, 5, 4, 7] }], {
      x: 0.6,
      y: 1.2,
      w: 8.8,
      h: 4,
      chartColors: [blue],
      showValue: true,
    })
    return written(year)
  },
}
