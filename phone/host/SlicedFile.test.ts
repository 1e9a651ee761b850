/*
 * Checks that `SlicedFile` sorts slices that arrive out of order and holds back whoever adds too
 * many.
 */
import { expect, test } from "vitest"
import { SlicedFile } from "./SlicedFile.ts"

test("slices are read in their order, and wait when too many lie there", async () => {
  const file = new SlicedFile(20)
  const added: number[] = []
  const order = [3, 1, 0, 2, 4, 6, 5, 8, 7, 9]
  const adding = order.map((place) => file.add(place * 2, Buffer.from([place, place])).then(() => added.push(place)))
  await new Promise((resolve) => setTimeout(resolve))
  // Five adds resolve at once; the next brings the count to six and waits for the reader.
  expect(added).toEqual(order.slice(0, 5))

  const read: number[] = []
  for await (const [place] of file) read.push(place!)
  expect(read).toEqual(order.toSorted((a, b) => a - b))
  await Promise.all(adding)
})
