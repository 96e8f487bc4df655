/** The only door from the app to the modules of the native shell. Loading this module puts the bridge in place. */
export {};
