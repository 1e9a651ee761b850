/** How the app treats a file. "dir" stands for a name without any ending after its dot. */
export type FileKind = "img" | "xls" | "ppt" | "doc" | "pdf" | "txt" | "rar" | "music" | "video" | "dir" | "unknow"

// Spelled and cased as phones and cameras write them: a spelling that is not listed is no file of that kind.
const endings: Partial<Record<FileKind, string>> = {
  img: "jpg Jpg JPEG WebP TIFF PNG png jpeg tiff gif GIF psd raw eps svg SVG bmp BMP EPS PSD AI XCF INDD HEIF RAW EXR Raw",
  xls: "xls XLS xlsx",
  ppt: "ppt PPT pptx",
  doc: "docx DOCXF doc rtf",
  pdf: "pdf PDF",
  txt: "txt TXT",
  rar: "zip rar gz 7z xz bz2 tar",
  music: "flac mp3 m4a aac voc WAV ogg ra DVF tta dss DSF dff DTS wma aiff ape au FLAC mmf MP3 opus",
  video:
    "ts wmv avi mpg mov MOV rm swf flv mkv asf mp4 MP4 mpeg2 mpeg4 ASP vp3 VP6 Indeo webm 3G2 3GP realmedia VP7 avc QUICKTIME",
}

const kinds = new Map(
  Object.entries(endings).flatMap(([kind, list]) => list.split(" ").map((ending) => [ending, kind as FileKind])),
)

/** A name without a dot counts as an ending itself. */
export function getFileType(name: string): FileKind {
  const ending = name.slice(name.lastIndexOf(".") + 1)
  return ending === "" ? "dir" : (kinds.get(ending) ?? "unknow")
}

export const isVideo = (name: string) => getFileType(name) === "video"

export const isImgVideo = (name: string) => ["img", "video"].includes(getFileType(name))
