/** Where the room that holds the forms enters them at the start; what is known of them here, stands in `ConfigForm.tsx`. */
import type { ConfigFormDirectory } from "./ConfigForm";

type LoadDirectory = () => Promise<ConfigFormDirectory>;

export const configFormDirectory: { load?: LoadDirectory } = {};
