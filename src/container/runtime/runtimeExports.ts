/** What embedded front ends get of the native shell's runtime, also those that were built for older versions. */
import { containerFile } from "../../core/adapters/containerFile";
import { type ApiRequestBuilder, getApiRequestBuilder } from "../../core/adapters/requestBuilder";
import { getRuntimeAdapter, setRuntimeAdapter } from "../../core/adapters/runtime";
import { defaultKitTheme } from "../../ui-kit/theme/ColorPalette";
import { themeStore } from "../../ui-kit/theme/windowTheme";
import { ContainerRuntime } from "./ContainerRuntime";
import { getContainerFile, getFileForPlugin } from "./getContainerFile";
import { LegacyRequestBuilderAdapter } from "./LegacyRequestBuilderAdapter";

export { ContainerRuntime, getContainerFile };

// Happens on import. Requests made this way get null while a picker is open, unlike those through
// `getContainerFile`.
containerFile.request = getFileForPlugin;

/**
 * Sets the runtime and completes the theme, then answers a builder that can be used like today's.
 * A builder without a version counts as 0 and is wrapped. The wrapper calls itself version 2, so
 * it would not be wrapped again.
 */
export function applyBackwardsCompatibility(): ApiRequestBuilder {
  const container = window.nativeContainer;
  if (container && !container.fake && getRuntimeAdapter() !== ContainerRuntime) {
    setRuntimeAdapter(ContainerRuntime);
  }
  updateTheme();
  const builder = getApiRequestBuilder();
  return (builder.version ?? 0) < 2 ? new LegacyRequestBuilderAdapter(builder) : builder;
}

/** Gives the theme in use what it lacks. */
export function updateTheme(): void {
  const theme = themeStore.get();
  if (theme) complete(theme as unknown as Tree, defaultKitTheme as unknown as Tree);
}

type Tree = Record<string, unknown>;
const isTree = (value: unknown): value is Tree => typeof value === "object" && value !== null;

/**
 * Changes `target` in place and never overwrites a key it has, even one set to undefined. With
 * defaults `{a: {b: 2, c: 3}}`, `{a: {b: 1}}` becomes `{a: {b: 1, c: 3}}`. A missing branch is
 * taken over by reference, so it is shared with the defaults.
 */
function complete(target: Tree, defaults: Tree): void {
  for (const [key, value] of Object.entries(defaults)) {
    if (!(key in target)) target[key] = value;
    else if (isTree(target[key]) && isTree(value)) complete(target[key], value);
  }
}
