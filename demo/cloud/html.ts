/** Text made safe for a page. */
export class Html {
  constructor(readonly text: string) {}
}

type Piece = string | number | Html | false | undefined | Piece[]

/** Builds HTML; whatever is put in is escaped, unless it is `Html` itself. */
export function html(parts: TemplateStringsArray, ...pieces: Piece[]): Html {
  return new Html(parts.reduce((page, part, index) => page + written(pieces[index - 1]) + part))
}

function written(piece: Piece): string {
  if (piece instanceof Html) return piece.text
  if (Array.isArray(piece)) return piece.map(written).join("")
  return String(piece || (piece === 0 ? 0 : "")).replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`)
}

export function page(title: string, content: Html): string {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title} · Cirrex</title>
        <style>
          ${new Html(style)}
        </style>
      </head>
      <body>
        <main>
          <p class="brand">Cirrex</p>
          <h1>${title}</h1>
          ${content}
        </main>
      </body>
    </html>`.text
}

const style = `
* { box-sizing: border-box }
body { margin: 0; min-height: 100vh; padding: 48px 20px; color: #1b2733; font: 16px/1.5 system-ui, "Noto Sans", sans-serif;
  background: linear-gradient(#ddebfb, #f4f7fb 260px) }
main { max-width: 400px; margin: auto; padding: 28px 24px; border-radius: 15px; background: #fff; box-shadow: 0 2px 14px #1b27330d }
.brand { margin: 0; color: #2196f3; font-weight: 700; letter-spacing: .02em }
h1 { margin: 4px 0 16px; font-size: 24px; line-height: 1.25 }
p { margin: 0 0 16px } small, .quiet { color: #7a8794 } small { display: block; margin-top: 6px }
label { display: block; margin-bottom: 16px; font-size: 14px; color: #7a8794 }
input, select { display: block; width: 100%; height: 48px; margin-top: 6px; padding: 0 14px; border: 1px solid #d5dde6;
  border-radius: 12px; color: #1b2733; background: #fff; font: inherit; font-size: 16px }
input:focus, select:focus { outline: 2px solid #2196f3; outline-offset: -1px; border-color: transparent }
button, .button { display: block; width: 100%; height: 48px; border: 0; border-radius: 24px; color: #fff; font: inherit;
  font-weight: 600; line-height: 48px; text-align: center; text-decoration: none; cursor: pointer;
  background: linear-gradient(90deg, #4fb0ff, #2196f3) }
.problem { padding: 10px 14px; border-radius: 12px; color: #b4232a; background: #fdecec }
dl { display: grid; grid-template-columns: auto 1fr; gap: 10px 16px; margin: 0 0 16px } dt { color: #7a8794 } dd { margin: 0; text-align: right }
`
