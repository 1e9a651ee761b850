/*
 * Lists what is to be made: pictures, videos and songs, with the scene, size and timing of each.
 * Scene names must match a key of the scenes gathered in page.ts; they are plain strings here, so
 * a wrong one shows up only when it is drawn. The file extension matters too, because make.ts
 * picks the format from it.
 */
import type { Size } from "./kit.ts"

const wide: Size = [1080, 720]
/**
 * The 4:3 shape fits the 4 by 3 inch picture box on the slides without stretching.
 */
const photo: Size = [1000, 750]
const upright: Size = [720, 960]
const square: Size = [800, 800]
const panorama: Size = [1600, 560]

/** [file, scene, size, moment of the scene in seconds] */
export const pictures: [string, string, Size, number?][] = [
  ["lake.jpg", "lake", wide],
  ["lake-flight.jpg", "flight", upright, 4.5],
  ["peak.jpg", "peak", photo],
  ["bay.jpg", "bay", panorama],
  ["fjord.jpg", "fjord", wide],
  ["mist.jpg", "mist", upright],
  ["autumn.jpg", "autumn", photo],
  ["autumn-lake.jpg", "autumnLake", wide],
  ["winter.jpg", "winter", photo],
  ["winter-evening.jpg", "winterEvening", panorama],
  ["night.jpg", "night", upright],
  ["islands.jpg", "islands", wide],
  ["beach.jpg", "beach", photo],
  ["balloons.jpg", "balloons", wide, 2],
  ["balloons-upright.jpg", "balloons", upright, 9],
  ["fruit.jpg", "fruit", photo],
  ["tea.jpg", "tea", photo],
  ["cake.jpg", "cake", square],
  ["toys.jpg", "toys", photo],
  ["tulips.jpg", "tulips", upright],
  ["lanterns.jpg", "lanterns", wide],
  ["pumpkins.jpg", "pumpkins", photo],
  ["city.jpg", "city", wide, 1],
  ["fireworks.jpg", "fireworks", wide, 5.4],
  ["school-play.jpg", "schoolPlay", wide, 1],
  ["receipt.jpg", "receipt", upright],
  ["crayons.png", "crayons", [600, 400]],
  ["floor-plan.png", "floorPlan", [1200, 800]],
]

const film: Size = [640, 360]

/**
 * Films have 20 frames a second, so 6 seconds take 120 drawings. At 420,000 bits a second that
 * comes to roughly 315 KB for the pictures alone.
 */
export const videos = {
  "balloons.mp4": { scene: "balloons", size: film, seconds: 6, bitrate: 420_000 },
  "lake-flight.mp4": { scene: "flight", size: film, seconds: 6, bitrate: 480_000 },
  "school-play.mp4": { scene: "schoolPlay", size: film, seconds: 8, bitrate: 280_000, music: true },
  "fireworks.webm": { scene: "fireworks", size: film, seconds: 6, bitrate: 400_000 },
  "birthday-cake.webm": { scene: "cake", size: [360, 640] as Size, seconds: 4, bitrate: 250_000, music: true },
}

/** [file, seconds, length of a beat, half-tones up] */
export const songs: [string, number, number, number][] = [
  ["waltz.mp3", 13, 0.34, 12],
  ["lullaby.flac", 7, 0.44, 7],
  ["bell.wav", 3, 0.25, 12],
]
