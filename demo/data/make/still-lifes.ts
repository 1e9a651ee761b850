/*
 * Describes indoor scenes for a shader of their own. A scene is a number that the shader receives,
 * together with light and camera settings laid over the daylight defaults.
 */
import type { Scene } from "./kit.ts"
import { Shader, type Uniforms } from "./shader.ts"
import source from "./shaders/still-life.glsl"

const shader = new Shader(source)

/**
 * Sent in full with each drawing, because uniforms would otherwise keep the values of the scene
 * drawn before.
 */
const daylight = {
  eye: [0, 1.9, 5],
  target: [0, 0.55, 0],
  lamp: [-3.4, 4.2, 2.6],
  lampLight: [1.75, 1.5, 1.2],
  air: [0, 0, 0],
  wall: [0.2, 0.27, 0.3],
  zoom: 3.9,
}
const evening = {
  lamp: [-2.5, 4.5, 3.5],
  lampLight: [0.42, 0.3, 0.24],
  wall: [0.045, 0.03, 0.04],
  air: [0.5, 0.36, 0.25],
}

/**
 * The scene number and the time come last, so no light setting can replace them.
 */
const stillLife =
  (scene: number, light: Uniforms = {}): Scene =>
  (canvas, seconds) =>
    shader.draw(canvas, { ...daylight, ...light, scene, time: seconds })

/**
 * Evening changes only the light, the wall and the air. The cake therefore keeps the zoom of 3.9
 * from daylight, while the lanterns set 2.5.
 */
export const stillLifes: Record<string, Scene> = {
  fruit: stillLife(0),
  tea: stillLife(1, { wall: [0.3, 0.25, 0.2], eye: [0.2, 2.6, 4.6], target: [0.2, 0.35, 0] }),
  cake: stillLife(2, { ...evening, eye: [0, 2.4, 5], target: [0, 0.75, 0] }),
  toys: stillLife(3, { wall: [0.33, 0.3, 0.23] }),
  tulips: stillLife(4, { eye: [0, 1.7, 6], target: [0, 1.15, 0], zoom: 3.6, wall: [0.34, 0.36, 0.34] }),
  lanterns: stillLife(5, { ...evening, eye: [0.3, 1, 5.5], target: [0, 1.65, 0], zoom: 2.5 }),
  pumpkins: stillLife(6, { target: [0.15, 0.4, 0.2], wall: [0.15, 0.16, 0.13], lampLight: [1.9, 1.45, 1] }),
}
