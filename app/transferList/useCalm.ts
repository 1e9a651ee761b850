import { autorun } from "mobx"
import { useEffect, useState } from "react"

/** Milliseconds. */
const every = 250

/** Follows what may change hundreds of times a second, and shows it a few times. It is `first` that is read from then on. */
export function useCalm<Value>(first: () => Value): Value {
  const [read] = useState(() => first)
  const [value, setValue] = useState(read)
  useEffect(() => {
    let shown = 0
    const show = () => {
      shown = Date.now()
      setValue(read())
    }
    return autorun(show, { scheduler: (run) => setTimeout(run, Math.max(0, shown + every - Date.now())) })
  }, [read])
  return value
}
