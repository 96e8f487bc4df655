const scripts = new Map<string, Promise<void>>();

/** A script that has not come by then counts as lost. */
const PATIENCE = 30_000;

/**
 * Loads the library of another service, once. After a failure it can be tried again. The address has to come from the
 * build's settings or the tenant's configuration: the script runs with the rights of the page.
 */
export function loadScript(
  address: string,
  { crossOrigin, integrity }: { crossOrigin?: "anonymous"; integrity?: string } = {},
): Promise<void> {
  const loaded =
    scripts.get(address) ??
    new Promise<void>((resolve, reject) => {
      const script = document.createElement("script");
      if (crossOrigin) script.crossOrigin = crossOrigin;
      if (integrity) script.integrity = integrity;
      script.src = address;
      const fail = () => {
        clearTimeout(timer);
        script.remove();
        scripts.delete(address);
        reject(new Error(`Loading ${address} failed.`));
      };
      const timer = setTimeout(fail, PATIENCE);
      script.addEventListener("load", () => {
        clearTimeout(timer);
        resolve();
      });
      script.addEventListener("error", fail);
      document.head.append(script);
    });
  scripts.set(address, loaded);
  return loaded;
}
