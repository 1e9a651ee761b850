import type { Job } from "./records.ts"

/** The body of a request on several entries of a folder. */
export const jobOn = (file_list: Job["file_list"], places: Omit<Partial<Job>, "file_list">): Job => ({
  file_total: file_list.length,
  file_count: file_list.length,
  task_id: 0,
  ...places,
  file_list,
})

/** Entries as such a body lists them. */
export const namesOf = (entries: readonly { name: string }[]) => entries.map(({ name }) => ({ file_name: name }))
