/** A file that the user picked or captured, whichever runtime holds its bytes. */

/** How a file travels: as the body itself, or as the one field of a multipart form. */
export type UploadMethodValue = "raw" | { fieldName: string };

export const UploadMethod = {
  raw: (): UploadMethodValue => "raw",
  multiPart: (fieldName: string): UploadMethodValue => ({ fieldName }),
};

export interface FileHandle {
  type: "FileHandle";
  uploadMethod: UploadMethodValue;
  /** Bytes; null where the runtime does not know. */
  fileSize(): number | null;
  /** May be empty. */
  mimeType(): string;
  fileName(): string | null;
  /** An address that images and videos can show. */
  previewUri(): Promise<string | null>;
  setUploadMethod(method: UploadMethodValue): void;
  toBlob(): Promise<Blob>;
}

export function isFileHandle(value: unknown): value is FileHandle {
  return (value as FileHandle | null | undefined)?.type === "FileHandle";
}
