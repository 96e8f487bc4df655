/** How large uploaded files may be, in bytes. */
const MB = 1024 ** 2;
const GB = 1024 ** 3;

export const getMaxFileUploadSize = (): number => 25 * MB;
export const getMaxAttachmentUploadSize = (): number => 2 * GB;
export const getMaxVideoUploadSize = (): number => 4 * GB;
export const getMaxVideoUploadSizeString = (): string => "4 GB";
