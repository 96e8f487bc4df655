/**
 * The script object that a native shell puts on the window before the app's scripts run. It has one member for
 * each native module; a module that the shell's configuration leaves out has none.
 */

export interface ContainerFailure {
  message: string;
  /** "EXPECTED_FAILURE": the user cancelled or the time ran out; never shown as an error. */
  type?: string;
  subtype?: string;
}

export type NativeCall = (
  parameters: Record<string, unknown>,
  succeeded?: (...results: never[]) => void,
  failed?: (failure: ContainerFailure) => void,
) => void;

export type NativeModule = Record<string, NativeCall | undefined>;

export interface NativeEvents {
  addListener(
    event: string,
    listener: (...payload: never[]) => void,
    failed?: (failure: ContainerFailure) => void,
  ): void;
}

export interface NativeContainer {
  /** A stand-in without native modules behind it. */
  fake?: boolean;
  is: { ios: boolean; connection?: { connected(): boolean; wifi(): boolean } };
  event?: NativeEvents & { [call: string]: NativeCall | NativeEvents["addListener"] };
  logging?: NativeModule;
  platform?: NativeModule;
  launchimage?: NativeModule;
  qx_passcode?: NativeModule;
  prefs?: NativeModule;
  display?: NativeModule;
  utils?: NativeModule;
  parse?: NativeModule;
  urlhandler?: NativeModule;
  request?: NativeModule;
  share?: NativeModule;
  notification?: NativeModule;
  tabs?: NativeModule;
  capture?: NativeModule;
  file?: NativeModule;
  contact?: NativeModule;
}

declare global {
  interface Window {
    nativeContainer?: NativeContainer;
  }
}
