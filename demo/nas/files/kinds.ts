/** Kinds that a search knows by number, with their file extensions in small letters. */
export const kinds = {
  0: "jpg jpeg webp tiff png gif psd raw eps svg bmp ai xcf indd heif exr",
  1: "ts wmv avi mpg mov rm swf flv mkv asf mp4 mpeg2 mpeg4 asp vp3 vp6 indeo webm 3g2 3gp realmedia vp7 avc quicktime",
  2: "flac mp3 m4a aac voc wav ogg ra dvf tta dss dsf dff dts wma aiff ape au mmf opus",
  3: "docx docxf doc rtf xls xlsx ppt pptx pdf txt",
} as const

export type Kind = keyof typeof kinds

const sets = Object.values(kinds).map((extensions) => new Set(extensions.split(" ")))

export function isOfKind(name: string, kind: number): boolean {
  return sets[kind]?.has(name.slice(name.lastIndexOf(".") + 1).toLowerCase()) ?? false
}
