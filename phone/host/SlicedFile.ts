/** So many may lie here, which keeps the page sending while some are read. */
const most = 6

/** A file that arrives in slices, several at a time, and is read in their order. */
export class SlicedFile implements AsyncIterable<Uint8Array> {
  private readonly slices = new Map<number, Buffer>()
  private readonly full: (() => void)[] = []
  private arrived = () => {}
  private isOver = false

  constructor(private readonly size: number) {}

  /** Resolves when there is room for another. */
  async add(start: number, bytes: Buffer) {
    if (this.isOver) return
    this.slices.set(start, bytes)
    this.arrived()
    if (this.slices.size >= most) await new Promise<void>((resolve) => this.full.push(resolve))
  }

  /** Whoever reads is done with a slice when they ask for the next. */
  async *[Symbol.asyncIterator]() {
    for (let at = 0; at < this.size && !this.isOver;) {
      const slice = this.slices.get(at)
      if (slice) {
        yield slice
        this.slices.delete(at)
        this.full.shift()?.()
        at += slice.length
        giveBack(slice)
      } else await new Promise<void>((resolve) => (this.arrived = resolve))
    }
  }

  /** Nobody reads on: what lies here or still comes is dropped. */
  end() {
    this.isOver = true
    this.slices.clear()
    this.arrived()
  }
}

/** Fresh memory costs more time than all that is done with it here. */
const unused: Buffer[] = []
const pooledSize = 4 << 20
export const takeBuffer = (size: number) => (size === pooledSize && unused.pop()) || Buffer.allocUnsafe(size)
const giveBack = (buffer: Buffer) => void (buffer.length === pooledSize && unused.length < 12 && unused.push(buffer))
