/** The drawing that stands for a kind of file: a sheet in the kind's colour with its sign. */
import type { ReactNode, SVGAttributes } from "react";

interface FileKind {
  /**
   * In lower case with single spaces between them, since the lookup splits at the space and lowers
   * only the case of the type it is given.
   */
  extensions: string;
  color: string;
  /** Drawn white, around the point 16, 20. */
  sign?: ReactNode;
}

/**
 * The first kind that lists an extension wins. Signs are drawn as white lines without a filling,
 * which they inherit from the group around them; a path that is to be solid, such as the triangle
 * for films and music, sets its own fill.
 */
const kinds: FileKind[] = [
  {
    extensions: "mp3 mp4 mov avi wav flac",
    color: "#7b3fc4",
    sign: <path d="M13 15.2v9.6l7.8-4.8z" fill="#fff" />,
  },
  {
    extensions: "png jpg jpeg gif bmp",
    color: "#0f7f8c",
    sign: (
      <>
        <path d="m9.5 25 4.5-6 3 3.6 2-2.2 3.5 4.6" />
        <circle cx="19.4" cy="15.8" r="1.4" />
      </>
    ),
  },
  {
    extensions: "ppt pptx odp pps",
    color: "#c2410c",
    sign: <path d="M9.5 15.5h13v7.5h-13zM16 23v2.5m-3 0h6" />,
  },
  {
    extensions: "xlsx csv xltm xls",
    color: "#1a7a48",
    sign: <path d="M10 15h12v10H10zm0 3.3h12M10 21.7h12M14 15v10" />,
  },
  {
    extensions: "docx doc xps txt rtf xml odt",
    color: "#1a66d1",
    sign: <path d="M10.5 15.5h11m-11 3h11m-11 3h11m-11 3h6" />,
  },
  {
    extensions: "pdf",
    color: "#c0322a",
    sign: (
      <path d="M8.8 23.6v-6.2h1.6a1.8 1.8 0 0 1 0 3.7H8.8m5.2-3.7v6.2h1.2a2.6 2.6 0 0 0 2.6-3.1 2.6 2.6 0 0 0-2.6-3.1zm6.4 6.2v-6.2h3.2m-3.2 3.1h2.6" />
    ),
  },
  {
    extensions: "psd",
    color: "#0b5c9e",
    sign: <path d="m16 14 6.5 3.4L16 20.8l-6.5-3.4zm-6.5 6.2 6.5 3.4 6.5-3.4m-13 2.8 6.5 3.4 6.5-3.4" />,
  },
  {
    extensions: "ai",
    color: "#a35200",
    sign: (
      <path d="M10 24.5c0-5 2.6-8.5 6-8.5s6 3.5 6 8.5M9 16h14M8.6 23.4h2.8v2.2H8.6zm12 0h2.8v2.2h-2.8zM14.9 14.9h2.2v2.2h-2.2z" />
    ),
  },
  {
    extensions: "ae",
    color: "#4a3fb5",
    sign: <path d="m11.5 17 3 3-3 3-3-3zm9 0 3 3-3 3-3-3zm-6 3h3" />,
  },
  {
    extensions: "zip rar",
    color: "#7a5b00",
    sign: (
      <path d="M15 4v2m2 0v2m-2 0v2m2 0v2m-2 0v2m2 0v2m-1 2.5a2 2 0 0 1 2 2v2.5a2 2 0 0 1-4 0v-2.5a2 2 0 0 1 2-2z" />
    ),
  },
];

/**
 * Kept out of the list, so it is never searched, and taken when no kind matches or no type is
 * given. Without a sign, the sheet stays empty.
 */
const generic: FileKind = { extensions: "", color: "#626b76" };

export interface FileIconProps extends SVGAttributes<SVGSVGElement> {
  /** File extension without the dot. */
  type?: string;
}

/**
 * `type` is taken out so that it does not end up as an attribute of the drawing. The rest comes
 * after the defaults and can replace the size or `aria-hidden`.
 */
export function FileIcon({ type = "", ...rest }: FileIconProps): ReactNode {
  // Whole extensions are compared, so "PPTX" finds its kind, but "pp" finds none.
  const { color, sign } =
    kinds.find(({ extensions }) => extensions.split(" ").includes(type.toLowerCase())) ?? generic;
  // Later shapes cover earlier ones: sheet, folded corner, sign. All coordinates refer to a square
  // of 32, so at 48 px the lines of 1.5 become 2.25 px wide.
  return (
    <svg viewBox="0 0 32 32" width={32} height={32} aria-hidden {...rest}>
      <path d="M7 1h12l8 8v20a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2z" fill={color} />
      <path d="m19 1 8 8h-6a2 2 0 0 1-2-2z" fill="#fff" fillOpacity={0.4} />
      <g fill="none" stroke="#fff" strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round">
        {sign}
      </g>
    </svg>
  );
}
