/** Calls of the native modules. */
import type { NativeContainer, NativeModule } from "./nativeContainer";

export type ModuleName = Exclude<keyof NativeContainer, "is" | "fake" | "event">;

/** Fails like the script object itself does for a module that the shell was built without. */
export function required<T>(member: T | undefined, path: string): T {
  if (member) return member;
  throw new TypeError(`${path} is not defined`);
}

export function native(): NativeContainer {
  return required(window.nativeContainer, "nativeContainer");
}

export function nativeModule(name: ModuleName): NativeModule {
  return required(native()[name], `nativeContainer.${name}`);
}

/** Sends a call without waiting for its answer. A shell without that function has no such feature. */
export function send(name: ModuleName, method: string, parameters: Record<string, unknown> = {}): void {
  nativeModule(name)[method]?.(parameters);
}

export function ask<T>(
  name: ModuleName,
  method: string,
  parameters: Record<string, unknown> = {},
): Promise<T> {
  const call = required(nativeModule(name)[method], `nativeContainer.${name}.${method}`);
  return new Promise((resolve, reject) => call(parameters, resolve, reject));
}

export function addNativeListener(event: string, listener: (...payload: never[]) => unknown): void {
  required(native().event, "nativeContainer.event").addListener(event, listener);
}
