/*
 * Paints six pictures with the 2D canvas API, each as a function of a canvas and a time in
 * seconds. drawn sets up the stage and calls the painter, which works back to front in stage units
 * through the shared helpers fade, fill and glow. Painters leave colours, alpha and blend modes on
 * the one context, so whoever changes a mode has to put it back before the next layer. Random
 * numbers come from randomFrom with an argument that does not depend on the time, and the order of
 * the calls decides which shape gets which number.
 */
import { randomFrom, type Scene } from "./kit.ts"

type Paper = OffscreenCanvasRenderingContext2D

/** A scene on a stage of 1200 × 800 that fills the canvas, whatever its shape. */
function drawn(paint: (paper: Paper, seconds: number) => void): Scene {
  return (canvas, seconds) => {
    const paper = canvas.getContext("2d")!
    // The larger ratio wins, so the stage covers the canvas and what sticks out is cut evenly on
    // both sides. On 1600 × 800 the scale is 1.333, the stage becomes 1067 pixels high and starts
    // at -133.
    const scale = Math.max(canvas.width / 1200, canvas.height / 800)
    paper.setTransform(scale, 0, 0, scale, (canvas.width - 1200 * scale) / 2, (canvas.height - 800 * scale) / 2)
    paint(paper, seconds)
    // Only the transform is put back; styles stay as the painter left them.
    paper.resetTransform()
  }
}

/**
 * Points of two numbers give a linear gradient, points of three a radial one. The third number of
 * `to` decides, so `from` must then have a radius too.
 */
function fade(paper: Paper, from: number[], to: number[], ...colours: string[]) {
  const [x0, y0, r0] = from as [number, number, number?]
  const [x1, y1, r1] = to as [number, number, number?]
  const gradient =
    r1 === undefined ? paper.createLinearGradient(x0, y0, x1, y1) : paper.createRadialGradient(x0, y0, r0!, x1, y1, r1)
  // Spreads the colours evenly: three of them land at 0, 0.5 and 1. At least two are needed, since
  // a single one gives 0 / 0, and addColorStop throws on NaN.
  colours.forEach((colour, i) => gradient.addColorStop(i / (colours.length - 1), colour))
  return gradient
}

/**
 * A gradient keeps its own stage coordinates and does not move with the rectangle, so callers that
 * fill a small area place the gradient there themselves.
 */
function fill(paper: Paper, style: string | CanvasGradient, x = 0, y = 0, width = 1200, height = 800) {
  paper.fillStyle = style
  paper.fillRect(x, y, width, height)
}

/** `colour` as #rrggbb, so that it can fade into its own clear form. */
function glow(paper: Paper, x: number, y: number, radius: number, colour: string, strength = "ff") {
  // `strength` is the alpha in hex: "90" is 144 of 255, about 0.56. Beyond the radius the last,
  // clear stop goes on, so the corners of the square stay invisible.
  paper.fillStyle = fade(paper, [x, y, 0], [x, y, radius], colour + strength, `${colour}00`)
  paper.fillRect(x - radius, y - radius, radius * 2, radius * 2)
}

/** Copies what stands above the shore into the water below, dimmed and broken by waves. */
function mirror(paper: Paper, shore: number, seconds: number) {
  // Relies on the transform set by drawn, an even scale without rotation, so that `a` serves both
  // directions. From here on the work is done in canvas pixels.
  const { a: scale, f: top } = paper.getTransform()
  const { canvas } = paper
  // Near the shore a wave can move the source row just below the line, where water has already
  // been painted. Reading from a copy keeps such rows out of the reflection.
  const copy = new OffscreenCanvas(canvas.width, canvas.height)
  copy.getContext("2d")!.drawImage(canvas, 0, 0)
  paper.save()
  paper.resetTransform()
  // The shore in pixels: on 1600 × 800, a shore of 590 lies at 590 * 1.333 - 133.3 = 653.
  const line = shore * scale + top
  for (let y = 0; line + y < canvas.height; y += 1) {
    // Back in stage units, so that the waves have the same shape at every canvas size.
    const depth = y / scale
    // The sum stays between -4.5 and 4.5. It shifts the row sideways and also moves the place it
    // is read from.
    const wave = Math.sin(depth * 0.55 + seconds * 2.2) * 1.5 + Math.sin(depth * 0.16 - seconds * 1.4) * 3
    paper.globalAlpha = 0.75 - 0.0008 * depth
    // Stepping 1.35 rows up for each row down squeezes the reflection: 210 units of water show
    // about 283 units of what stands above. The maximum stops the reading at the top edge.
    const from = Math.max(0, line - y * 1.35 + wave * scale * 0.8)
    paper.drawImage(copy, 0, from, canvas.width, 1, wave * scale * 0.7, line + y, canvas.width, 1)
  }
  paper.restore()
}

function skyline(paper: Paper, shore: number) {
  // One generator runs through all three rows of buildings, so one more or one fewer call changes
  // everything that comes after it. Both scenes with a skyline start from the same 12.
  const random = randomFrom(12)
  // From the farthest row to the nearest: each is darker and lower than the one before and is
  // painted over it.
  for (const [depth, colour, low, high, width] of [
    [0, "#1b2447", 90, 300, 70],
    [1, "#121a36", 60, 240, 84],
    [2, "#0a1024", 40, 150, 100],
  ] as const) {
    for (let x = -20; x < 1220;) {
      const wide = width * (0.6 + random() * 0.8)
      // The power favours low buildings. In the first row a random 0.5 becomes 0.33, which gives a
      // height of 159 where an even spread would give 195.
      const tall = low + (high - low) * random() ** 1.6
      fill(paper, colour, x, shore - tall, wide, tall)
      if (random() > 0.7) fill(paper, colour, x + wide / 2 - 2, shore - tall - 30, 4, 30)
      // Nearer rows have larger windows: 7 × 10, then 9 × 12, then 11 × 14, of which only a part
      // is painted as glass.
      const [across, up] = [7 + depth * 2, 10 + depth * 2]
      for (let wx = x + 6; wx < x + wide - across; wx += across + 4)
        for (let wy = shore - tall + 9; wy < shore - 10; wy += up + 5) {
          // About 36 in 100 windows are lit, and only these draw a second number for their colour.
          if (random() > 0.36) continue
          const warm = random()
          fill(paper, warm > 0.8 ? "#cfe4ff" : warm > 0.4 ? "#ffd27a" : "#f2a94e", wx, wy, across * 0.62, up * 0.7)
        }
      x += wide + random() * 10
    }
  }
}

const ROCKETS = ["#ffcf6b", "#ff6d7a", "#7fd4ff", "#c99bff", "#9cf0a5", "#ffffff"]

function fireworks(paper: Paper, seconds: number) {
  fill(paper, fade(paper, [0, 0], [0, 600], "#050818", "#101a3c", "#3a3358"))
  paper.globalCompositeOperation = "lighter"
  for (let i = 0; i < 12; i++) {
    // Each rocket has its own generator, so the calls that a `continue` skips make no difference
    // to the others. Its place is drawn first and is therefore the same in flight and in the
    // burst.
    const random = randomFrom(i * 7 + 3)
    const x = 130 + random() * 940
    const y = 90 + random() * 200
    // Every rocket repeats after 6 seconds, each 0.62 behind the one before. The second wrap is
    // for negative remainders: rocket 11 at second 0 gives -0.82, which becomes 5.18.
    const age = (((seconds - i * 0.62 + 6) % 6) + 6) % 6
    const colour = ROCKETS[i % ROCKETS.length]!
    if (age < 0.9) {
      // A quarter of a sine wave, fast at first and slowing towards the top. For y = 160, half of
      // the 0.9 seconds already brings the rocket from 560 to 277.
      const rise = 560 - (560 - y) * Math.sin((age / 0.9) * (Math.PI / 2))
      glow(paper, x, rise, 9, "#ffe2b0")
      continue
    }
    const time = age - 0.9
    // The burst lasts 2.2 seconds, so a rocket is dark from age 3.1 until its next start at 6.
    if (time > 2.2) continue
    const light = Math.max(0, 1 - time / 2.2) ** 1.3
    paper.globalAlpha = light * 0.4
    glow(paper, x, y, 230, colour)
    // The burst opens quickly and then almost stops: after one second it has 93% of its final
    // size, which lies between 142 and 238 units.
    const reach = 190 * (1 - Math.exp(-time * 2.6)) * (0.75 + random() * 0.5)
    for (let k = 0; k < 110; k++) {
      const angle = random() * Math.PI * 2
      // The root is the distance from the centre at which a random point on a sphere appears from
      // the side. Sparks therefore crowd towards the rim and the burst looks like a ball.
      const far = reach * Math.sqrt(1 - (random() * 2 - 1) ** 2) * (0.92 + random() * 0.12)
      const [dx, dy] = [Math.cos(angle) * far, Math.sin(angle) * far + 26 * time * time]
      paper.globalAlpha = light * (0.5 + 0.5 * random())
      paper.strokeStyle = k % 5 === 0 ? "#ffffff" : colour
      paper.lineWidth = 2.4
      paper.lineCap = "round"
      paper.beginPath()
      // The tail starts at 80% of the way and rises above it with time, so the streaks tilt as the
      // sparks fall.
      paper.moveTo(x + dx * 0.8, y + dy * 0.8 - 6 * time)
      paper.lineTo(x + dx, y + dy)
      paper.stroke()
    }
  }
  // The last spark's alpha and the adding of colours would otherwise carry over, and the dark
  // buildings would brighten the sky instead of covering it.
  paper.globalAlpha = 1
  paper.globalCompositeOperation = "source-over"
  // Both calls need the same shore, and the buildings must stand before mirror copies them.
  skyline(paper, 590)
  mirror(paper, 590, seconds)
}

function city(paper: Paper, seconds: number) {
  fill(paper, fade(paper, [0, 0], [0, 560], "#131a3f", "#47386f", "#c4607a", "#ffb37a"))
  glow(paper, 840, 520, 420, "#ffbe78", "90")
  const random = randomFrom(5)
  for (let i = 0; i < 70; i++) fill(paper, `rgba(255,255,255,${random() * 0.7})`, random() * 1200, random() * 190, 2, 2)
  skyline(paper, 560)
  mirror(paper, 560, seconds)
}

/**
 * x and y are the point between the feet, and all offsets count from there, upwards being
 * negative. `wave` runs from -1 to 1.
 */
function child(paper: Paper, x: number, y: number, dress: string, hair: string, wave: number, hat: string) {
  paper.save()
  // Together with the scale this keeps the feet in place, since -0.3x + 1.3x = x. The child grows
  // upwards and to the sides only.
  paper.translate(x * -0.3, y * -0.3)
  paper.scale(1.3, 1.3)
  const limb = (colour: string, width: number, ...points: number[]) => {
    paper.strokeStyle = colour
    paper.lineWidth = width
    paper.lineCap = paper.lineJoin = "round"
    paper.beginPath()
    // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
    for (let i = 0; i < points.length; i += 2) paper.lineTo(x + points[i]!, y + points[i + 1]!)
    paper.stroke()
  }
  paper.fillStyle = "rgba(0,0,0,.3)"
  paper.beginPath()
  // An end angle of 7 is more than 2π and draws the full ellipse; the circles below use it too.
  paper.ellipse(x, y + 4, 46, 9, 0, 0, 7)
  paper.fill()
  limb("#4b3a52", 13, -13, -46, -15, -4)
  limb("#4b3a52", 13, 13, -46, 15, -4)
  // The arms move against each other: at wave 1 this hand is 146 above the ground and the other
  // one 78.
  limb("#f0c29c", 11, -24, -104, -50, -92 - wave * 26, -58, -112 - wave * 34)
  limb("#f0c29c", 11, 24, -104, 50, -92 + wave * 26, 58, -112 + wave * 34)
  // Naming the dress colour twice keeps the left half plain, and the shade starts at the middle.
  paper.fillStyle = fade(paper, [x - 40, 0], [x + 40, 0], dress, dress, "rgba(30,10,40,.85)")
  paper.beginPath()
  paper.moveTo(x - 21, y - 118)
  paper.quadraticCurveTo(x, y - 126, x + 21, y - 118)
  paper.lineTo(x + 40, y - 40)
  paper.quadraticCurveTo(x, y - 28, x - 40, y - 40)
  paper.fill()
  const disc = (colour: string, dx: number, dy: number, r: number, start = 0, end = 7) => {
    paper.fillStyle = colour
    paper.beginPath()
    paper.arc(x + dx, y + dy, r, start, end)
    paper.fill()
  }
  disc(hair, 0, -149, 31)
  disc("#f6cfac", 0, -143, 27)
  // Hair, face and fringe go on in this order. With y pointing down, these angles are the upper
  // half of the circle, so the fringe covers the forehead.
  disc(hair, 0, -149, 29, Math.PI * 1.02, Math.PI * 1.98)
  disc("#3b2a33", -10, -141, 3.4)
  disc("#3b2a33", 10, -141, 3.4)
  disc("rgba(235,110,110,.5)", -17, -132, 5.5)
  disc("rgba(235,110,110,.5)", 17, -132, 5.5)
  paper.strokeStyle = "#a04a4a"
  paper.lineWidth = 2.6
  paper.beginPath()
  paper.arc(x, y - 135, 7, 0.3, Math.PI - 0.3)
  paper.stroke()
  paper.fillStyle = hat
  paper.beginPath()
  // The colour also picks the shape: this yellow gives a crown, all others a pointed hat. A new
  // colour for the crowns has to be changed here and in schoolPlay.
  if (hat === "#ffd04a") {
    for (const [dx, dy] of [
      [-25, -168],
      [-27, -198],
      [-13, -182],
      [0, -204],
      [13, -182],
      [27, -198],
      [25, -168],
    ] as const)
      paper.lineTo(x + dx, y + dy)
  } else {
    paper.moveTo(x - 27, y - 167)
    paper.lineTo(x + 4, y - 225)
    paper.lineTo(x + 27, y - 167)
  }
  paper.fill()
  paper.restore()
}

function schoolPlay(paper: Paper, seconds: number) {
  fill(paper, fade(paper, [0, 0], [0, 640], "#1f3f78", "#5f8fc9", "#f4cf9a"))
  glow(paper, 840, 210, 190, "#fff0be", "c0")
  paper.fillStyle = "#fff3c9"
  paper.beginPath()
  paper.arc(840, 210, 56, 0, 7)
  paper.fill()
  for (const [colour, base, tall] of [
    ["#6f9f8c", 560, 95],
    ["#3f7f5f", 610, 70],
  ] as const) {
    paper.fillStyle = colour
    paper.beginPath()
    paper.moveTo(0, 800)
    for (let x = 0; x <= 1200; x += 20) paper.lineTo(x, base - tall * Math.abs(Math.sin(x / 170 + base)))
    paper.lineTo(1200, 800)
    paper.fill()
  }
  for (const [x, y, r] of [
    [270, 440, 74],
    [345, 480, 56],
    [985, 450, 70],
  ] as const) {
    fill(paper, "#7a4c2c", x - 10, y, 20, 170)
    paper.fillStyle = fade(paper, [x - 20, y - 20, 5], [x, y, r], "#8ccc6a", "#3c8a45")
    paper.beginPath()
    for (let a = 0; a < 6.3; a += 0.1)
      paper.lineTo(
        x + Math.cos(a) * r * (1 + 0.08 * Math.sin(a * 8)),
        y + Math.sin(a) * r * (1 + 0.08 * Math.sin(a * 8)),
      )
    paper.fill()
  }
  fill(paper, fade(paper, [0, 620], [0, 800], "#b97a45", "#6a3d20"), 0, 625, 1200, 175)
  for (let x = -600; x < 1800; x += 90) {
    paper.strokeStyle = "rgba(50,20,5,.35)"
    paper.lineWidth = 2
    paper.beginPath()
    // The upper ends are drawn in towards the middle, so the boards seem to run into the distance:
    // a board at 1140 in front is at 989 at the back.
    paper.moveTo(600 + (x - 600) * 0.72, 625)
    paper.lineTo(x, 800)
    paper.stroke()
  }
  // The index shifts each child by one radian, so the four don't hop in step. The lift is between
  // 0 and 14 units, and sway moves both the body and the arms.
  const step = (i: number) => Math.abs(Math.sin(seconds * 3.2 + i)) * 14
  const sway = (i: number) => Math.sin(seconds * 3.2 + i)
  child(paper, 350 + sway(0) * 16, 702 - step(0), "#d8504f", "#5a3420", sway(0), "#ffd04a")
  child(paper, 515 + sway(1) * 16, 728 - step(1), "#4c8fd6", "#2b2430", sway(1), "#7a55b8")
  child(paper, 685 + sway(2) * 16, 728 - step(2), "#f0b23c", "#b5652d", sway(2), "#3fa36a")
  child(paper, 850 + sway(3) * 16, 702 - step(3), "#58b07a", "#2b2430", sway(3), "#ffd04a")
  // Soft light tints only what is already there, so it comes after the children and before the
  // curtains.
  paper.globalCompositeOperation = "soft-light"
  glow(paper, 600, 600, 520, "#fffadc", "f0")
  paper.globalCompositeOperation = "source-over"
  for (const side of [-1, 1]) {
    for (let i = 0; i < 7; i++) {
      // Folds start at the outer edges, 0 and 1200, and go inwards by 33. Each is 42 wide and so
      // overlaps the next by 9.
      const edge = 600 + side * (600 - i * 33)
      const hem = 640 + Math.sin(i * 2 + seconds) * 5
      const folds = fade(paper, [edge, 0], [edge - side * 42, 0], "#5d0a1c", "#c0233c", "#6d0c20")
      fill(paper, folds, Math.min(edge, edge - side * 42), 0, 42, hem + 40)
    }
  }
  for (let i = 0; i < 12; i++) {
    paper.fillStyle = fade(paper, [0, 0], [0, 120], "#7a0f25", "#c7283f", "#8a142a")
    paper.beginPath()
    paper.ellipse(50 + i * 100, 30, 56, 88, 0, 0, Math.PI)
    paper.rect(i * 100 - 6, 0, 112, 32)
    paper.fill()
    paper.strokeStyle = "#e8b64c"
    paper.lineWidth = 6
    paper.beginPath()
    paper.ellipse(50 + i * 100, 30, 54, 86, 0, 0.1, Math.PI - 0.1)
    paper.stroke()
  }
  const random = randomFrom(4)
  for (let i = 0; i < 13; i++) {
    const x = i * 98 + random() * 30
    const y = 800 + random() * 18
    paper.fillStyle = `rgb(${18 + random() * 12},${12 + random() * 8},${24 + random() * 14})`
    paper.beginPath()
    paper.arc(x, y - 34, 34 + random() * 8, 0, 7)
    paper.ellipse(x, y + 40, 66, 56, 0, 0, 7)
    paper.fill()
  }
}

/** A child's picture in wax crayons: every stroke wobbles. */
function crayons(paper: Paper) {
  const random = randomFrom(21)
  fill(paper, "#fdfbf3")
  // Three passes at alpha 0.55 cover about 91% where they overlap. Each pass moves every point by
  // up to 3 units and picks its own width, which makes the edges uneven.
  const line = (colour: string, width: number, points: number[][]) => {
    paper.strokeStyle = colour
    paper.lineCap = paper.lineJoin = "round"
    for (let pass = 0; pass < 3; pass++) {
      paper.globalAlpha = 0.55
      paper.lineWidth = width * (0.6 + random() * 0.4)
      paper.beginPath()
      for (const [x, y] of points) paper.lineTo(x! + (random() - 0.5) * 6, y! + (random() - 0.5) * 6)
      paper.stroke()
    }
    paper.globalAlpha = 1
  }
  // Fills a shape with slanting strokes. Each is tested every 8 units, and a stretch outside the
  // shape ends the current run, so shapes may have gaps. Starting at -800 reaches the lower left
  // corner, whose stroke has c = -640.
  const scribble = (colour: string, inside: (x: number, y: number) => boolean, gap = 11) => {
    for (let c = -800; c < 1200; c += gap) {
      let run: number[][] = []
      for (let y = 0; y <= 800; y += 8) {
        const x = c + y * 0.8
        if (inside(x, y)) run.push([x, y])
        else if (run.length) {
          line(colour, 8, run)
          run = []
        }
      }
      // A run that reaches the bottom edge has no outside point to end it.
      if (run.length) line(colour, 8, run)
    }
  }
  // The points are a quarter radian apart and the last is at 6.25, just short of the full 6.28.
  const round = (x: number, y: number, r: number) =>
    Array.from({ length: 26 }, (_, i) => [x + Math.cos(i / 4) * r, y + Math.sin(i / 4) * r])
  const disc = (cx: number, cy: number, r: number) => (x: number, y: number) => Math.hypot(x - cx, y - cy) < r
  scribble("#8fd0f5", (_, y) => y < 130 + 20 * Math.sin(y), 16)
  scribble("#58b947", (x, y) => y > 655 + 14 * Math.sin(x / 60))
  scribble("#ffd21f", disc(1040, 130, 72), 9)
  for (let i = 0; i < 12; i++) {
    const [c, s] = [Math.cos(i * 0.5236), Math.sin(i * 0.5236)]
    line("#ffb300", 9, [
      [1040 + c * 92, 130 + s * 92],
      [1040 + c * 138, 130 + s * 138],
    ])
  }
  scribble("#f7a35c", (x, y) => x > 130 && x < 440 && y > 410 && y < 655)
  line("#8a3b12", 10, [
    [130, 655],
    [130, 410],
    [440, 410],
    [440, 655],
  ])
  // Half the width grows by 1.28 per unit of height, to 189 at the eaves, close to the 185 of the
  // outline drawn next.
  scribble("#e2463f", (x, y) => y > 265 && y < 410 && Math.abs(x - 285) < (y - 262) * 1.28, 9)
  line("#a81f1f", 10, [
    [100, 410],
    [285, 262],
    [470, 410],
    [100, 410],
  ])
  scribble("#7a4a2a", (x, y) => x > 250 && x < 322 && y > 530 && y < 655, 7)
  // One stroke goes round the square and then across it to the opposite corner.
  for (const x of [165, 350])
    line("#2e6fd0", 8, [
      [x, 455],
      [x + 58, 455],
      [x + 58, 512],
      [x, 512],
      [x, 455],
      [x + 58, 512],
    ])
  // Centre of the head, size, shirt and hair. All legs end at 668 whatever the size, so a new
  // person's y must leave room for them: the tallest has legs of about 50 units, the smallest 23.
  const people = [
    [600, 470, 1.25, "#2e6fd0", "#5b3a1e"],
    [735, 480, 1.2, "#d8457f", "#2c2422"],
    [850, 540, 0.85, "#f08a24", "#5b3a1e"],
    [945, 560, 0.72, "#7b4fc0", "#2c2422"],
  ] as const
  for (const [x, y, s, shirt, hair] of people) {
    scribble(shirt, (px, py) => py > y + 36 * s && py < y + 118 * s && Math.abs(px - x) < 12 * s + (py - y) * 0.22, 7)
    line("#333", 6, round(x, y, 34 * s))
    line(hair, 10, [
      [x - 33 * s, y - 8],
      [x - 20 * s, y - 34 * s],
      [x, y - 40 * s],
      [x + 20 * s, y - 34 * s],
      [x + 33 * s, y - 8],
    ])
    line("#333", 6, [
      [x - 11 * s, y - 5],
      [x - 10 * s, y - 1],
    ])
    line("#333", 6, [
      [x + 11 * s, y - 5],
      [x + 10 * s, y - 1],
    ])
    line("#d33", 6, [
      [x - 13 * s, y + 12 * s],
      [x, y + 19 * s],
      [x + 13 * s, y + 12 * s],
    ])
    line("#333", 7, [
      [x - 12 * s, y + 118 * s],
      [x - 14 * s, 668],
    ])
    line("#333", 7, [
      [x + 12 * s, y + 118 * s],
      [x + 14 * s, 668],
    ])
    line("#333", 6, [
      [x - 16 * s, y + 52 * s],
      [x - 62 * s, y + 84 * s],
    ])
    line("#333", 6, [
      [x + 16 * s, y + 52 * s],
      [x + 62 * s, y + 84 * s],
    ])
  }
  for (const [x, colour] of [
    [520, "#e2463f"],
    [1030, "#d8457f"],
    [1110, "#7b4fc0"],
    [60, "#f08a24"],
  ] as const) {
    line("#3f9a35", 7, [
      [x, 700],
      [x, 640],
    ])
    for (let i = 0; i < 6; i++)
      line(colour, 12, [
        [x, 628],
        [x + Math.cos(i) * 17, 628 + Math.sin(i) * 17],
      ])
  }
}

/** A till receipt, photographed on a table. */
function receipt(paper: Paper) {
  const random = randomFrom(9)
  fill(paper, fade(paper, [0, 0], [1200, 800], "#6b4a32", "#8d6645", "#5c3d29"))
  for (let i = 0; i < 260; i++)
    fill(paper, `rgba(40,20,8,${random() * 0.12})`, 0, random() * 800, 1200, 1 + random() * 4)
  paper.save()
  paper.translate(600, 400)
  paper.rotate(-0.045)
  // Shadow lengths ignore the transform and count in canvas pixels. The shadow is switched off
  // after the paper, or every letter would cast one.
  paper.shadowColor = "rgba(0,0,0,.5)"
  paper.shadowBlur = 30
  paper.shadowOffsetY = 14
  fill(paper, fade(paper, [-200, -400], [200, 400], "#fbf9f4", "#efeae0", "#f9f6ef"), -210, -390, 420, 780)
  paper.shadowColor = "transparent"
  // The origin is the middle of the paper, so -176 and 176 are margins of 34 units on a sheet 420
  // wide.
  const write = (text: string, y: number, size = 19, align: CanvasTextAlign = "left", bold = "") => {
    paper.font = `${bold} ${size}px "Noto Sans Mono", "Noto Sans CJK SC", monospace`
    paper.fillStyle = "#35343a"
    paper.textAlign = align
    paper.fillText(text, align === "left" ? -176 : align === "right" ? 176 : 0, y)
  }
  write("Garden Corner", -330, 30, "center", "bold")
  write("花园一角 · 园艺用品", -298, 18, "center")
  write("14 Willow Lane", -272, 16, "center")
  // The total below is typed, not added up, and 71.55 is the sum of these six prices. The last row
  // stands at -15; a seventh would come to 23 and touch the rule at 28.
  const goods = [
    ["Clay pots, large  ×3", "26.70"],
    ["Tomato seedlings ×6", "11.40"],
    ["Potting soil 40 l", "8.95"],
    ["Watering can", "17.50"],
    ["Herb seeds 香草", "4.20"],
    ["Garden twine", "2.80"],
  ]
  goods.forEach(([name, price], i) => {
    write(name!, -205 + i * 38)
    write(price!, -205 + i * 38, 19, "right")
  })
  fill(paper, "#55535a", -176, 28, 352, 2)
  write("TOTAL 合计", 68, 24, "left", "bold")
  write("71.55", 68, 24, "right", "bold")
  write("Paid by card", 104, 17)
  write("Two years' warranty", 160, 17, "center")
  write("Please keep this receipt.", 184, 17, "center")
  for (let x = -150; x < 150;) {
    // Bars and gaps are 2, 4 or 6 units wide by chance and encode nothing.
    const width = 2 + Math.floor(random() * 3) * 2
    fill(paper, "#2c2b30", x, 225, width, 90)
    x += width + 2 + Math.floor(random() * 3) * 2
  }
  paper.restore()
  fill(paper, fade(paper, [0, 0], [1200, 800], "rgba(255,240,210,.22)", "rgba(0,0,0,.28)"))
}

/** The plan of a flat, as an architect's programme would export it. */
function floorPlan(paper: Paper) {
  fill(paper, "#ffffff")
  for (let x = 0; x < 1200; x += 25) fill(paper, x % 100 ? "#f2f6fa" : "#e3ebf3", x, 0, 1, 800)
  for (let y = 0; y < 800; y += 25) fill(paper, y % 100 ? "#f2f6fa" : "#e3ebf3", 0, y, 1200, 1)
  // The areas are typed and fit a scale of 75 units to the metre: the living room is 5.6 by 4.4
  // metres, or 24.6 m². A room that changes size needs a new text.
  const rooms = [
    [120, 90, 420, 330, "#fdf3dc", "Living room 客厅", "24.6 m²"],
    [540, 90, 270, 330, "#e4f2e2", "Kitchen 厨房", "15.8 m²"],
    [810, 90, 270, 250, "#e2eefb", "Bedroom 卧室", "12.0 m²"],
    [120, 420, 300, 280, "#e2eefb", "Bedroom 卧室", "14.9 m²"],
    [420, 420, 390, 110, "#f4f4f6", "Hall 走廊", "7.6 m²"],
    [420, 530, 220, 170, "#def3f5", "Bath 浴室", "6.6 m²"],
    [640, 530, 170, 170, "#f4f4f6", "Store 储物", "5.1 m²"],
    [810, 340, 270, 360, "#f6e9f3", "Study 书房", "17.2 m²"],
  ] as const
  for (const [x, y, width, height, colour, name, area] of rooms) {
    fill(paper, colour, x, y, width, height)
    paper.strokeStyle = "#2e3a46"
    paper.lineWidth = 10
    paper.strokeRect(x, y, width, height)
    paper.textAlign = "center"
    paper.fillStyle = "#2e3a46"
    paper.font = '600 21px "Noto Sans", "Noto Sans CJK SC", sans-serif'
    paper.fillText(name, x + width / 2, y + height / 2 - 2)
    paper.font = '17px "Noto Sans", sans-serif'
    paper.fillStyle = "#6b7a88"
    paper.fillText(area, x + width / 2, y + height / 2 + 24)
  }
  // Hinge and quarter turns. The white strip is wider than the wall and cuts the opening, so the
  // doors must come after all the rooms. Without a turn the door opens upwards, with one to the
  // right.
  for (const [x, y, turn] of [
    [470, 420, 0],
    [600, 420, 0],
    [340, 420, 0],
    [500, 530, 0],
    [690, 530, 0],
    [810, 440, 1],
    [810, 230, 1],
  ] as const) {
    paper.save()
    paper.translate(x, y)
    paper.rotate((turn * Math.PI) / 2)
    fill(paper, "#ffffff", -1, -7, 62, 14)
    paper.strokeStyle = "#7d8b99"
    paper.lineWidth = 2
    paper.beginPath()
    paper.moveTo(0, 0)
    paper.lineTo(0, -60)
    paper.arc(0, 0, 60, -Math.PI / 2, 0)
    paper.stroke()
    paper.restore()
  }
  // Each window is 12 thick and centred on its wall of 10, which it hides completely.
  for (const [x, y, width, height] of [
    [220, 84, 200, 12],
    [620, 84, 120, 12],
    [880, 84, 130, 12],
    [114, 500, 12, 120],
    [1074, 450, 12, 150],
    [1074, 160, 12, 110],
  ] as const) {
    fill(paper, "#ffffff", x, y, width, height)
    paper.strokeStyle = "#4a90d9"
    paper.lineWidth = 3
    paper.strokeRect(x, y, width, height)
  }
}

/**
 * Only fireworks, city and schoolPlay use the time; the other three painters leave it out.
 */
export const canvasScenes: Record<string, Scene> = {
  fireworks: drawn(fireworks),
  city: drawn(city),
  schoolPlay: drawn(schoolPlay),
  crayons: drawn(crayons),
  receipt: drawn(receipt),
  floorPlan: drawn(floorPlan),
}
