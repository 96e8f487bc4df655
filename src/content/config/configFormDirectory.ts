/** Where the room that holds the forms enters them at the start; what is known of them here, stands in `configForms`. */
import type { ConfigFormDirectory } from "./configForms";

type LoadDirectory = () => Promise<ConfigFormDirectory>;

export const configFormDirectory: { load?: LoadDirectory } = {};
