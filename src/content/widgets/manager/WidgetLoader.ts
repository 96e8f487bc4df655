/** Turns a widget's id into the widget and its element. The code comes with the first widget of its kind. */
import { FeatureFlag, FlagMgr } from "../../../core/config/FlagMgr";
import { Deferred, type DeferredPromise } from "../../../core/deferred";
import { razo } from "../../../core/razo";
import { widgetDirectory } from "../widgetDirectory";
import type { LegacyWidget, WidgetClass, WidgetConfig, WidgetOptions } from "./LegacyWidget";

const folder = "quillmere/content/widgets/";
const suffix = ".js";
const defaultVersion = "1.0.0";
const externalScript = "quillmere.content.widgets.ExternalScript";

const failure = <T>(message: string) => new Deferred<T>().reject(new Error(message));

export const WidgetLoader = {
  /** Resolves with the element and the widget. `location` is an id, or a path in the folder of the widgets. */
  load(
    location: string,
    { version, config }: Pick<WidgetOptions, "version" | "config">,
  ): DeferredPromise<HTMLElement> {
    if (location.includes("/") && !location.includes(folder)) {
      return failure(`The widget directory is not set up to load ${location}`);
    }
    const file = location.includes("/") ? location : folder + location;
    const path = file.endsWith(suffix) ? file : file + suffix;
    if (path.includes(externalScript + suffix) && !FlagMgr.has(FeatureFlag.PREVIEW_EXTERNAL_SCRIPT_WIDGET)) {
      return failure(`Unsupported widget type: ${externalScript}`);
    }
    return new Deferred()
      .resolve()
      .then(() => widgetDirectory(`./${path.replace(folder, "")}`))
      .then(() => WidgetLoader._resolve(path))
      .then((widget) => WidgetLoader._checkVersion(version, widget))
      .then((widget) => WidgetLoader._prepare(config, widget)) as DeferredPromise<HTMLElement>;
  },

  /** Fetches the code of a widget whose turn comes later. */
  preload(id: string): void {
    if (id !== externalScript) widgetDirectory(`./${id}`).catch(() => undefined);
  },

  /** The class stands in the global object under its id, where the first one that took the place stays. */
  _resolve(path: string): DeferredPromise<WidgetClass> {
    const id = path.slice(path.lastIndexOf("/") + 1).replace(/\.js$/, "");
    let value: unknown = globalThis;
    for (const name of id.split(".")) value = (value as Record<string, unknown> | undefined)?.[name];
    return value
      ? new Deferred<WidgetClass>().resolve(value as WidgetClass)
      : failure(`Unable to resolve ${id}.`);
  },

  _getMajor: (version: string): string => version.trim().split(".")[0] ?? "",

  _checkVersion(wanted: string | undefined, widget: WidgetClass): DeferredPromise<WidgetClass> {
    const [want, got] = [wanted, widget.version].map((version) => (version || defaultVersion).trim()) as [
      string,
      string,
    ];
    if (WidgetLoader._getMajor(want) === WidgetLoader._getMajor(got)) {
      return new Deferred<WidgetClass>().resolve(widget);
    }
    return failure(`Major version mismatch. Wanted "${want}", got "${got}"`);
  },

  _prepare(config: WidgetConfig, Widget: WidgetClass): DeferredPromise<HTMLElement> {
    const result = new Deferred<HTMLElement>();
    const fail = (error: unknown) =>
      void result.reject(new Error(`Failed to instantiate target: ${String(error)}`));
    try {
      const widget: LegacyWidget = new Widget(config);
      Promise.resolve(widget.getWidget()).then((element) => void result.resolve(element, widget), fail);
    } catch (error) {
      fail(error);
    }
    return result;
  },
};

razo.setModule("quillmere.content.loader.internal", WidgetLoader);
