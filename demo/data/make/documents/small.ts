/*
 * Makes a drawing, a zip archive and a gzip file, each by a function that runs only when its file
 * is wanted. The zip reads two finished pictures from the samples folder, so those have to be made
 * first.
 */
import { readFileSync } from "node:fs"
import { gzipSync, strToU8, zipSync } from "fflate"

const sample = (file: string) => new Uint8Array(readFileSync(new URL(`../../samples/${file}`, import.meta.url)))
/**
 * A fixed time keeps the archives alike from run to run; fflate would otherwise stamp them with
 * the current time.
 */
const made = { mtime: new Date("2026-01-02T12:00:00") }

/**
 * Shapes are painted in order, sky first and house last, and cut to a circle. The blue ring stands
 * outside the clipped group because half its stroke reaches beyond radius 112, to 115, and would
 * be cut off.
 */
const mark = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 240" width="480" height="480">
  <defs>
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#4fb0ff"/><stop offset="1" stop-color="#cfe9ff"/></linearGradient>
    <clipPath id="round"><circle cx="120" cy="120" r="112"/></clipPath>
  </defs>
  <g clip-path="url(#round)">
    <path fill="url(#sky)" d="M0 0h240v240H0z"/>
    <circle cx="172" cy="66" r="22" fill="#ffe08a"/>
    <path fill="#7fb89a" d="M0 158c40-42 80-42 120-10s80 22 120-8v100H0z"/>
    <path fill="#3f8a63" d="M0 186c50-30 90-14 130-2s74 8 110-12v68H0z"/>
    <path fill="#f5f0e6" d="M78 128h74v66H78z"/>
    <path fill="#c8503c" d="M66 132l49-44 49 44z"/>
    <path fill="#7a4a2a" d="M106 160h20v34h-20z"/>
    <path fill="#8cc6f0" stroke="#7a4a2a" stroke-width="3" d="M86 142h14v14H86zM131 142h14v14h-14z"/>
    <path fill="#8a3b2e" d="M136 92h11v22l-11-10z"/>
  </g>
  <circle cx="120" cy="120" r="112" fill="none" stroke="#1976d2" stroke-width="6"/>
</svg>
`

/**
 * Level 0 stores the JPEGs as they are, since they are already compressed and deflating them again
 * would gain next to nothing.
 */
export const small = {
  "house.svg": () => strToU8(mark),
  "holiday-pictures.zip": () =>
    zipSync({
      "Holiday/read me.txt": [strToU8("The three best ones, for Grandma.\n给奶奶的三张照片。\n"), made],
      "Holiday/lake.jpg": [sample("lake.jpg"), { ...made, level: 0 }],
      "Holiday/balloons.jpg": [sample("balloons.jpg"), { ...made, level: 0 }],
    }),
  "letters.gz": () => gzipSync(strToU8("Letters of the year, one a line.\n".repeat(40)), { mtime: made.mtime }),
}
