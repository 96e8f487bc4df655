/** The header that tells the media service what kind of file comes, and under which name. */
export function mediaMeta(type: "image" | "video" | "raw", fileName?: string | null): Record<string, string> {
  const meta = { type, fileName: encodeURIComponent(fileName || type) };
  return { "Quillmere-Media-Meta": JSON.stringify(meta) };
}
