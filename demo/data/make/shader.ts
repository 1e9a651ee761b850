/*
 * Compiles a fragment shader once and then paints it onto any canvas, with the given numbers as
 * uniforms. The constructor leaves the program and its one triangle bound, and draw relies on that
 * state. The result is painted on a private WebGL canvas and copied over at the end, so the
 * receiving canvas needs a 2D context.
 */
import noise from "./shaders/noise.glsl"

export type Uniforms = Record<string, number | number[]>

const TILE = 160

/** Runs a shader over a canvas of its own, tile by tile, so that no single call takes the graphics process too long. */
export class Shader {
  private readonly canvas = new OffscreenCanvas(1, 1)
  /**
   * Keeping the drawing buffer means that finished tiles stay in place until the whole picture is
   * copied. The fields are set in this order because each needs the one before.
   */
  private readonly gl = this.canvas.getContext("webgl2", { preserveDrawingBuffer: true })!
  private readonly program = this.gl.createProgram()

  constructor(source: string) {
    const { gl, program } = this
    this.attach(gl.VERTEX_SHADER, "#version 300 es\nin vec2 corner; void main() { gl_Position = vec4(corner, 0, 1); }")
    this.attach(gl.FRAGMENT_SHADER, noise + source)
    gl.linkProgram(program)
    if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getProgramInfoLog(program) ?? "link")
    gl.useProgram(program)
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
    // One triangle that reaches beyond the view on two sides covers all of it, from -1 to 1 both
    // ways, with no seam across the middle.
    gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW)
    const corner = gl.getAttribLocation(program, "corner")
    gl.enableVertexAttribArray(corner)
    gl.vertexAttribPointer(corner, 2, gl.FLOAT, false, 0, 0)
  }

  private attach(kind: number, source: string) {
    const { gl, program } = this
    const shader = gl.createShader(kind)!
    gl.shaderSource(shader, source)
    gl.compileShader(shader)
    if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(shader) ?? "compile")
    gl.attachShader(program, shader)
  }

  draw(onto: OffscreenCanvas, uniforms: Uniforms) {
    const { gl, canvas } = this
    const { width, height } = onto
    // Setting a size clears and reallocates the canvas even when it is unchanged, hence the check.
    if (canvas.width !== width || canvas.height !== height) Object.assign(canvas, { width, height })
    gl.viewport(0, 0, width, height)
    for (const [name, value] of Object.entries({ ...uniforms, size: [width, height] })) this.set(name, value)
    gl.enable(gl.SCISSOR_TEST)
    for (let y = 0; y < height; y += TILE)
      for (let x = 0; x < width; x += TILE) {
        // The full triangle is drawn each time, but only this tile is painted. A canvas of 2160 by
        // 1440 takes 14 times 9, or 126 tiles; those at the edge may reach past it.
        gl.scissor(x, y, TILE, TILE)
        gl.drawArrays(gl.TRIANGLES, 0, 3)
        // Waits until the tile is done. Without it the calls would queue up and run as one long
        // job.
        gl.finish()
      }
    onto.getContext("2d")!.drawImage(canvas, 0, 0)
  }

  private set(name: string, value: number | number[]) {
    const { gl } = this
    // A name that the shader does not use gives null, and WebGL ignores values set there.
    const place = gl.getUniformLocation(this.program, name)
    if (typeof value === "number") gl.uniform1f(place, value)
    else if (value.length === 2) gl.uniform2fv(place, value)
    else if (value.length === 3) gl.uniform3fv(place, value)
    else gl.uniform4fv(place, value)
  }
}
