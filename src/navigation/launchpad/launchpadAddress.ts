/** What the launchpad is called in addresses and markup. */
export const LAUNCHPAD_ID = "launchpad";
export const LAUNCHPAD_PATH = "/launchpad";
