/** What file inputs accept. */

/** Whether a file is of one of the kinds in an accept list such as "image/*, application/pdf". */
export function checkMimeType(file: { type?: string } | null | undefined, accept = "*"): boolean {
  if (!file?.type) return false;
  const kinds = accept.replace(/\s/g, "");
  if (kinds === "" || kinds === "*") return true;
  const [major, minor] = file.type.split("/");
  return kinds.split(",").some((kind) => {
    const [acceptedMajor, acceptedMinor] = kind.split("/");
    return acceptedMajor === major && (!minor || acceptedMinor === "*" || acceptedMinor === minor);
  });
}

export function clearFileInput(input: HTMLInputElement): void {
  input.value = "";
}
