/*
 * Describes outdoor scenes as sets of numbers for one shared shader. A scene starts from the
 * summer defaults, lays a view over them, and for moving scenes a second set worked out anew for
 * each moment. Views are themselves merged from a camera position and a mood, so the order of the
 * spreads decides which value holds.
 */
import type { Scene } from "./kit.ts"
import { Shader } from "./shader.ts"
import source from "./shaders/landscape.glsl"

const shader = new Shader(source)

/**
 * The keys are the names of the shader's uniforms. Uniforms keep their values between draws, so
 * each scene sends this full set; without the zeros for balloons, those of one scene would still
 * hang in the next.
 */
const summer = {
  eye: [0, 0.62, 0],
  target: [0, 0.62, 4],
  sun: [0.5, 0.42, 0.62],
  sunLight: [1.15, 1.0, 0.82],
  skyHigh: [0.08, 0.23, 0.58],
  skyLow: [0.42, 0.6, 0.82],
  grass: [0.13, 0.2, 0.045],
  forest: [0.03, 0.075, 0.025],
  rock: [0.21, 0.19, 0.17],
  ground: [0.3, 0.25, 0.17],
  zoom: 1.6,
  height: 1.5,
  rough: 0.9,
  water: 0.82,
  snow: 1.42,
  mist: 0.035,
  clouds: 0.42,
  stars: 0,
  balloons: Array<number>(24).fill(0),
}
type View = typeof summer

/** Stands at x, z, `up` above land or water, and looks along `turn` degrees; the sun is so many degrees beside the view. */
function from(x: number, z: number, up: number, turn: number, tilt: number, sunBeside: number, sunHeight: number) {
  // Turn 0 looks along z and turn 90 along x. The sun's angle is added to the turn, so when a
  // moving camera turns, the sun turns with it.
  const [ahead, sun, high] = [turn, turn + sunBeside, sunHeight].map((degrees) => (degrees * Math.PI) / 180)
  // The target lies 4 units ahead, so tilt is a difference in height and not an angle: -0.1 looks
  // down by about 1.4 degrees. The sun comes out as a direction of length 1.
  return {
    eye: [x, up, z],
    target: [x + 4 * Math.sin(ahead!), up + tilt, z + 4 * Math.cos(ahead!)],
    sun: [Math.sin(sun!) * Math.cos(high!), Math.sin(high!), Math.cos(sun!) * Math.cos(high!)],
  }
}

function landscape(view: Partial<View>, move?: (seconds: number) => Partial<View>): Scene {
  // Later spreads win: the moving part over the fixed view, and the view over summer.
  return (canvas, seconds) => shader.draw(canvas, { ...summer, ...view, ...move?.(seconds), time: seconds })
}

const evening = { sunLight: [1.7, 0.78, 0.3], skyHigh: [0.13, 0.18, 0.42], skyLow: [0.72, 0.4, 0.26], mist: 0.07 }
const dawn = { sunLight: [1.45, 0.85, 0.62], skyHigh: [0.2, 0.27, 0.52], skyLow: [0.78, 0.56, 0.52], mist: 0.11 }
const night = {
  sunLight: [0.16, 0.2, 0.3],
  skyHigh: [0.008, 0.016, 0.05],
  skyLow: [0.03, 0.055, 0.11],
  stars: 1,
  clouds: 0.2,
}
const autumn = { grass: [0.25, 0.15, 0.035], forest: [0.2, 0.065, 0.02], sunLight: [1.35, 1.05, 0.72] }
const winter = { snow: 0.72, forest: [0.03, 0.05, 0.04], sunLight: [1.2, 1.02, 0.88], clouds: 0.3 }
const islands = {
  water: 1.02,
  snow: 9,
  clouds: 0.5,
  ground: [0.75, 0.66, 0.48],
  grass: [0.12, 0.24, 0.05],
  forest: [0.02, 0.11, 0.03],
  skyHigh: [0.05, 0.3, 0.62],
}

/** Each [ahead, beside, above, size], seen from a camera that looks along `turn`. */
function balloons(turn: number, list: [number, number, number, number][]) {
  const angle = (turn * Math.PI) / 180
  const [east, north] = [Math.sin(angle), Math.cos(angle)]
  // Turns the camera's ahead and beside into x and z, as offsets that leave out the camera's own
  // place. With turn 0, a balloon 2 ahead and 1 beside lands at x -1, z 2.
  const placed = list.flatMap(([ahead, beside, above, size]) => [
    ahead * east - beside * north,
    above,
    ahead * north + beside * east,
    size,
  ])
  // Four numbers for each balloon, filled up with zeros to 24. There is room for six; a seventh
  // would be cut off.
  return { balloons: [...placed, ...summer.balloons].slice(0, 24) }
}

/**
 * The balloons are placed for turn 98 while the camera turns on by 0.6 degrees a second, so they
 * drift across the view as they rise. After 9 seconds the turn is 103.4 and the first balloon has
 * climbed from 0.06 to 0.168.
 */
const balloonMorning = (seconds: number) => ({
  ...from(46, 56, 0.4, 98 + seconds * 0.6, -0.05, 75, 26),
  ...dawn,
  mist: 0.05,
  ...balloons(98, [
    [1.1, -0.42, 0.06 + seconds * 0.012, 0.1],
    [1.7, 0.36, 0.2 + seconds * 0.01, 0.11],
    [2.2, -0.05, 0.52 + seconds * 0.008, 0.1],
    [2.7, 1.25, -0.05 + seconds * 0.02, 0.1],
    [3.1, -1.45, 0.5 + seconds * 0.012, 0.11],
    [3.6, 0.25, 0.05 + seconds * 0.02, 0.1],
  ]),
})

/**
 * Where two moods are merged the later one wins: winterEvening keeps the snow, forest and clouds
 * of winter but takes its light and sky from dawn, and then sets its own mist.
 */
export const landscapes: Record<string, Scene> = {
  lake: landscape(from(46, 56, 0.14, 98, -0.1, 65, 35)),
  peak: landscape(from(47, 18, 0.14, 308, 0.1, -70, 30)),
  bay: landscape(from(30, 89, 0.14, 333, -0.1, 80, 32)),
  fjord: landscape({ ...from(40, 54, 0.14, 204, 0, -14, 7), ...evening }),
  mist: landscape({ ...from(67, 45, 0.2, 50, -0.4, 24, 12), ...dawn, mist: 0.13 }),
  autumn: landscape({ ...from(36, 91, 0.14, 227, -0.1, -100, 34), ...autumn }),
  autumnLake: landscape({ ...from(9, 3, 0.14, 21, 0, 60, 24), ...autumn }),
  winter: landscape({ ...from(57, 80, 0.14, 179, 0, -60, 20), ...winter }),
  winterEvening: landscape({ ...from(87, 72, 0.14, 152, 0, -40, 8), ...winter, ...dawn, mist: 0.04 }),
  night: landscape({ ...from(90, 73, 0.14, 279, 0.9, 50, 40), ...night }),
  islands: landscape({ ...from(56, 21, 0.3, 329, -0.2, 80, 50), ...islands }),
  balloons: landscape({}, balloonMorning),
  flight: landscape({}, (seconds) => {
    // At 4.5 seconds, the moment of the still picture, the camera stands at x 47.08, z 55.865,
    // 0.21 up, with turn 107.
    const view = from(46 + seconds * 0.24, 56 - seconds * 0.03, 0.12 + seconds * 0.02, 98 + seconds * 2, -0.1, 65, 28)
    return { ...view, mist: 0.05 }
  }),
  beach: landscape({ ...from(66, 83, 0.25, 200, -0.3, 80, 50), ...islands }),
}
